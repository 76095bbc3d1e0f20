/** A page of the back office, made ready for a frame of the browser. */

interface FramedPage {
  readonly html: string;
  /** The texts of the elements that were asked for. */
  readonly texts: readonly (readonly [element: string, text: string])[];
}

const ADDRESSES = { href: '[href]', src: '[src]', action: 'form' };

/** In a frame the page has no address of its own, and the app's policy lets it set none. */
const completeAddresses = (page: Document, address: string): void => {
  for (const [name, selector] of Object.entries(ADDRESSES)) {
    for (const element of page.querySelectorAll(selector)) {
      const given = element.getAttribute(name) ?? '';
      if (given.startsWith('#') || !URL.canParse(given, address)) continue;
      element.setAttribute(name, new URL(given, address).href);
    }
  }
};

/**
 * The frame keeps the page away from the app, but can't be looked into. So its elements are read here, and a
 * script of the app goes first in it: it tells what the page posts and which links are tapped. `key` shows that
 * a message comes from this very page.
 */
export const framedPage = (
  markup: string,
  address: string,
  key: string,
  elements: readonly string[],
): FramedPage => {
  const page = new DOMParser().parseFromString(markup, 'text/html');
  const texts = elements.flatMap((id) => {
    const text = page.getElementById(id)?.textContent.trim();
    return text ? [[id, text] as const] : [];
  });
  completeAddresses(page, address);
  const script = page.createElement('script');
  script.src = `${window.location.origin}/office-page.js`;
  script.dataset.key = key;
  page.head.prepend(script);
  return { html: `<!doctype html>${page.documentElement.outerHTML}`, texts };
};
