/*
 * Checks the receipt as a reader would see it: the HTML is reduced to its visible text and
 * compared with the expected wording. The cases vary the payment, the currency and the templates,
 * starting from one sample payment and empty templates, which select the built-in ones.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { unescapeHtml } from '@/foundation/helper/html';
import { runtime } from '@/foundation/state/flags';
import { type PrintedPayment, paymentPdf } from './paymentPdf';

/**
 * The name contains markup characters and a placeholder, which must be printed as they are and not
 * be interpreted or filled.
 */
const payment: PrintedPayment = {
  payment_id: 'OR-1',
  cust_code: 'C1',
  cust_company_name: 'A<B & 绿茶 @amount',
  payment_amount: 1234.5,
  payment_date: new Date(2026, 2, 5),
  payment_doc: [
    {
      doc_code: 'INV-1',
      doc_date: '2026-03-01',
      doc_amount: 2000,
      doc_outstanding: 765.5,
      knockoff_amount: 1234.5,
    },
  ],
};
const NONE = { customer: undefined, template: '', row: '', header: '' };

const read = (given: Partial<PrintedPayment>, context = {}): string => {
  const { html } = paymentPdf({ ...payment, ...given }, { ...NONE, ...context });
  // Hidden elements are removed together with their content, so they must be matched before the
  // pattern for single tags.
  const text = html.replace(/<style[\s\S]*<\/style>/, '').replace(/<[^>]* hidden>.*?<\/\w+>|<[^>]*>/g, ' ');
  // Unescaping comes after the tags are removed; otherwise the "<" of the name would look like the
  // start of a tag.
  return unescapeHtml(text).replace(/\s+/g, ' ').trim();
};

beforeEach(() => {
  // The currency is shared state that a test below changes, so it is set again before each test.
  runtime.currency = 'RM';
});

describe('the receipt of a payment', () => {
  it('shows the payer, the amount and the settled documents', () => {
    const text = read({});
    expect(text).toContain('A<B & 绿茶 @amount Receipt No : OR-1');
    expect(text).toContain('Payment For Account RM1,234.50 Knocked-Off Documents');
    expect(text).toContain('INV-1 01/03/2026 2,000.00 765.50 1,234.50');
    expect(text).toContain('ONE THOUSAND TWO HUNDRED THIRTY FOUR AND FIFTY CENTS ONLY');
  });

  it.each([
    ['RM', '(RM)', 'RINGIT MALAYSIA'],
    ['MYR', '(RM)', 'RINGIT MALAYSIA'],
    [undefined, '(RM)', 'RINGIT MALAYSIA'],
    ['S$', '(S$)', 'S$'],
  ])('names the currency of the company: %s', (currency, unit, name) => {
    runtime.currency = currency;
    const text = read({ payment_amount: 10 });
    expect(text.match(/\(.*?\)/g)).toEqual([unit, unit, unit, unit]);
    expect(text).toContain(` ${name} TEN ONLY`);
    // A template from the back office keeps its own currency text, even if the company uses
    // another.
    expect(read({}, { template: 'RM' })).toBe('RM');
  });

  it('is the same for a stored payment and one from a back office page', () => {
    // The same document as an object keyed by number, with amounts as texts, must give the same
    // receipt.
    const [settled] = Object.values(payment.payment_doc ?? {});
    const amounts = { doc_amount: '2000.00', doc_outstanding: '765.50', knockoff_amount: '1234.5' };
    expect(read({ payment_doc: { 'INV-1': { ...settled, ...amounts } } })).toBe(read({}));
  });

  // The words "bank" and "cash" appear in the result only if filling the template reveals their
  // hidden elements.
  const template =
    '@bank<i bank hidden>bank</i><i cash-date hidden>cash</i>@_cheque_date|@description|@address1@address2@inv_row';
  it.each([
    [{ payment_method: 'Cash' }, 'CASH cash -'],
    [{ payment_method: 'Wire' }, 'Wire bank -'],
    [{ payment_received_in: 'Bank Utara', payment_cheque_date: '2026-03-07' }, 'Bank Utara bank 07/03/2026'],
  ])('distinguishes cash from other methods: %j', (detail, start) => {
    const customer = { billing_addrress_one: 'A', billing_address_three: '', billing_address_four: 'D' };
    const text = read(
      { payment_dtl: [detail], payment_desc: 'March', payment_remark: 'late' },
      { template, row: ' @inv_no', customer },
    );
    expect(text).toBe(`${start}|March late|AD INV-1`);
  });

  it('omits the location where the payment was taken', () => {
    // The amount directly follows the description, which shows that nothing of the coordinates
    // remains.
    expect(read({ payment_desc: 'March', payment_remark: '3.0738,101.5183' })).toContain('March RM1,234.50');
  });
});
