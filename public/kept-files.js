// Serves the browser's cached files: downloads (src/platform/files.web.ts) and the app itself
// (src/platform/keepApp.web.ts). Requests to the back office aren't handled.

/** The time in ms to wait for the network, because a connection may exist without working. */
const PATIENCE = 3000;

const kept = (cacheName, request) =>
  caches.match(request, { cacheName, ignoreSearch: true, ignoreVary: true });

/** Downloaded files can be viewed, but nothing in them runs, whatever their type. */
const INERT = "default-src 'none'; img-src data:; style-src 'unsafe-inline'; sandbox";

const downloadedFile = async (request) => {
  const file = await kept('device-files', request);
  if (!file || /script|work/.test(request.destination)) return new Response(null, { status: 404 });
  const isPdf = new URL(request.url).pathname.toLowerCase().endsWith('.pdf');
  const headers = new Headers(file.headers);
  headers.set('X-Content-Type-Options', 'nosniff');
  // Browsers can't show PDFs in a sandbox.
  if (isPdf) headers.set('Content-Type', 'application/pdf');
  else headers.set('Content-Security-Policy', INERT);
  return new Response(file.body, { headers });
};

/** The name changes with the content, so a cached file is always valid. */
const builtFile = async (request) => (await kept('app', request)) ?? fetch(request);

/** Prefers the network, so that a new build is used at once. */
const page = async (request) => {
  const asked = fetch(request);
  const tooLate = new Promise((resolve) => setTimeout(resolve, PATIENCE));
  const newest = await Promise.race([asked, tooLate]).catch(() => undefined);
  // Redirects have the status 0 here.
  if (newest?.status < 400) return newest;
  return (await kept('app', request)) ?? asked;
};

const serverOf = ({ url, mode }) => {
  const { origin, pathname } = new URL(url);
  if (origin !== self.location.origin) return undefined;
  if (pathname.startsWith('/device-files/')) return downloadedFile;
  if (/^\/(_expo|assets)\//.test(pathname)) return builtFile;
  if (pathname === '/' && mode === 'navigate') return page;
};

self.addEventListener('install', () => self.skipWaiting());
self.addEventListener('activate', (event) => event.waitUntil(self.clients.claim()));
self.addEventListener('fetch', (event) => {
  const serve = serverOf(event.request);
  if (serve) event.respondWith(serve(event.request));
});
