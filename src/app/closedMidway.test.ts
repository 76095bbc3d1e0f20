/*
 * Plays several lives of the app on one simulated device and compares the outcome with that of an
 * undisturbed run. In the download tests a first life runs to its end and yields the number of
 * steps; further lives are closed at points within that number, and a later life has to recover.
 * The last test fills up the device's storage instead and counts what the office received. Device
 * objects carry the stored state from life to life. App modules are imported inside the functions,
 * so that they are loaded within a life and not with the test file.
 */
import { afterAll, expect, it, vi } from 'vitest';
import type { LineFields } from '@/documents/records';
import { bundleKeysOf, type DocumentKeys, documentKeysOf } from '@/foundation/constants/documentKeys';
import { ADD_BUNDLE, ADD_ORDER, INVOICE, SALES } from '@/foundation/constants/values';
import { openTestOffice } from '@/server/testOffice';
import { keepPicturesInMemory } from '@/server/testPictures';
import type { CompanyStore } from '@/storage/schema/tables';
import { type Device, live, newDevice, randomFrom } from './testLives';
import { CUSTOMER } from './testRecords';

/** Closes the app at random points, then opens it with what the device had stored by then. */

const pictures = keepPicturesInMemory();
/**
 * The tests share this office, so each later one begins with `office.reset()` to be rid of earlier
 * changes.
 */
const office = await openTestOffice();
afterAll(office.close);
// All failures in this test are intended, and logged.
vi.spyOn(console, 'warn').mockImplementation(() => {});

/** More runs find rarer faults: `RUNS=200 npx vitest run closedMidway`. */
const RUNS = Number(process.env.RUNS ?? 6);
/** Printed when a test fails. The same seed closes the app at the same points. */
const SEED = Number(process.env.SEED ?? Date.now() % 1e6);
/**
 * One generator serves the tests in turn, so a seed repeats the same points only with the same
 * RUNS and the same selection of tests.
 */
const random = randomFrom(SEED);

/** Random steps, spread evenly over the whole run. */
const pointsOf = (steps: number): number[] =>
  Array.from({ length: RUNS }, (_, run) => 1 + Math.floor(((run + random()) * steps) / RUNS));

/**
 * Both direct calls of `handleDownload` get these options, so the runs differ only in where they
 * were closed.
 */
const NOTHING_MORE = { downloadPriceHistory: false, downloadImage: false, downloadDocTemplate: false };

const logIn = async () => {
  const { performLogin } = await import('@/server/action/login');
  await performLogin({ username: 'sales', password: 'demo', token: 'phone', packageVersion: '1' });
};

const download = async () => (await import('@/server/sync/DownloadManager')).DownloadManager;
const firstDownload = () => import('@/server/sync/firstDownload');

/**
 * Restores the stored session without logging in. A salesperson number above 0 means that there
 * was one.
 */
const open = async (): Promise<{ isLoggedIn: boolean }> => {
  await (await import('@/storage/files/session')).restoreSession();
  const { activeSalesperson } = await import('@/storage/files/companyList');
  return { isLoggedIn: activeSalesperson() > 0 };
};

/** The row count of each table, without those that depend on how the data was downloaded. */
const contents = async (): Promise<object> => {
  const { tables } = await import('@/storage/schema/tables');
  const { companyDB } = await import('@/storage/files/companyDB');
  // Taken out by name so that `others` lacks them; a table added to the schema is compared without
  // a change here.
  const { app_versions, missing_picture, ...others } = tables;
  const names = Object.keys(others) as (keyof typeof others)[];
  return Object.fromEntries(names.map((name) => [name, companyDB().from(name).count()]));
};

const picturesFetched = async (): Promise<void> => {
  const { companyDB } = await import('@/storage/files/companyDB');
  // The pictures arrive in the background with no promise to await, so this polls until no row is
  // left, for at most 20 seconds.
  await expect.poll(() => companyDB().from('missing_picture').count(), { timeout: 20_000 }).toBe(0);
};

const loginAndDownload = async () => {
  await logIn();
  await (await download()).handleDownload(NOTHING_MORE);
};

