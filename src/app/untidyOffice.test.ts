/*
 * Checks that the app stores and answers the same when the office spells its replies differently.
 * The stubbed `fetch` passes JSON replies through `respell`, which `known` sets for the length of
 * a run. `known` signs a user in, downloads, asks the questions in `CALLS`, fetches what is in
 * `STORED` and runs the recoveries, noting the tables in between. The test does this with plain
 * and then with rewritten replies, and `differences` compares the results. Both runs use the same
 * office and device storage, so they must follow one another.
 */
import { afterAll, expect, it, vi } from 'vitest';
import { parseJson } from '@/foundation/helper/parseJson';
import { flags } from '@/foundation/state/flags';
import { isObject } from '@/foundation/TypeChecks';
import { deviceStore } from '@/platform/deviceStore';
import { openTestOffice } from '@/server/testOffice';
import { keepPicturesInMemory } from '@/server/testPictures';
import { isRecord } from '@/storage/access/toRow';
import { companyDB } from '@/storage/files/companyDB';
import { type TableName, tables } from '@/storage/schema/tables';
import { demoLogins } from '../../backoffice/server';
import { randomFrom } from './testLives';
import { spelledOtherwise } from './testSpelling';

/** `SEED=7` repeats the spellings of a failure. */
const SEED = Number(process.env.SEED ?? 1);

keepPicturesInMemory();
// Replies contain the current time.
vi.useFakeTimers({ toFake: ['Date'] });
const office = await openTestOffice();
/**
 * Imported dynamically, because static imports would be evaluated before the clock is replaced and
 * the office is open.
 */
const { performLogin } = await import('@/server/action/login');
const { askLastPrices } = await import('@/server/action/lastSelling');
const account = await import('@/server/pages/account');
const { restrieveCategoryAndItems } = await import('@/server/pages/catalogue');
const documents = await import('@/server/pages/documents');
const products = await import('@/server/pages/products');
const statements = await import('@/server/pages/statements');
const { loadSummary } = await import('@/server/pages/summaries');
const visits = await import('@/server/pages/visits');
const lists = await import('@/server/rest/customerLists');
const get = await import('@/server/rest/v3api_get');
const stored = await import('@/server/rest/v3api_getStored');
const post = await import('@/server/rest/v3api_post');
const { DownloadManager } = await import('@/server/sync/DownloadManager');
const { RECOVERIES, recover } = await import('@/server/sync/recovery');
const { StartupSettings } = await import('@/startup/StartupSettings');
const { OWN_REPORTS } = await import('@/dashboards/reports/reports');

const asItIs = (reply: unknown): unknown => reply;
/**
 * Shared by the stub and `known`. The stub reads it anew for each JSON reply, so a new value takes
 * effect at once.
 */
let respell = asItIs;
/**
 * Kept from before the stub, which would otherwise call itself.
 */
const { fetch } = globalThis;
vi.stubGlobal('fetch', async (...asked: Parameters<typeof fetch>) => {
  const answer = await fetch(...asked);
  if (!/json/.test(answer.headers.get('Content-Type') ?? '')) return answer;
  // Keeps the status, so a refusal stays one, but not the headers. Plain replies are rebuilt in
  // the same way, so that the two runs differ in spelling alone.
  return new Response(JSON.stringify(respell(await answer.json())), { status: answer.status });
});

/** Pictures are still downloading after the last reply. */
const NAMES = (Object.keys(tables) as TableName[]).filter((name) => name !== 'missing_picture');
afterAll(async () => {
  // Waits until no picture is missing, as closing the office earlier would cut off downloads.
  await vi.waitFor(() => expect(companyDB().from('missing_picture').count()).toBe(0), 20_000);
  await office.close();
});

/** What depends on the moment, and settings as sent: their flags are compared instead. */
const LEFT_OUT = /^(updated_at|version_random|switch|tag)$/;

/** Settings and stored JSON keep the spelling of single values, but not of lists. */
const meaningOf = (value: unknown): unknown => {
  const content = parseJson(value) ?? value;
  if (typeof content !== 'object' || content === null) {
    // True and 1 become the same text, as do null and an empty one. Surrounding spaces and
    // thousands separators go, so ` 1,234,567 ` equals 1234567.
    const text = content === true ? '1' : String(content ?? '').trim();
    return text.replace(/(\d),(?=\d{3})/g, '$1');
  }
  const members = Object.entries(content).map(([name, part]) => [name, meaningOf(part)] as const);
  const filled = members.filter(([, part]) => part !== '');
  // What has just empty members counts as empty itself, so `[]`, `{}` and an object with nothing
  // but a null are the same.
  if (filled.length === 0) return '';
  // Lists keep their empty entries, since dropping them would shift the others. In objects, an
  // absent member equals an empty one.
  return Array.isArray(content) ? members.map(([, part]) => part) : Object.fromEntries(filled);
};

