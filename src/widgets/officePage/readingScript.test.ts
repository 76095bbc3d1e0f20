/*
 * Checks how texts travel from a watched page to the app, and which addresses count as the back
 * office. The generated script runs against a fake page, and its posted messages are parsed with
 * the same function that the app uses.
 */
import { expect, test } from 'vitest';
import { isFromOffice } from './fromOffice';
import { readElement, readingScript } from './readingScript';

/** Runs the script as in a phone's web view, in a page whose elements have these texts. */
const runIn = (pathname: string, texts: { [id: string]: string }) => {
  const posted: string[] = [];
  let change = () => {};
  class MutationObserver {
    constructor(read: () => void) {
      // Keeps the script's own callback, so that a test can trigger a change by hand.
      change = read;
    }
    observe() {}
  }
  const page = {
    location: { pathname },
    document: { getElementById: (id: string) => (id in texts ? { textContent: texts[id] } : null) },
    window: { ReactNativeWebView: { postMessage: (text: string) => posted.push(text) } },
    MutationObserver,
  };
  const script = readingScript('s_order_details.php', ['orderData', 'orderId']);
  // The names become parameters that hide the globals of the same name, so the script sees the
  // fake page. Names and values must stay in the same order.
  new Function(...Object.keys(page), script)(...Object.values(page));
  return { posted, change: () => change() };
};

test('reports each text of a watched page once, including those that appear later', () => {
  // At first orderData is missing, so the first run posts just the trimmed "SO-1". The first
  // change adds orderData, and the second finds both texts already told and posts nothing.
  const texts: { [id: string]: string } = { orderId: ' SO-1 ' };
  const { posted, change } = runIn('/webview/app/s_order_details.php', texts);
  texts.orderData = '[{"cust":"A & B \\"x\\""}]';
  change();
  change();
  expect(posted.map(readElement)).toEqual([
    { readElement: 'orderId', text: 'SO-1' },
    { readElement: 'orderData', text: texts.orderData },
  ]);
  // Another file name stops the script before it reads, even though both elements exist.
  expect(runIn('/webview/app/s_order_view.php', texts).posted).toEqual([]);
  expect(readElement('{"st_code":"ST-1"}')).toBeUndefined();
});

// The false cases include the right address as a mere prefix of another host and inside a query,
// which a plain text comparison would accept.
test.each([
  ['http://localhost:8090/webview/app/x.php', true],
  ['http://localhost:8090', true],
  ['http://localhost:8090.example.com/webview/app/', false],
  ['https://example.com/?http://localhost:8090/', false],
  ['about:blank', false],
  ['', false],
])('%s belongs to the back office: %s', (address, expected) => {
  expect(isFromOffice(address)).toBe(expected);
});