it('reports what a first login could not download, and gets it once there is a connection', async () => {
  let whole = {};
  let shown: Set<string>;
  // The undisturbed life has to come first: it supplies the step count as well as `whole` and
  // `shown`, against which the loop compares.
  const steps = await live(newDevice(), async () => {
    await loginAndDownload();
    await picturesFetched();
    whole = await contents();
    // A copy, because the loop empties `pictures` itself.
    shown = new Set(pictures);
  });

  // With 60 steps and 6 runs, the first run closes somewhere in steps 1 to 10, the second in 11 to
  // 20, and the last in 51 to 60.
  for (const closesAt of pointsOf(steps)) {
    const device: Device = newDevice();
    pictures.length = 0;
    await live(device, loginAndDownload, { closesAt });
    const at = `closed at ${closesAt} of ${steps}, SEED=${SEED}`;

    // Without a connection, the next life can only show what the closed one left on the device.
    await office.misbehave({ match: '*', do: 'dropBefore', times: 999 });
    await live(device, async () => {
      // A device that isn't logged in or can't work yet makes no claim about its data, so there is
      // nothing to compare.
      if (!(await open()).isLoggedIn || !(await (await firstDownload()).canWork())) return;
      // An empty list of missing parts is a promise that everything is there, so the row counts
      // must then match the full download.
      if ((await (await download()).namesOfMissing()).length === 0)
        expect(await contents(), at).toEqual(whole);
    });
    await office.misbehave();

    await live(device, async () => {
      if (!(await open()).isLoggedIn) await logIn();
      // A device that can already work fetches just the missing parts; otherwise the first
      // download is done over again.
      if (await (await firstDownload()).canWork()) await (await download()).fetchMissing();
      else await (await download()).handleDownload(NOTHING_MORE);
      expect(await contents(), at).toEqual(whole);
      await picturesFetched();
      // Compared as sets, because a picture may be fetched in both the closed life and this one.
      expect(new Set(pictures), at).toEqual(shown);
      expect(await (await download()).namesOfMissing(), at).toEqual([]);
    });
  }
}, 600_000);

it('completes an interrupted update with the next one', async () => {
  await office.reset();
  // The state before the update. Runs work on copies of it, so that no run starts with what
  // another has already downloaded.
  const morning = newDevice();
  await live(morning, loginAndDownload);
  const update = async () => {
    await open();
    await (await download()).syncAll();
  };
  const { result } = await office.ask('serimaju', 'product_download_uom_batch', { date: '2017-08-08' });
  const prices = result.productUOMProceList as { product_uom_price_id: number }[];
  // Twenty prices get the value 77, by which the check below recognises them. It needs at least 20
  // prices in the answer and no other price of 77.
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
      expect(changed, `closed at ${closesAt} of ${steps}, SEED=${SEED}`).toBe(20);
    });
  }
}, 600_000);

// A customer and a product get new codes at the office, and the product also gets a price under
// its new code. The old codes must no longer be offered, wherever the update was closed.
it('follows a changed code even if the app is closed during that download', async () => {
  await office.reset();
  const morning = newDevice();
  await live(morning, loginAndDownload);
  const code = 'MEE-2';
  await office.change('serimaju', 'customers', '300-A001', { cust_code: 'NEW-1' });
  await office.change('serimaju', 'products', 'MEE02', { product_code: code });
  const price = { product_code: code, product_uom: 'PKT', product_uom_rate: 1, product_min_price: 1 };
  const anew = { ...price, product_std_price: 77, active_status: 1 };
  await office.change('serimaju', 'unitPrices', 99_001, anew);
  const update = async () => {
    await open();
    await (await download()).syncAll();
  };
  /** Those in the customer list and the products on sale, and the new product's prices. */
  const offered = async () => {
    const { companyDB } = await import('@/storage/files/companyDB');
    const { unitPrices } = await import('@/storage/readers/priceRows');
    const db = companyDB();
    // Filters by status, because a row with the old code may stay in the table as long as it is
    // inactive.
    const customers = db.from('customer_table').where({ customer_status: 1 }).pick('cust_code');
    const products = db.from('product_table').where({ product_status: 1 }).pick('product_code');
    // Sorted, so that the order in which rows were stored doesn't matter.
    const codes = [...customers, ...products].map((row) => Object.values(row)[0]).sort();
    return {
      codes,
      prices: unitPrices(db, code).map((row) => `${row.product_uom} ${row.product_std_price}`),
    };
  };
  let whole = {};
  const steps = await live({ ...morning }, async () => {
    await update();
    whole = await offered();
  });
  const prices = [expect.stringMatching('CTN'), 'PKT 77'];
  // The undisturbed result is checked by itself first; otherwise an update that is wrong in the
  // same way each time would pass the loop.
  expect(whole).toEqual({ codes: expect.not.arrayContaining(['MEE02']), prices });

  for (const closesAt of pointsOf(steps)) {
    const device = { ...morning };
    await live(device, update, { closesAt });
    await live(device, async () => {
      await update();
      expect(await offered(), `closed at ${closesAt} of ${steps}, SEED=${SEED}`).toEqual(whole);
    });
  }
}, 600_000);

/**
 * Gives the ordinary cart and the bundle cart the same handles, so that one list of user steps
 * serves both.
 */
interface Cart {
  readonly keys: DocumentKeys;
  readonly isEmpty: () => boolean;
  readonly put: () => void;
  readonly save: () => Promise<string | undefined>;
}

