/*
 * Chooses a page by the first part of the address and returns its HTML, or undefined, after which
 * the server looks for a file instead. The payment and signature pages carry inline scripts that
 * post to /paid/ and /signed, where the server records the result in the office. Text passes
 * through several layers here, from JavaScript strings to attributes to HTML, so each value has to
 * be encoded for the place it lands in. The office's own page reads the received records without
 * changing them.
 */
import type { Call } from './calls';
import type { Row } from './data/table';
import { deliverySchedule } from './deliveries';
import { newsPage } from './news';
import { companyOf, demoLogins, type Office, type Received } from './office';
import { escapeHtml } from './printouts';
import { card, emptyPage, screenPage } from './screenPages';
import { amountOf, type Language, say, type Word } from './words';

/** Standalone web pages for payments, signatures and deliveries, and the office's own page. */

const parsed = (json: string): unknown => {
  // Unreadable JSON becomes undefined instead of an exception, so signaturePage can continue with
  // an empty object.
  try {
    return JSON.parse(json);
  } catch {
    return undefined;
  }
};

/** Replaces the page with a message. */
const endWith = (language: Language, text: Word, why: Word) =>
  `document.body.innerHTML = '${emptyPage(say(language, text), say(language, why))}'`;

/** The page where a customer pays. It notifies the app after payment. */
function onlinePayment(language: Language, payment: string, amount: unknown): string {
  // Inside the app's native web view the message goes through ReactNativeWebView. In a browser it
  // goes to the window that holds the frame.
  const tell = (text: string) => `(window.ReactNativeWebView ?? window.parent).postMessage('${text}', '*')`;
  // In double quotes, because single ones aren't encoded.
  const paid = `fetch("/paid/${encodeURIComponent(payment)}", { method: 'POST' })`;
  const done = endWith(language, 'Paid', 'You can close this page.');
  // Passed as the second argument of `then`, so it runs when the request itself fails and the page
  // stays usable for another try.
  const failed = `() => alert('${say(language, 'Not paid: there is no connection.')}')`;
  // The action contains double quotes, which would end the onclick attribute early if they weren't
  // escaped.
  const button = (text: Word, action: string) =>
    `<button onclick="${escapeHtml(action)}">${say(language, text)}</button>`;
  // The first button records the payment and then tells the app, the second records it without a
  // message, and the third sends "cancelled" and records nothing.
  return screenPage(
    'Online payment',
    `${card({ number: say(language, 'To pay'), aside: payment, title: amountOf(amount) })}
    ${button('Pay now', `${paid}.then(() => { ${done}; ${tell('paid')} }, ${failed})`)}
    ${button('Pay without telling the app', `${paid}.then(() => { ${done} }, ${failed})`)}
    ${button('Cancel', tell('cancelled'))}`,
  );
}

/** The page where customers sign a document on their own phone. */
function signaturePage(language: Language, data: string): string {
  const given = (parsed(data) ?? {}) as Row;
  // `event.buttons` is 0 while a mouse merely hovers, so lines are drawn only during a press. The
  // form's hidden fields are sent together with the drawing as a data URL.
  const send = `const pad = document.querySelector('canvas'), pen = pad.getContext('2d');
    pen.lineWidth = 3;
    pad.onpointerdown = (event) => { pen.beginPath(); pen.moveTo(event.offsetX, event.offsetY); };
    pad.onpointermove = (event) => { if (event.buttons) { pen.lineTo(event.offsetX, event.offsetY); pen.stroke(); } };
    document.querySelector('button').onclick = async () => {
      const form = new FormData(document.querySelector('form'));
      form.append('signature', pad.toDataURL());
      await fetch('/signed', { method: 'POST', body: form });
      ${endWith(language, 'Thank you', 'You can close this page.')};
    };`;
  // The document's data travels through the page in hidden fields and comes back with the
  // signature. The server files the record by `client` and `order_id` among them.
  const fields = Object.entries(given).map(
    ([name, value]) => `<input type="hidden" name="${escapeHtml(name)}" value="${escapeHtml(value)}">`,
  );
  // Without `touch-action:none` a finger on the canvas would scroll the page and interrupt the
  // stroke.
  return screenPage(
    'Signature',
    `${card({ title: given.order_id })}<form>${fields.join('')}</form>
    <canvas class="card" width="340" height="200" style="padding:0;touch-action:none"></canvas>
    <button>${say(language, 'Sign')}</button><script>${send}</script>`,
  );
}

const receivedCard = ({ at, kind, client, id, times, object, leftOut }: Received): string => {
  // The replacer also reaches nested values, so a picture of 20,000 characters anywhere in the
  // record shrinks to its first 80 and its length.
  const text = JSON.stringify(
    object,
    (_, value) =>
      typeof value === 'string' && value.length > 500
        ? `${value.slice(0, 80)}… (${value.length} characters)`
        : value,
    2,
  );
  // The warning names the products of lines that disappeared from a document without being
  // cancelled.
  return card({
    number: kind,
    aside: client,
    title: id,
    facts: [['date', times > 1 ? `${at}, received ${times} times` : at]],
    ...(leftOut.length > 0 && {
      standing: {
        tone: 'bad',
        text: `Left out, not cancelled: ${leftOut.map(({ product_code }) => product_code).join(', ')}`,
      },
    }),
    more: `<details><summary>Show</summary><pre>${escapeHtml(text)}</pre></details>`,
  });
};

/** All received records, newest first, and the demo logins. */
function officePage(office: Office): string {
  // Copied first, because `reverse` works in place and would turn round the office's own list.
  const arrived = [...office.received].reverse().map(receivedCard);
  const people = demoLogins.map(({ username, password, role, company, hint }) =>
    card({ number: company, aside: role, title: `${username} · ${password}`, text: hint }),
  );
  return screenPage(
    'Back office',
    `<h1>Received</h1>${arrived.join('') || card({ title: 'Nothing has arrived yet' })}
    <h1>Demo logins</h1>${people.join('')}`,
  );
}

/** Returns the page at this address, or `undefined` if there is none. */
export function webApplication(office: Office, { path, query, language }: Call): string | undefined {
  // "/payment_share/pay-P1" gives the name "payment_share" and the rest ["pay-P1"]. Parts are
  // decoded after the split, so an encoded slash stays within its part.
  const [name, ...rest] = path.slice(1).split('/').map(decodeURIComponent);
  switch (name) {
    case 'office':
      return officePage(office);
    case 'news':
      return newsPage({ language });
    case 'delivery_schedule': {
      // Login tokens look like "web-COMPANY-ID".
      const company = companyOf(office, rest[0]?.split('-')[1]) ?? office.companies[0];
      // An unknown or missing token falls back to the first company.
      return company && deliverySchedule({ office, company, query, language });
    }
    case 'payment_create':
      // The second and fourth parts after the name count: "/payment_create/a/P1/b/50" asks for 50
      // for payment P1.
      return onlinePayment(language, rest[1] ?? '', rest[3]);
    case 'payment_share': {
      const id = (rest[0] ?? '').replace(/^pay-/, '');
      // The amount comes from the received record, not from the address. A payment that hasn't
      // arrived still gets a page, but without a known amount.
      const payment = office.received.find((entry) => entry.kind === 'transfer_payment' && entry.id === id);
      return onlinePayment(language, id, payment?.object.payment_amount);
    }
    case 'share':
      if (rest[0] === 'signature.php') return signaturePage(language, query.data ?? '');
      // Other shared addresses show their `code`, decoded from base64, as the title.
      return screenPage('Document', card({ title: Buffer.from(query.code ?? '', 'base64').toString() }));
  }
}
