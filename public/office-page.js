// Runs first in each back-office page that the app shows in a frame (src/widgets/officePage). It lets the
// page post messages as on phones, and passes tapped links to the app, which loads each page itself.
{
  const { key } = document.currentScript.dataset;
  const tell = (message) => parent.postMessage({ key, ...message }, '*');

  window.ReactNativeWebView = { postMessage: (text) => tell({ text: String(text) }) };

  addEventListener('click', (event) => {
    const link = event.target.closest?.('a[href]');
    const address = link?.getAttribute('href') ?? 'javascript:';
    if (event.defaultPrevented || /^javascript:/i.test(address)) return;
    event.preventDefault();
    if (address.startsWith('#')) document.getElementById(address.slice(1))?.scrollIntoView();
    else tell({ link: link.href });
  });

  addEventListener('submit', (event) => {
    const form = event.target;
    if (event.defaultPrevented || form.method !== 'get') return;
    event.preventDefault();
    const address = new URL(form.action);
    address.search = new URLSearchParams(new FormData(form, event.submitter));
    tell({ link: address.href });
  });
}