/**
 * Returns a function that opens the cart later, because the database exists only within a life.
 */
const cartOf =
  (type: string, ...lines: LineFields[]) =>
  async (db: CompanyStore): Promise<Cart> => {
    const { newDocument } = await import('@/documents/newDocument');
    const cart = newDocument(db, type);
    return {
      keys: documentKeysOf(type, ADD_ORDER),
      isEmpty: () => cart.lines().length === 0,
      put: () => lines.forEach((line) => void cart.put(line)),
      save: () => cart.save(),
    };
  };

const bundleCart = async (db: CompanyStore): Promise<Cart> => {
  const { bundleOrderOf, readBundleCart, saveBundleOrder } = await import('@/catalogue/bundles/bundleOrder');
  const { countBundles, keepBundle } = await import('@/documents/bundles/pickedBundles');
  return {
    keys: bundleKeysOf(ADD_BUNDLE),
    isEmpty: () => countBundles(db, '') === 0,
    put: () => {
      const random_id = '3';
      const item = { random_id, s_pr_code: 'MEE02', quantity: 3, unit_price: 2, sub_total: 6 };
      keepBundle(db, '', { random_id, e_name: 'Raya', dtl: [{ random_id, subdtl: [item] }] });
    },
    save: async () => {
      const cart = readBundleCart(db, bundleOrderOf());
      return cart ? saveBundleOrder(db, cart) : undefined;
    },
  };
};

const NOODLES = { product_code: 'MEE02', quantity: 3, unit_price: 2 };

/**
 * `documents` is the number of final records that the office must receive. The returned line makes
 * a second document, so that sale counts as 2.
 */
const CARTS = [
  { name: 'order', openCart: cartOf(SALES, NOODLES), documents: 1 },
  { name: 'bundle order', openCart: bundleCart, documents: 1 },
  {
    name: 'sale and its credit note',
    openCart: cartOf(INVOICE, NOODLES, { ...NOODLES, is_return: true }),
    documents: 2,
  },
];

// With 2 steps done before, only saving and sending meet the full storage. With 0, the customer
// and goods do so too, and the office's answers get lost as well.
it.each(
  CARTS.flatMap((cart) => [
    { ...cart, before: 2, isAnswered: true },
    { ...cart, before: 0, isAnswered: false },
  ]),
)(
  'sends the $name once if the device was full after $before steps; answered: $isAnswered',
  async ({ openCart, documents, isAnswered, before }) => {
    await office.reset();
    const device = newDevice();
    /** What a user does: chooses the customer, enters the goods, saves and sends. */
    const steps = [
      async (db: CompanyStore, cart: Cart) => {
        const { keepCustomerUnder } = await import('@/documents/chosenCustomer');
        keepCustomerUnder(db, 2, cart.keys, CUSTOMER);
      },
      async (_: CompanyStore, cart: Cart) => cart.isEmpty() && cart.put(),
      async (db: CompanyStore, cart: Cart) => {
        const { send } = await import('@/outbox/send');
        await send(db, 'document', String(await cart.save()));
      },
    ];
    const work = async (from: number, to = steps.length) => {
      await open();
      const { companyDB } = await import('@/storage/files/companyDB');
      // The cart is opened anew for each step, so a step finds only what the earlier ones stored.
      for (const step of steps.slice(from, to)) await step(companyDB(), await openCart(companyDB()));
    };
    await live(device, async () => {
      await loginAndDownload();
      await work(0, before);
    });
    // The request arrives but its answer is lost, so the device can't know that the office has the
    // document.
    if (!isAnswered) await office.misbehave({ match: 'transfer_order', do: 'dropAfter', times: 9 });
    await live(device, () => work(before), { fullFrom: 1 });
    await office.misbehave();
    await live(device, async () => {
      await open();
      const { companyDB } = await import('@/storage/files/companyDB');
      const { send } = await import('@/outbox/send');
      const stored = companyDB().from('order_table').all();
      // Sends all stored documents again, including those the office may already have; they must
      // not count twice.
      for (const { order_id } of stored) await send(companyDB(), 'document', order_id);
      const isCartEmpty = (await openCart(companyDB())).isEmpty();
      // Starts over as a user would if goods are still in the cart, or if unanswered work left no
      // document. The goods step skips a filled cart, so the goods aren't doubled.
      if (!isCartEmpty || (!isAnswered && stored.length === 0)) await work(0);
    });
    const received = await office.received('transfer_order');
    // Only records with `order_status` 1 are counted, so drafts sent on the way don't disturb the
    // number.
    const final = received.filter(({ object }) => Number(object.order_status) === 1);
    expect(final).toHaveLength(documents);
  },
);
