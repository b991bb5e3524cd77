/* The browser's part of the app that lives on without a page. */

self.addEventListener('install', () => self.skipWaiting());
self.addEventListener('activate', (event) => event.waitUntil(self.clients.claim()));
self.addEventListener('message', (event) => {
  if (event.data?.type === 'claim') event.waitUntil(self.clients.claim());
  if (event.data?.type === 'show') event.waitUntil(inTurn(() => show(event.data.notification)));
  if (event.data?.type === 'cancel') event.waitUntil(inTurn(() => close(event.data.id)));
});

let lastTurn = Promise.resolve();

/** One change of the notifications at a time: one that is still on its way can't be closed. */
function inTurn(change) {
  const turn = lastTurn.then(change);
  lastTurn = turn.catch(() => undefined);
  return turn;
}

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

/** A press of a button waits in the store for the next page, which writes it into the diary. */
self.addEventListener('notificationclick', (event) => {
  const { data } = event.notification;
  const action = data.actions?.find(({ key }) => key === event.action);
  event.waitUntil(action ? press(data, action, Date.now()) : open(event.notification));
});

async function press(timer, action, at) {
  const store = await caches.open('notifications');
  const press = { action: action.key, at, babyId: timer.babyId };
  await store.put(`/notifications/presses/${at}-${action.key}`, Response.json(press));

  const next = await afterPress(timer, action, at);
  await inTurn(() => (next ? show(next) : close(timer.id)));

  const pages = await self.clients.matchAll({ type: 'window', includeUncontrolled: true });
  for (const page of pages) page.postMessage({ type: 'onAction' });
}

/** What the notification says until a page tells it from the diary. */
async function afterPress(timer, action, at) {
  const [body, ...nextBodies] = action.nextBodies ?? [];
  if (body) {
    const actions = timer.actions.map((other) => (other === action ? { ...action, nextBodies } : other));
    return { ...timer, body, actions };
  }
  const store = await caches.open('notifications');
  const template = await (await store.match('/notifications/template'))?.json();
  if (template?.babyId === timer.babyId) {
    const texts = new Date(at).getHours() === 1 ? template.atOne : template;
    if (action.key === 'woke' && template.awakeTimer) return fromTemplate(timer, template, texts.awake, at);
    if (action.key === 'slept') return fromTemplate(timer, template, asleep(texts), at);
  }
  return action.dismiss ? null : { ...timer, body: action.feedback };
}

/** The new sleep has no entry to open before a page has written it. */
function asleep({ sleep, awake }) {
  const [body, ...nextBodies] = sleep.bodies;
  const actions = sleep.actions.map((action) =>
    action.key === 'waking' ? { ...action, nextBodies } : action,
  );
  return { ...sleep, body, actions, url: awake.url };
}

function fromTemplate(timer, { lang }, { title, body, url, actions }, at) {
  const clock = new Date(at).toLocaleTimeString(lang, { hour: 'numeric', minute: '2-digit' });
  // With two digits for the hour, unless "AM" or "PM" follows, as the app writes it.
  const time = clock.replace(/^\d:\d\d$/, '0$&');
  const texts = JSON.stringify({ title, body, url, actions }).replaceAll('{{time}}', time);
  return { ...timer, ...JSON.parse(texts), countFrom: at };
}

function show(notification) {
  const { id, title, body, countFrom, actions = [] } = notification;
  return self.registration.showNotification(title, {
    tag: id,
    body,
    icon: '/favicon.ico',
    timestamp: countFrom,
    // Only reminders make a sound: timers are shown again with every change.
    silent: countFrom !== undefined,
    actions: actions.map(({ key, label }) => ({ action: key, title: label })),
    data: notification,
  });
}

async function close(id) {
  for (const notification of await self.registration.getNotifications({ tag: id })) notification.close();
}

async function open(notification) {
  const { countFrom, url } = notification.data;
  // A running timer stays, as on a phone.
  if (countFrom === undefined) notification.close();
  const route = `/${url.split('://')[1]}`;
  const [page] = await self.clients.matchAll({ type: 'window', includeUncontrolled: true });
  if (!page) return self.clients.openWindow(route);
  page.postMessage({ type: 'onOpen', route });
  return page.focus();
}
