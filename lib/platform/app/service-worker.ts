/** The worker that answers this browser's requests and notifications, started when it isn't there yet. */
export async function activeServiceWorker(): Promise<ServiceWorker | null> {
  await navigator.serviceWorker.register('/service-worker.js');
  return (await navigator.serviceWorker.ready).active;
}

/** Resolves once the worker answers this page's requests. */
export async function serviceWorkerReady(): Promise<void> {
  const { serviceWorker } = navigator;
  if (serviceWorker.controller) return;
  const controlled = new Promise((resolve) =>
    serviceWorker.addEventListener('controllerchange', resolve, { once: true }),
  );
  const active = await activeServiceWorker();
  // A page that was reloaded past the cache is on its own until the worker takes it over.
  active?.postMessage({ type: 'claim' });
  await controlled;
}
