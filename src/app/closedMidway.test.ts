import { afterAll, expect, it, vi } from 'vitest';
import { ADD_ORDER, SALES } from '@/foundation/constants/values';
import { openTestOffice } from '@/server/testOffice';
import { keepPicturesInMemory } from '@/server/testPictures';
import { type Device, live, newDevice } from './testLives';

/** The app is closed at any point, and opened with what the device had kept until then. */

const pictures = keepPicturesInMemory();
const office = await openTestOffice();
afterAll(office.close);
// Every failure here is meant, and logged.
vi.spyOn(console, 'warn').mockImplementation(() => {});

/** More of them find rarer faults: `RUNS=200 npx vitest run closedMidway`. */
const RUNS = Number(process.env.RUNS ?? 6);

/** Points all over a way of so many steps, others in each run of the tests. */
const pointsOf = (steps: number): number[] =>
  Array.from({ length: RUNS }, (_, run) => 1 + Math.floor(((run + Math.random()) * steps) / RUNS));

const NOTHING_MORE = { downloadPriceHistory: false, downloadImage: false, downloadDocTemplate: false };

const logIn = async () => {
  const { performLogin } = await import('@/server/action/login');
  await performLogin({ username: 'sales', password: 'demo', token: 'phone', packageVersion: '1' });
};

const download = async () => (await import('@/server/sync/DownloadManager')).DownloadManager;
const firstDownload = () => import('@/server/sync/firstDownload');

const open = async (): Promise<{ isLoggedIn: boolean }> => {
  await (await import('@/storage/files/session')).restoreSession();
  const { activeSalesperson } = await import('@/storage/files/companyList');
  return { isLoggedIn: activeSalesperson() > 0 };
};

/** How many rows each table has, but for those that tell of the way and not of its end. */
const contents = async (): Promise<object> => {
  const { tables } = await import('@/storage/schema/tables');
  const { companyDB } = await import('@/storage/files/companyDB');
  const { app_versions, missing_picture, ...others } = tables;
  const names = Object.keys(others) as (keyof typeof others)[];
  return Object.fromEntries(names.map((name) => [name, companyDB().from(name).count()]));
};

const picturesFetched = async (): Promise<void> => {
  const { companyDB } = await import('@/storage/files/companyDB');
  await expect.poll(() => companyDB().from('missing_picture').count(), { timeout: 20_000 }).toBe(0);
};

const loginAndDownload = async () => {
  await logIn();
  await (await download()).handleDownload(NOTHING_MORE);
};

it('a first login says what it lacks, and gets it with the next connection', async () => {
  let whole = {};
  let shown: Set<string>;
  const steps = await live(newDevice(), async () => {
    await loginAndDownload();
    await picturesFetched();
    whole = await contents();
    shown = new Set(pictures);
  });

  for (const closesAt of pointsOf(steps)) {
    const device: Device = newDevice();
    pictures.length = 0;
    await live(device, loginAndDownload, { closesAt });
    const at = `closed at ${closesAt} of ${steps}`;

    await office.misbehave({ match: '*', do: 'dropBefore', times: 999 });
    await live(device, async () => {
      if (!(await open()).isLoggedIn || !(await (await firstDownload()).canWork())) return;
      if ((await (await download()).namesOfMissing()).length === 0)
        expect(await contents(), at).toEqual(whole);
    });
    await office.misbehave();

    await live(device, async () => {
      if (!(await open()).isLoggedIn) await logIn();
      if (await (await firstDownload()).canWork()) await (await download()).fetchMissing();
      else await (await download()).handleDownload(NOTHING_MORE);
      expect(await contents(), at).toEqual(whole);
      await picturesFetched();
      expect(new Set(pictures), at).toEqual(shown);
      expect(await (await download()).namesOfMissing(), at).toEqual([]);
    });
  }
}, 600_000);

