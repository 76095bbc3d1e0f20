/*
 * Checks the page functions against the office that openTestOffice starts, and against a stubbed
 * fetch where the reply itself matters. The tests share one office, one company database and the
 * global flags and settings, and some rely on what has not been stored before, so their order
 * matters.
 */
import { afterAll, beforeAll, expect, it, vi } from 'vitest';
import { storePref } from '@/api/preferences';
import { get_device_file_path } from '@/foundation/helper/paths';
import { setDocumentType } from '@/foundation/state/currentDocumentType';
import { flags } from '@/foundation/state/flags';
import { deviceStore } from '@/platform/deviceStore';
import { companyDB } from '@/storage/files/companyDB';
import { openTestOffice, workFor } from '../testOffice';
import { keepPicturesInMemory } from '../testPictures';

/**
 * Static imports are evaluated before this line runs. The modules below are therefore imported
 * dynamically, so that they first load with the office already open, unless a static import has
 * loaded them.
 */
const office = await openTestOffice();
const { wv_SalesSummaryItem } = await import('@/foundation/constants/endpoints');
const account = await import('./account');
const { getPriceHistoryMultiItems } = await import('@/api/lastPrices');
const { getServerTime } = await import('@/api/requests');
const catalogue = await import('./catalogue');
const documents = await import('./documents');
const maps = await import('./maps');
const products = await import('./products');
const statements = await import('./statements');
const { loadSummary } = await import('./summaries');
const visits = await import('./visits');

const CUSTOMER = '300-A001';
/**
 * The tuple type lets the pair be spread as the from and to arguments.
 */
const EVER = ['2000-01-01', '2100-01-01'] as const;
const invoice = { code: 'IV-00013', type: 'Invoice' };
/**
 * Includes the opening quote because answers are matched as JSON text, where the string follows a
 * key or stands alone.
 */
const page = '"PCFkb2N0eXBl';

beforeAll(() => workFor('serimaju', '2'));
afterAll(office.close);

