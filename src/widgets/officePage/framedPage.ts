/** A page of the back office, prepared for an iframe. */

interface FramedPage {
  readonly html: string;
  readonly texts: readonly (readonly [element: string, text: string])[];
}

const ADDRESSES = { href: '[href]', src: '[src]', action: 'form' };

/**
 * Relative URLs don't work in the frame: the page has no URL there, and the app's content security policy
 * forbids `<base>`.
 */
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
 * Prepares a page for a sandboxed frame, which the app can't access. The watched elements are read here, and
 * an added script reports posted messages and tapped links. `key` proves that a message comes from this page.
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
