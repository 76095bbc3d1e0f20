/*
 * Compares the typed object store with plain SQL on the same 100,000 rows, first for upserts and
 * then for reads by key. Each has its own database file, and the results are ratios, which depend
 * less on the speed of the machine than times do. A search over 50,000 products follows, which is
 * timed alone.
 */
import { expect, it } from 'vitest';
import { toCells } from '@/platform/cells';
import { openFile } from '@/platform/sqlite';
import { contains } from '@/storage/engine/conditions';
import { boolean, date, integer, real, table, text } from '@/storage/engine/fields';
import { openStore } from '@/storage/engine/openStore';
import { middleTime, middleTimes, report } from './measure';

const ROWS = 100_000;
const schema = {
  prices: table('id', {
    id: integer,
    product_code: text.maybe,
    uom: text,
    price: real,
    minimum: real.maybe,
    active: boolean,
    changed: date,
  }),
  products: table('code', { code: text, name: text, price: real }, { search: ['code', 'name'] }),
};
/**
 * Has the same columns as `prices` in the schema and has to change with it. The unique index is
 * required, because SQLite accepts `ON CONFLICT(id)` only for a column with a unique constraint or
 * index.
 */
const CREATE =
  'CREATE TABLE prices (_row INTEGER PRIMARY KEY AUTOINCREMENT, id INTEGER, product_code TEXT, uom TEXT, price REAL, minimum REAL, active INTEGER, changed INTEGER); CREATE UNIQUE INDEX k ON prices (id)';
/**
 * Repeated runs write the same ids, so rows that already exist are updated instead of failing on
 * the unique index.
 */
const INSERT =
  'INSERT INTO prices (id, product_code, uom, price, minimum, active, changed) VALUES (?, ?, ?, ?, ?, ?, ?) ON CONFLICT(id) DO UPDATE SET product_code=excluded.product_code, uom=excluded.uom, price=excluded.price, minimum=excluded.minimum, active=excluded.active, changed=excluded.changed';

const now = new Date();
/**
 * Ids 5, 30,005, 60,005 and 90,005 all get the code "P5", so a product has several prices. Every
 * third row, starting with id 0, is a "CTN".
 */
const prices = Array.from({ length: ROWS }, (_, id) => ({
  id,
  product_code: `P${id % 30000}`,
  uom: id % 3 ? 'PCS' : 'CTN',
  price: id / 7,
  minimum: null,
  active: true,
  changed: now,
}));

it('measures the object store against plain SQL', async () => {
  const store = openStore(await openFile('typed'), schema, 1);
  const raw = await openFile('raw');
  raw.exec(CREATE);
  // Converts the rows by hand before the clock starts. The values follow the column order of
  // `INSERT`, with true as 1 and the date as its milliseconds.
  const rawValues = prices.map((row) => [
    row.id,
    row.product_code,
    row.uom,
    row.price,
    null,
    1,
    +row.changed,
  ]);

  const [storeWrite = 0, rawWrite = 1] = await middleTimes(
    9,
    () => store.upsert('prices', prices),
    () => {
      // Without the transaction, SQLite would commit each row separately, and the comparison would
      // mostly measure commits.
      raw.exec('BEGIN');
      raw.runEach?.(INSERT, toCells(rawValues));
      raw.exec('COMMIT');
    },
  );
  report(
    `upsert of ${ROWS} typed rows, against the same rows bound and written alone`,
    storeWrite / rawWrite,
    'x',
    1.5,
  );
  console.log(`  ${storeWrite.toFixed(0)} ms against ${rawWrite.toFixed(0)} ms`);

  const [storeRead = 0, rawRead = 1] = await middleTimes(
    5,
    () => {
      // Ids run from 0 to 99,999, so each of these reads finds a row.
      for (let id = 0; id < 10_000; id += 1) store.get('prices', id);
    },
    () => {
      for (let id = 0; id < 10_000; id += 1) raw.rows('SELECT * FROM prices WHERE id = ?', [id]);
    },
  );
  report('10,000 reads by key, against the raw prepared read', storeRead / rawRead, 'x', 3);

  const words = ['Premium', 'Kopi', 'Teh', 'Milo', 'Beras', 'Minyak', 'Gula', 'Susu'];
  // Combines two words and a weight. Id 1999 gives 7, 1 and 499, so its name is "Susu Kopi 499g",
  // which the search below must find although it asks for "kopi" in lower case.
  store.upsert(
    'products',
    Array.from({ length: 50_000 }, (_, id) => ({
      code: `SKU-${id}`,
      name: `${words[id % 8]} ${words[(id >> 3) % 8]} ${id % 500}g`,
      price: id,
    })),
  );
  const search = store.from('products').where(contains('name', 'kopi'), contains('name', '499'));
  expect(search.count()).toBeGreaterThan(0);
  report('contains-search over 50,000 products', await middleTime(9, () => search.all()), 'ms', 16);
}, 120_000);