/**
 * Serves as the replacer of `JSON.stringify`, where undefined leaves out the field. Stored JSON is
 * reduced to its meaning, and null becomes an empty text.
 */
const compared = (field: string, value: unknown): unknown => {
  if (LEFT_OUT.test(field)) return undefined;
  return typeof parseJson(value) === 'object' ? meaningOf(value) : (value ?? '');
};

/** All rows by table, in an order that doesn't depend on the order of the replies. */
const storedRows = () =>
  Object.fromEntries(
    NAMES.map((name) => {
      const rows = companyDB().from(name).all();
      // Sorted as texts, then parsed again so that `differences` can go down to single fields.
      const texts = rows.map((row) => JSON.stringify(row, compared)).sort();
      return [name, texts.map((text) => JSON.parse(text))];
    }),
  );

/**
 * Goes down both values together and reports where they part, with the path in front: `{ a: 1 }`
 * and `{ a: 2 }` give ` a: 1 became 2`. Equal JSON ends the search at once.
 */
const differences = (usual: unknown, other: unknown, path = ''): string[] => {
  const texts = [usual, other].map((value) => JSON.stringify(value) ?? 'nothing');
  if (texts[0] === texts[1]) return [];
  const [before, after] = [usual, other].map((value) => (isObject(value) ? Object.entries(value) : []));
  // Reports the value as a whole when one side has no members to go into, or when a list faces
  // something else. Long texts are cut to 100 characters.
  if (!before?.length || !after?.length || Array.isArray(usual) !== Array.isArray(other)) {
    return [`${path}: ${texts.map((text) => text.slice(0, 100)).join(' became ')}`];
  }
  const parts = [new Map(before), new Map(after)] as const;
  // Takes the names from both sides, so a member that just one side has is reported as `nothing`
  // on the other.
  const names = new Set([...parts[0].keys(), ...parts[1].keys()]);
  return [...names].flatMap((name) => differences(parts[0].get(name), parts[1].get(name), `${path} ${name}`));
};

const EVERYTHING = { downloadPriceHistory: true, downloadImage: true, downloadDocTemplate: true };
const CUSTOMER = '300-A001';
const PRODUCT = 'MEE02';
const EVER = ['2000-01-01', '2100-01-01'] as const;
const INVOICE = { code: 'IV-00013', type: 'Invoice' };
const REQUEST = {
  doc_id: 'PR-1',
  doc_date: '2026-03-05',
  salesperson_id: '2',
  doc_status: 1,
  location: null,
};

/**
 * Questions whose answers are compared under these names. Their order matters: `sendRequest` comes
 * before `requests`, which asks for pending ones.
 */
const CALLS: Readonly<Record<string, () => Promise<unknown>>> = {
  sendRequest: () =>
    post.v3api_createPurchaseReq({ ...REQUEST, items: [{ product_code: PRODUCT, quantity: 2 }] }),
  requests: () =>
    get.v3api_getPendingPurchaseReq(
      { date: { from: EVER[0], to: EVER[1], type: 'doc_date' }, location: '' },
      '2',
      0,
    ),
  priceHistory: () => get.v3api_getPriceHistory(PRODUCT, CUSTOMER),
  customerHistory: () => get.v3api_getPriceHistoryByCustomer(CUSTOMER),
  openInvoices: () => get.v3api_getOutstandingInvoiceHistory(CUSTOMER, PRODUCT),
  insight: () => get.v3api_getCustomerInsight('1'),
  terms: () => get.v3api_getCustomerInvoiceByTerm('30 DAYS', ...EVER),
  bills: async () => {
    // The page for this payment is opened first, and its bill is asked for after that.
    await fetch(`${office.url}/paid/PM2-1`);
    return get.v3api_getPaymentBillInfo('PM2-1');
  },
  itemInfo: () => get.v3api_getStockItemInfo(PRODUCT),
  overdue: () => get.v3api_getCustomerOverdue(CUSTOMER),
  ownReport: () => get.v3api_getUDFBluetoothPrint('report/balances', ...EVER),
  lastPrices: () => askLastPrices(CUSTOMER, PRODUCT),
  lastPricesOf: () => products.askLastPricesOf([PRODUCT], CUSTOMER),
  sold: () => products.searchPricHistoryPerItem(PRODUCT, 0),
  pictures: () => products.retrieveItemInfo(PRODUCT),
  counts: account.getDataCount,
  ageing: () => statements.getAgingDetailedForCustomer(CUSTOMER, '0', true),
  postDated: () => statements.getAgingDetailedForCustomer(CUSTOMER, '1'),
  lines: () => documents.loadMultipleInvoiceDetails([INVOICE]),
  headers: () => documents.loadMultipleInvoiceDetails([INVOICE], true),
  signing: () => documents.signDocuments([INVOICE], 'AMIN'),
  signed: () => documents.getSignedDoc(CUSTOMER),
  stockTakes: () => visits.searchStockTakePerItem(PRODUCT, CUSTOMER),
  reports: () => Promise.all(OWN_REPORTS.map(({ page }) => loadSummary(page, ...EVER, 'bluetooth'))),
};

