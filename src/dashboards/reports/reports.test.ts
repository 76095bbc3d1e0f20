/*
 * Checks reports against a test office whose replies each test replaces. The first test feeds
 * irregular lists to the receipt functions, the second compares the formats offered for
 * differently spelled flags, and the last runs produceReport through its dialogs and collects the
 * messages. The office is opened before the modules under test are loaded, which is why those are
 * imported dynamically: static imports would be evaluated first.
 */
import { afterAll, beforeAll, expect, it, vi } from 'vitest';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { flags } from '@/foundation/state/flags';
import type { SalesItemSummary, SalesSummary } from '@/output/printer/reportRecords';
import { answerDialog, currentDialog, watchDialogs } from '@/platform/dialogs';
import { openTestOffice, workFor } from '@/server/testOffice';

vi.mock('@/navigation/go', () => ({ navigate: () => {} }));

const office = await openTestOffice();
const { salesItemSummary, simpleSalesSummary } = await import('@/output/printer/salesReceipts');
const { getSummaryByType } = await import('@/api/reports');
const { produceReport } = await import('./produceReport');
const { shownReports } = await import('./reports');

beforeAll(() => workFor('serimaju', '2'));
afterAll(office.close);

/**
 * Fetches through the real request function, then renames data to doc_list as printReport does, so
 * the receipt sees what the office sent.
 */
const printed = async <Summary>(key: string, data: unknown, print: (summary: Summary) => string) => {
  await office.misbehave({ match: '*', do: 'answer', reply: { data, total: 5 } });
  const reply = await getSummaryByType(key, '2027-01-01', '2027-01-02', 'bluetooth');
  return print({ ...reply, doc_list: reply?.data } as Summary);
};

it('prints lists that arrive as records, and leaves out missing ones', async () => {
  // Null items stand for a document without lines. The document must still be printed.
  const sold = { cust_name: 'Ah Seng', doc_id: 'SO-1', doc_items: null };
  const groups = {
    1: { doc_type: 'sales', doc_details: { 1: sold } },
    2: { doc_type: 'cash', doc_details: null },
  };
  const sales = await printed<SalesSummary>('sales', groups, simpleSalesSummary);
  expect(sales).toContain('[L]SO-1');
  // The cash group has null details, so not even its heading may appear.
  expect(sales).not.toContain('CASH');

  // The amount arrives as text with a thousands separator, which Number() would turn into NaN. The
  // expected total is 1234.50.
  const item = { product_code: 'MEE02', quantity: 2, sub_total: '1,234.50' };
  const items = await printed<SalesItemSummary>(
    'items',
    { sales: { 3: item }, cash: null },
    salesItemSummary,
  );
  expect(items).toContain('[L]Total[R]2 [R]1234.50');
});

it("offers the formats of the company's own reports, however the office spells a yes", () => {
  const report = { code: 'route', pdf_view: 0 };
  // The two reports differ only in how bt_print says yes: as '1' and as true.
  flags.app_bt_print_udf = ['1', true].map((bt_print) => ({ ...report, bt_print }));
  // Configured reports come after the standard ones, so the last two are those set above,
  // whichever standard ones are shown.
  const [usual, other] = shownReports(currentLanguage.language()).slice(-2);
  // With pdf_view at 0, printing is the single format left.
  expect(usual?.formats).toHaveLength(1);
  expect(other?.formats).toEqual(usual?.formats);
});

it.each([
  { has: 'no reply', fault: { do: 'dropBefore' }, told: 'error' },
  { has: 'a refusal', fault: { do: 'answer', reply: { result: 0 } }, told: 'any data' },
  { has: 'no content', fault: { do: 'answer', reply: { result: 1 } }, told: 'any data' },
] as const)("tells why a report of the company's own with $has isn't printed", async ({ fault, told }) => {
  currentLanguage.setLang('en');
  await office.misbehave({ match: '*', ...fault });
  const messages: string[] = [];
  const stop = watchDialogs(() => {
    // The watcher may be called when no dialog is open. The empty object then leaves id undefined
    // and the call is ignored.
    const { id, message = '', buttons = [] } = currentDialog() ?? {};
    if (!id) return;
    // Stored before the microtask runs, so the length is 1 while the format question is answered.
    // That question has two buttons, cancel and printer, so the index is 2 - 1 = 1. Later dialogs
    // get button 0.
    messages.push(message);
    // Chooses the printer, then closes the message.
    queueMicrotask(() => answerDialog(id, messages.length === 1 ? buttons.length - 1 : 0));
  });
  // A source that is a string sends the report down the configured route.
  const report = {
    key: '',
    dates: '',
    title: '',
    text: '',
    formats: ['bluetooth'],
    source: 'report',
  } as const;
  const today = { from: new Date(), to: new Date(), warehouses: '', chooseDays: () => {} };
  await produceReport(report, today).finally(stop);
  // Exactly two messages: the format question, whose text doesn't matter here, and the reason that
  // nothing was printed.
  expect(messages).toEqual([expect.anything(), expect.stringContaining(told)]);
});
