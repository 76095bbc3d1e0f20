// Serves the files that the app keeps in this browser (src/platform/files.web.ts) under their path.

const FOLDER = '/device-files/';
const CACHE = 'device-files';

const answer = async (request) => {
  const cache = await caches.open(CACHE);
  return (await cache.match(request, { ignoreSearch: true })) ?? new Response(null, { status: 404 });
};

self.addEventListener('install', () => self.skipWaiting());
self.addEventListener('activate', (event) => event.waitUntil(self.clients.claim()));
self.addEventListener('fetch', (event) => {
  const { origin, pathname } = new URL(event.request.url);
  if (origin === self.location.origin && pathname.startsWith(FOLDER))
    event.respondWith(answer(event.request));
});
