/* The browser's part of the app that lives on without a page. */

self.addEventListener('install', () => self.skipWaiting());
self.addEventListener('activate', (event) => event.waitUntil(self.clients.claim()));
self.addEventListener('message', (event) => {
  if (event.data?.type === 'claim') event.waitUntil(self.clients.claim());
});

/** Photos are kept in the browser's cache under the address that shows them. */
self.addEventListener('fetch', (event) => {
  const { pathname, origin } = new URL(event.request.url);
  if (origin !== self.location.origin || !pathname.startsWith('/photos/')) return;
  event.respondWith(photo(pathname));
});

async function photo(pathname) {
  const cache = await caches.open('photos');
  return (await cache.match(pathname)) ?? new Response(null, { status: 404 });
}