/** Their replies are stored as they come. */
const STORED: readonly (() => Promise<unknown>)[] = [
  () => stored.v3api_getStocks(),
  () => stored.v3api_searchStock('mi segera'),
  stored.v3api_getStockCategory,
  () => stored.v3api_getCustomerPurchaseHistory(CUSTOMER),
  () => stored.v3api_getCurrentCustomer(CUSTOMER),
  () => stored.v3api_getCustomerSched(),
  () => stored.v3api_getStockTemplate(false, CUSTOMER),
  () => stored.v3api_getProjectByCode('PRJ-COOL'),
  lists.v3api_getCustomerListBySalesman,
  () => restrieveCategoryAndItems(0),
];

/** Screens show `true`, the data of a reply without any, as an empty list. */
const dataOf = (answer: unknown): unknown => {
  // Without this, `meaningOf` would make '1' of `true` but an empty text of an empty list, and the
  // two would differ.
  if (answer === true) return [];
  return isRecord(answer) && answer.data === true ? { ...answer, data: [] } : answer;
};

/** What the app stores and returns for a user. `change` rewrites each reply. */
const known = async ({ username, password }: (typeof demoLogins)[number], change = asItIs) => {
  // Both runs must start from the same point, without what an earlier one left in the office or on
  // the device.
  await office.reset();
  deviceStore.clear();
  // Set before signing in, so that the login reply is rewritten too.
  respell = change;
  const login = await performLogin({ username, password, token: 'phone-1', packageVersion: '1' });
  // A text instead of an account ends the run here, and just this text is compared.
  if (typeof login === 'string') return { login };
  const outcome = await (login.isSelfOrder
    ? DownloadManager.handleSelfOrderDownload()
    : DownloadManager.handleDownload(EVERYTHING));
  await StartupSettings.run();
  const downloaded = storedRows();
  const answers: Record<string, unknown> = {};
  // Asked one at a time, since some build on an earlier one and a mixed order would hand out the
  // random numbers differently.
  for (const [name, ask] of Object.entries(CALLS)) answers[name] = dataOf(await ask());
  const db = companyDB();
  // Removes the downloaded rows, so that `fetched` shows what the calls in `STORED` bring. Tables
  // of preferences and settings stay filled.
  for (const name of NAMES) if (!/preference|setting/.test(name)) db.from(name).delete();
  for (const download of STORED) await download();
  const fetched = storedRows();
  for (const recovery of RECOVERIES) answers[recovery.fix] = await recover(recovery);
  // From here on replies pass as they are, including late ones.
  respell = asItIs;
  const recovered = storedRows();
  for (const name of NAMES) db.from(name).delete();
  return {
    login,
    outcome,
    flags: meaningOf(flags),
    downloaded,
    answers: meaningOf(answers),
    fetched,
    recovered,
  };
};

it.each(demoLogins)('knows the same for $username, however the office spells it', async (login) => {
  const usual = await known(login);
  // One generator serves the whole run, so the seed fixes its sequence of numbers.
  const random = randomFrom(SEED);
  const other = await known(login, (reply) => spelledOtherwise(reply, random));
  // Shows at most 20 differences, to keep a failure readable.
  expect(differences(usual, other).slice(0, 20)).toEqual([]);
});