it('an update that was cut misses nothing with the next one', async () => {
  await office.reset();
  const morning = newDevice();
  await live(morning, loginAndDownload);
  const update = async () => {
    await open();
    await (await download()).syncAll();
  };
  const { result } = await office.ask('serimaju', 'product_download_uom_batch', { date: '2017-08-08' });
  const prices = result.productUOMProceList as { product_uom_price_id: number }[];
  for (const { product_uom_price_id } of prices.slice(0, 20)) {
    await office.change('serimaju', 'unitPrices', product_uom_price_id, { product_std_price: 77 });
  }
  const steps = await live({ ...morning }, update);

  for (const closesAt of pointsOf(steps)) {
    const device = { ...morning };
    await live(device, update, { closesAt });
    await live(device, async () => {
      await update();
      const { companyDB } = await import('@/storage/files/companyDB');
      const changed = companyDB().from('product_uom_price_table').where({ product_std_price: 77 }).count();
      expect(changed, `closed at ${closesAt} of ${steps}`).toBe(20);
    });
  }
}, 600_000);

/** Who buys how many today. */
const CUSTOMERS = [
  { cust_id: '101', cust_code: '300-A001', quantity: 3 },
  { cust_id: '102', cust_code: '300-B002', quantity: 5 },
];

interface Sent {
  id: string;
  object: { cust_code: string; order_status: number; OrderitemList: { quantity: number }[] };
}

const finalOrders = async (): Promise<Sent[]> =>
  (await office.received('transfer_order')).filter(
    ({ object }) => object.order_status === 1,
  ) as unknown as Sent[];

/** What a salesperson does who knows which orders the office has: he goes on from what he finds here. */
const sell = async () => {
  await open();
  const { companyDB } = await import('@/storage/files/companyDB');
  const { keepCustomerUnder } = await import('@/documents/chosenCustomer');
  const { documentKeysOf } = await import('@/foundation/constants/documentKeys');
  const { newDocument } = await import('@/documents/newDocument');
  const { send, sendAndTell } = await import('@/outbox/send');
  const db = companyDB();
  for (const { quantity, ...customer } of CUSTOMERS) {
    const { cust_code } = customer;
    const isSold = async () => (await finalOrders()).some(({ object }) => object.cust_code === cust_code);
    const saved = db.from('order_table').where({ cust_code }).first()?.order_id;
    if (!saved && (await isSold())) continue;
    const cart = newDocument(db, SALES);
    if (!saved && cart.customer().cust_code !== cust_code) {
      if (cart.lines().length > 0) cart.clear();
      const branch = { branch_id: '', branch_code: '', branch_name: '' };
      keepCustomerUnder(db, 2, documentKeysOf(SALES, ADD_ORDER), { ...customer, cust_name: '', ...branch });
    }
    if (!saved && cart.lines().length === 0) cart.put({ product_code: 'MEE02', quantity, unit_price: 2 });
    // The cart shows it.
    if (!saved) cart.number();
    const id = saved ?? (await cart.save());
    if (!id) throw new Error('The order is not saved');
    void sendAndTell(db, { kind: 'document', id, as: 'draft' });
    const { isTaken } = await send(db, 'document', id);
    expect(isTaken).toBe(true);
  }
};

it.each(['', 'on a full device'])(
  'each order reaches the office once, under a number of its own %s',
  async (isFull) => {
    await office.reset();
    const morning = newDevice();
    await live(morning, loginAndDownload);
    const steps = await live({ ...morning }, sell);
    const whole = (await finalOrders()).length;
    expect(whole).toBe(CUSTOMERS.length);

    for (const closesAt of pointsOf(steps)) {
      await office.reset();
      const device = { ...morning };
      const fullFrom = isFull ? Math.ceil(Math.random() * closesAt) : undefined;
      await live(device, sell, { closesAt, fullFrom });
      await live(device, sell);
      const orders = (await finalOrders()).map(({ object }) => [
        object.cust_code,
        ...object.OrderitemList.map((line) => line.quantity),
      ]);
      expect(orders.sort(), `closed at ${closesAt} of ${steps}, full from ${fullFrom}`).toEqual(
        CUSTOMERS.map(({ cust_code, quantity }) => [cust_code, quantity]),
      );
    }
  },
  600_000,
);
