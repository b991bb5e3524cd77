/** Resolves once the worker answers this page's requests. */
export async function serviceWorkerReady(): Promise<void> {
  const { serviceWorker } = navigator;
  if (serviceWorker.controller) return;
  const controlled = new Promise((resolve) =>
    serviceWorker.addEventListener('controllerchange', resolve, { once: true }),
  );
  await serviceWorker.register('/service-worker.js');
  const { active } = await serviceWorker.ready;
  // A page that was reloaded past the cache is on its own until the worker takes it over.
  active?.postMessage({ type: 'claim' });
  await controlled;
}