// Each case gives a name, a call and a pattern for the answer's JSON text. Signing comes before
// the list of signed documents, which must contain the same invoice. Negative lookaheads check for
// absence: the customer sent as already on the device must not come back among the missing rows,
// and a wrong password must not give result 1.
it.each<[name: string, ask: () => Promise<unknown>, answer: RegExp]>([
  [
    'ageing',
    () => statements.getAgingDetailedForCustomer(CUSTOMER, '0', true),
    /"ageing":\[\{"code".+"overDue"/,
  ],
  ['ageing of an unknown customer', () => statements.getAgingDetailedForCustomer('?', '0'), /^"0"$/],
  [
    'statement',
    () => statements.getAgingReport({ custCode: CUSTOMER, dateFrom: EVER[0], dateTo: EVER[1] }),
    RegExp(`^{"base64":${page}`),
  ],
  ['lines', () => documents.loadMultipleInvoiceDetails([invoice]), /^{"IV-00013":\[{"item_code":"MEE02"/],
  [
    'headers',
    () => documents.loadMultipleInvoiceDetails([invoice], true),
    /^{"IV-00013":{"doc":\[{"code":"IV-00013"/,
  ],
  ['signing', () => documents.signDocuments([invoice], 'AMIN'), /^{"updated":1}$/],
  ['signed', () => documents.getSignedDoc(CUSTOMER), /"invoice_code":"IV-00013"/],
  [
    'printed form',
    () => documents.documentPrintHtml({ doc_type: 'Invoice', doc_id: invoice.code, cust_code: CUSTOMER }),
    RegExp(`^{"html":${page}`),
  ],
  ['open orders', () => documents.generateOutstandingSOPdf(CUSTOMER, ...EVER), RegExp(`^${page}`)],
  [
    'summary',
    () => loadSummary({ path: wv_SalesSummaryItem, part: 'stockbalance' }, ...EVER, 'bluetooth'),
    /^{"data":\[{.+"balance":/,
  ],
  ['sales', () => products.searchPricHistoryPerItem('MEE02', 0), /^\[{"lastSelling_id":".+\|MEE02"/],
  ['search', () => products.searchProductOnline('kopi-o kampung'), /"product_code":"KOPI01"/],
  ['pictures', () => products.retrieveItemInfo('MEE02'), /^{"image":\[{"image_url":"http/],
  ['stock takes', () => visits.searchStockTakePerItem('MEE02', CUSTOMER), /"current_quantity":4/],
  ['clock', getServerTime, /^{"mysql_time":"\d{4}-/],
  [
    'missing rows',
    () => account.downloadMissingData('customer', [CUSTOMER]),
    /^{"customerList":\[{(?!.*300-A001)/,
  ],
  ['notices', () => account.checkForNotice(CUSTOMER), /^\[/],
  [
    'wrong password',
    () => account.updatePassword({ old_password: 'wrong', new_password: 'new' }),
    /^{(?!"result":1).*"message"/,
  ],
  [
    'directions',
    () => maps.getDirection('101.5,3.1', '101.6,3.2'),
    /^{"distance":20\.4\d*,"duration":30\.9\d*}$/,
  ],
  ['no directions', () => maps.getDirection(',', '101.6,3.2'), /^"notavailable"$/],
])('sends requests that the server understands: %s', async (_name, ask, answer) => {
  // A failed request mostly gives null, and its text "null" matches none of the patterns.
  expect(JSON.stringify(await ask())).toMatch(answer);
});

it('reads a reply with only a message as no data', async () => {
  vi.stubGlobal('fetch', async () => new Response('{"message":"none"}'));
  const period = { custCode: CUSTOMER, dateFrom: EVER[0], dateTo: EVER[1] };
  // The stub is removed even if a call rejects; otherwise later tests would not reach the office.
  const answers = await Promise.all([
    documents.generateOutstandingSOPdf(CUSTOMER, ...EVER),
    products.searchPricHistoryPerItem('MEE02', 0),
    statements.getAgingReport(period),
  ]).finally(vi.unstubAllGlobals);
  // The statement has `base64` and `url` set to undefined, which toEqual treats like an empty
  // object.
  expect(answers).toEqual(['', [], {}]);
});

it.each(['null', '0'])(
  'distinguishes %s, the reply of an office without data, from a failure',
  async (reply) => {
    const ask = () =>
      Promise.all([
        documents.generateOutstandingSOPdf(CUSTOMER, ...EVER),
        documents.getSignedDoc(CUSTOMER),
        statements.getAgingReport({ custCode: CUSTOMER, dateFrom: EVER[0], dateTo: EVER[1] }),
      ]);
    vi.stubGlobal('fetch', async () => new Response(reply));
    const answers = await ask().finally(vi.unstubAllGlobals);
    // Here null is the statement's answer for nothing to show, so its failure below has to be
    // undefined instead.
    expect(answers).toEqual(['', {}, null]);
    // One dropped request for each of the three calls. It works only after fetch is restored,
    // because stubbed requests don't reach the office.
    await office.misbehave({ match: '*', do: 'dropBefore', times: 3 });
    expect(await ask()).toEqual([null, null, undefined]);
  },
);

it('finds the address of a position with both map services', async () => {
  const ask = () => maps.geocoding({ longitude: 101.5, latitude: 3.1 });
  const places = [await ask()];
  // The first address was requested with the flags as they were; from here Google is asked, with a
  // key of the company's own. The flags are not reset afterwards.
  flags.app_geocode_google = true;
  flags.app_map_key = 'own key & more';
  places.push(await ask());
  expect(places).toEqual(Array(2).fill('Shah Alam, Selangor, Malaysia'));
});

it("requests the prices of the document's customer, if there is one", async () => {
  setDocumentType('sales');
  const ask = () => getPriceHistoryMultiItems(['MEE02'], 'addorder');
  // Without a stored customer code the answer is "-1" instead of a list.
  expect(await ask()).toBe('-1');
  await storePref('@ORDER:custCode', CUSTOMER);
  expect(await ask()).toMatchObject([{ item_code: 'MEE02' }]);
});

it('stores the products of a category when it is opened', async () => {
  // Holds only while no earlier test stores products; the product search above just returns its
  // rows.
  expect(companyDB().from('product_table').count()).toBe(0);
  const page = await catalogue.restrieveCategoryAndItems(0);
  expect(page?.stocks?.length).toBeGreaterThan(0);
  expect(companyDB().from('product_table').count()).toBe(page?.stocks?.length);
  expect(companyDB().from('category_table').count()).toBe(page?.category?.length);

  // Opening the category again brings the server's picture address once more. The device path set
  // here must survive that, since the categories pass through withStoredPictures before they are
  // stored.
  const picture = () => companyDB().from('category_table').first()?.category_image_url;
  const place = get_device_file_path(picture() ?? '');
  companyDB().from('category_table').update({ category_image_url: place });
  await catalogue.restrieveCategoryAndItems(0);
  expect(picture()).toBe(place);
});

it('identifies a customer by code in the sync log', async () => {
  // With selfOrder set, the log takes its user id from the active customer's code rather than from
  // the salesperson.
  deviceStore.set('customer_code', CUSTOMER);
  await account.sendSyncLog('Orders', true);
  expect(await office.received('autosyncLog')).toMatchObject([{ object: { user_id: CUSTOMER } }]);
});

it("replaces a customer's statement not by the next one, but after some more", async () => {
  const stored = keepPicturesInMemory();
  const paths: (string | null)[] = [];
  // The folder number is the download count modulo 10: the first download goes to folder 1, the
  // tenth to 0 and the eleventh to 1 again. Thirty downloads thus use ten paths, and any ten in a
  // row all differ.
  while (paths.length < 30) paths.push(await statements.getAgingReportFile('data:application/pdf,1'));
  expect(stored).toEqual(paths);
  expect([new Set(paths.slice(-10)).size, new Set(paths).size]).toEqual([10, 10]);
});
