/*
 * Runs the store on database files with a small schema and checks what callers rely on: partial
 * updates, row order, links, conditions, notifications, rollback, saving and schema changes. Many
 * tests start from an empty store, while those on saving and migration open the same file name
 * again, so that data written earlier meets a new store. Results are mostly compared whole and in
 * order, so a change of ordering or of a default value also fails here.
 */
import { describe, expect, it } from 'vitest';
import { openFile } from '@/platform/sqlite';
import { any, contains, gt, holds, isEmpty, ne, same, sameAsStored } from './conditions';
import { boolean, date, integer, links, real, type Schema, table, text, texts } from './fields';
import { openStore } from './openStore';
import type { TableChange } from './Store';

/**
 * Fixed, so that rows which leave out the date can be compared exactly.
 */
const MADE = new Date('2026-03-05T09:30:00Z');

/**
 * Covers the kinds of key: a plain one, none at all in parts, one that may be null in visits, and
 * one that holds per person in carts. Orders link to lines and lines to parts, which gives two
 * levels of nesting.
 */
const schema = {
  orders: table('id', {
    id: text,
    total: real.maybe,
    open: boolean.maybe.or(false),
    made: date.or(MADE),
    lines: links('lines'),
    tags: texts,
  }),
  lines: table(
    'id',
    { id: integer, name: text.maybe, quantity: real.or(1), parts: links('parts') },
    { search: ['name'], index: ['~name'] },
  ),
  parts: table(null, { name: text }),
  visits: table('id', { id: text.maybe, place: text }),
  carts: table(
    'product',
    { product: text, person: integer, quantity: real, note: text.maybe },
    { per: 'person' },
  ),
};

const open = async <S extends Schema>(file: string, tables: S) => openStore(await openFile(file), tables, 1);

let files = 0;
/**
 * The counter gives each call its own file name; with a shared one, rows of earlier tests would
 * show up in later counts.
 */
const fresh = () => {
  files += 1;
  return open(`store-${files}`, schema);
};

describe('Store', () => {
  it('changes only the given fields, keeps the row order, and rejects invalid values', async () => {
    const store = await fresh();
    store.upsert('orders', [{ id: 'A', total: 5, tags: ['new'] }, { id: 'B' }]);
    // Names only the key and one field, so the total of 5 and the tags must survive.
    store.upsert('orders', { id: 'A', open: true });
    expect(store.from('orders').all()).toEqual([
      { id: 'A', total: 5, open: true, made: MADE, lines: [], tags: ['new'] },
      { id: 'B', total: null, open: false, made: MADE, lines: [], tags: [] },
    ]);
    expect(() => store.insert('orders', { id: 'A' })).toThrow();
    expect(() => store.upsert('orders', { id: 'A', total: Number.NaN })).toThrow(/total/);
    // A new row needs a place, which has no default. The same draft passes below once X exists,
    // because an update may leave it out.
    expect(() => store.upsert('visits', { id: 'X' })).toThrow(/place/);
    store.upsert('visits', { id: 'X', place: 'Ipoh' });
    store.upsert('visits', { id: 'X' });
    expect(store.get('visits', 'X')?.place).toBe('Ipoh');
  });

  it('changes only the row of the given person, and rejects a record without a person', async () => {
    const store = await fresh();
    const tea = { product: 'TEA', quantity: 1 };
    store.upsert('carts', [
      { ...tea, person: 7 },
      { ...tea, person: 8 },
    ]);
    // Both carts hold the same product, so only product and person together identify the row to
    // change.
    store.upsert('carts', { product: 'TEA', person: 8, note: 'cold' });
    expect(() => store.upsert('carts', { product: 'TEA', note: 'hot' })).toThrow(/carts/);
    expect(store.from('carts').pick('person', 'note')).toEqual([
      { person: 7, note: null },
      { person: 8, note: 'cold' },
    ]);
  });

  it('keeps the order of records with different fields', async () => {
    const store = await fresh();
    // The ids are out of sequence and the middle record has an extra field, so sorting by key or
    // writing similar records together would show.
    store.upsert('lines', [{ id: 3 }, { id: 1, name: 'Tea' }, { id: 2 }]);
    expect(store.from('lines').pick('id')).toEqual([{ id: 3 }, { id: 1 }, { id: 2 }]);
  });

  it('keeps at most one row without a key', async () => {
    const store = await fresh();
    store.upsert('visits', { id: null, place: 'Ipoh' });
    // A unique index in SQLite admits many nulls, so the store itself has to replace the earlier
    // row.
    store.upsert('visits', { id: null, place: 'Klang' });
    expect(store.from('visits').all()).toEqual([{ id: null, place: 'Klang' }]);
  });

  it('keeps links in order, drops deleted rows, and inserts copies of keyless rows', async () => {
    const store = await fresh();
    store.upsert('orders', {
      id: 'A',
      lines: [
        { id: 2, name: 'Tea', parts: [{ name: 'leaf' }, { name: 'bag' }] },
        { id: 1, name: 'Rice' },
      ],
    });
    const order = () => store.get('orders', 'A');
    expect(order()?.lines.map((line) => line.id)).toEqual([2, 1]);
    const parts = order()?.lines[0]?.parts ?? [];
    // The first part is the very object that was read, so its existing row is linked. The spread
    // makes a plain copy that no longer counts as that row and is inserted: 2 parts become 3.
    store.upsert('lines', { id: 1, parts: [parts[1] ?? { name: '' }, { ...parts[0] }] });
    expect(store.from('parts').count()).toBe(3);
    expect(order()?.lines[1]?.parts).toEqual([{ name: 'bag' }, { name: 'leaf' }]);
    // The order is not written here; its list must lose the deleted line when read.
    store.from('lines').where({ id: 2 }).delete();
    expect(order()?.lines.map((line) => line.id)).toEqual([1]);
    store.from('lines').delete();
    expect(store.from('orders').where(isEmpty('lines')).count()).toBe(1);
  });

  it('supports every kind of condition', async () => {
    const store = await fresh();
    const names = ['Teh Tarik', 'Café 50%', 'MILO_1kg', "O'Neil tea", '白咖啡'];
    store.upsert(
      'lines',
      names.map((name, index) => ({ id: index, name, quantity: index % 2 })),
    );
    // Ids equal the index in names, and quantities alternate 0, 1, 0, 1, 0.
    const ids = (query: { all(): { id: number }[] }) => query.all().map((line) => line.id);
    const lines = store.from('lines');
    expect(ids(lines.where(contains('name', 'cafe')))).toEqual([1]);
    // The percent sign must be taken literally; as a wildcard it would match all five names.
    expect(ids(lines.where(contains('name', '%')))).toEqual([1]);
    expect(ids(lines.where(contains('name', '_1')))).toEqual([2]);
    expect(ids(lines.where(contains('name', '咖')))).toEqual([4]);
    // The names match ids 3 and 0, but only 3 has a quantity above 0.
    expect(
      ids(lines.where(any(contains('name', "o'n"), contains('name', 'teh')), gt('quantity', 0))),
    ).toEqual([3]);
    expect(ids(lines.where(same('name', 'teh tarik')))).toEqual([0]);
    // Quantity 0 leaves ids 0, 2 and 4; by name downwards that is 4, 0, 2, and the limit cuts off
    // 2.
    expect(ids(lines.where(ne('quantity', 1)).sort('name', 'down').limit(2))).toEqual([4, 0]);
    expect(ids(lines.distinct('quantity'))).toEqual([0, 1]);
    expect(lines.where({ quantity: 1 }).last()?.id).toBe(3);
    store.upsert('carts', [
      { product: 'teh tarik', person: 1, quantity: 0 },
      { product: 'milo_1kg', person: 1, quantity: 5 },
    ]);
    const stored = store.from('carts').where({ person: 1 }).valuesOf('product', 'quantity');
    // Name and quantity must match within one stored row, ignoring case. Id 0 equals the first
    // pair; id 2 has the second name but quantity 0 instead of 5.
    expect(ids(lines.where(sameAsStored(['name', 'quantity'], stored), gt('id', -1)))).toEqual([0]);
    store.upsert('orders', { id: 'A', tags: ['x', 'y'] });
    expect(store.from('orders').where(holds('tags', 'y')).count()).toBe(1);
    // A field name becomes part of the SQL text and cannot be bound like a value, so an unknown
    // one must be refused at once. The cast only gets it past the type check.
    expect(() => lines.sort('name; DROP TABLE lines' as 'name')).toThrow();
  });

  it('matches no row and refuses to write when a condition has no value', async () => {
    const store = await fresh();
    store.upsert('lines', [{ id: 1 }, { id: 2 }]);
    // The cast imitates a value that is missing at run time despite its type. Reading then finds
    // nothing, while writing throws, so that the mistake does not pass as zero changed rows.
    const without = store.from('lines').where({ id: undefined as unknown as number });
    expect(() => without.delete()).toThrow(/missing/);
    expect(() => without.update({ name: 'x' })).toThrow(/missing/);
    expect(without.all()).toEqual([]);
    expect(store.from('lines').count()).toBe(2);
  });

  it('queries linked rows, with or without a key', async () => {
    const store = await fresh();
    const line = (id: number, ...names: string[]) => ({ id, parts: names.map((name) => ({ name })) });
    store.upsert('orders', [
      { id: 'A', lines: [line(1, 'x', 'y'), line(2, 'x')] },
      { id: 'B', lines: [line(3, 'x')] },
    ]);
    const lines = store.from('orders').where({ id: 'A' }).linked('lines');
    expect(lines.where({ id: 3 }).count()).toBe(0);
    expect(lines.linked('parts').where({ name: 'x' }).update({ name: 'z' })).toBe(2);
    expect(lines.limit(1).linked('parts').delete()).toBe(2);
    expect(store.from('parts').all()).toEqual([{ name: 'z' }, { name: 'x' }]);
  });

  it('writes atomically, rolls back a failed part, and notifies once per commit', async () => {
    const store = await fresh();
    // Registered first, so the next listener is reached only if this failure is contained.
    store.onChange('orders', () => {
      throw new Error('a listener that fails');
    });
    const seen: TableChange[] = [];
    store.onChange('orders', (change) => seen.push(change));
    store.upsert('orders', { id: 'A' });
    expect(() =>
      store.write(() => {
        store.upsert('orders', { id: 'B' });
        throw new Error('no');
      }),
    ).toThrow('no');
    // One commit with two refused parts: the first throws, the second returns false after a
    // delete. Neither may undo the upsert before them or appear in the notification.
    store.write(() => {
      store.upsert('orders', [{ id: 'A', total: 1 }, { id: 'C' }]);
      expect(store.attempt(() => store.upsert('orders', { id: 'D', total: Number.NaN }))).toBe(false);
      store.attempt(() => {
        store.from('orders').where({ id: 'A' }).delete();
        return false;
      });
    });
    expect(store.from('orders').pick('id')).toEqual([{ id: 'A' }, { id: 'C' }]);
    expect(seen[0]).toEqual({ table: 'orders', inserted: ['A'], modified: [], deleted: [] });
    // B is absent because a failed write discards its noted changes. C counts as inserted although
    // A and C came in one upsert, since its row lies after the last one before the write.
    expect(seen.slice(1)).toEqual([{ table: 'orders', inserted: ['C'], modified: ['A'], deleted: [] }]);
    // Outside a write, the attempt opens its own; with its changes rolled back there is nothing to
    // announce.
    store.attempt(() => {
      store.upsert('orders', { id: 'E' });
      return false;
    });
    expect(seen).toHaveLength(2);
  });

  it.each([
    ['one by one', true],
    ['as a text, like phones', false],
  ])('writes thousands of nested records: %s', async (_way, oneByOne) => {
    const file = await openFile(`nested-${oneByOne}`);
    // Without runEach the store has to take its other way of writing, which must give the same
    // results.
    const store = openStore(oneByOne ? file : { ...file, runEach: undefined }, schema, 1);
    const names = ['', 'Café 😀', 'é'.repeat(5000), 'x'.repeat(40), 'O\'Neil "tea"'];
    store.upsert(
      'lines',
      names.map((name, id) => ({ id: id - 9, name, quantity: id / 3 })),
    );
    expect(store.from('lines').pick('id', 'name', 'quantity')).toEqual(
      names.map((name, id) => ({ id: id - 9, name, quantity: id / 3 })),
    );
    // Stored ids run from -9 to -5, so the clash on 0 is among the new records themselves.
    const taken = names.map((name) => ({ id: 0, name }));
    expect(() => store.insert('lines', taken)).toThrow(/UNIQUE/);
    store.upsert(
      'orders',
      Array.from({ length: 12000 }, (_, index) => ({
        id: `O${index}`,
        lines: [{ id: index, name: `N${index}` }],
      })),
    );
    expect(store.get('orders', 'O11999')?.lines[0]?.name).toBe('N11999');
    // Matches N1199 and N11990 to N11999: 1 + 10 = 11.
    expect(store.from('lines').where(contains('name', 'n1199')).count()).toBe(11);
  });

  it('throws when the disk is full and keeps the stored data', async () => {
    const store = await fresh();
    store.upsert('orders', { id: 'A' });
    // SQLite does not set this limit below the current size, so the file just cannot grow.
    store.database.exec('PRAGMA max_page_count = 1');
    expect(() => store.upsert('orders', { id: 'B', tags: ['long'.repeat(50_000)] })).toThrow(/full/);
    expect(store.from('orders').pick('id')).toEqual([{ id: 'A' }]);
  });

  it('saves the parts of a long write together, but other writes immediately', async () => {
    const file = 'parts';
    let store = await open(file, schema);
    const ids = () =>
      store
        .from('orders')
        .pick('id')
        .map(({ id }) => id);
    // Closes without saving, so that only what had reached the file is seen again.
    const reopen = async () => {
      store.close();
      store = await open(file, schema);
    };
    const parts = store.inParts();
    parts.write(() => store.upsert('orders', { id: 'A' }));
    expect(() =>
      parts.write(() => {
        store.upsert('orders', { id: 'B' });
        throw new Error('no');
      }),
    ).toThrow('no');
    expect(ids()).toEqual(['A']);
    // An ordinary write saves at once, and the pending part A with it. D comes later, takes far
    // less than the time that triggers a save, and is lost on closing.
    store.upsert('orders', { id: 'C' });
    parts.write(() => store.upsert('orders', { id: 'D' }));
    await reopen();
    expect(ids()).toEqual(['A', 'C']);

    // Parts belong to the store that made them, so the reopened one needs its own.
    const others = store.inParts();
    others.write(() => store.upsert('orders', { id: 'E' }));
    others.save();
    await reopen();
    expect(ids()).toEqual(['A', 'C', 'E']);
  });

  it('migrates an older file completely or not at all', async () => {
    const old = { orders: table('id', { id: text, total: real.maybe, gone: text.maybe }) };
    const first = await open('old', old);
    first.upsert('orders', { id: 'A', total: 7, gone: 'x' });
    first.close();
    const file = await openFile('old');
    // The failed migration must leave the file as it was: the second attempt still has to find the
    // old rows and the dropped column.
    expect(() =>
      openStore(file, schema, 3, () => {
        throw new Error('broken step');
      }),
    ).toThrow('broken step');
    const store = openStore(file, schema, 3, (before, now) => {
      expect(before.has('lines')).toBe(false);
      expect(before.rows('orders')).toEqual([{ id: 'A', total: 7, gone: 'x' }]);
      // The step fills only the tags; the total is carried over and the new date takes its
      // default.
      now.from('orders').update({ tags: ['kept'] });
    });
    expect(store.get('orders', 'A')).toMatchObject({ total: 7, tags: ['kept'], made: MADE });
  });

  it('adds missing columns and rebuilds a changed key without a new version', async () => {
    const bag = { code: text, count: integer };
    const first = await open('bag', { bag: table('code', bag), later: table('code', bag) });
    first.upsert('bag', [
      { code: 'TEA', count: 1 },
      { code: 'RICE', count: 2 },
    ]);
    first.upsert('later', { code: 'kept', count: 1 });
    first.close();
    // The key moves from code to own under the same version number, so TEA may now occur twice.
    // The table later is left out of the new schema.
    const changed = { bag: table('own', { ...bag, own: text, note: text.or('none') }, { index: ['count'] }) };
    const store = await open('bag', changed);
    store.upsert('bag', { own: '7:TEA', code: 'TEA', count: 3 });
    store.upsert('bag', { own: '7:TEA', count: 4 });
    expect(store.from('bag').pick('code', 'count', 'note')).toEqual([
      { code: 'TEA', count: 1, note: 'none' },
      { code: 'RICE', count: 2, note: 'none' },
      { code: 'TEA', count: 4, note: 'none' },
    ]);
    // A table that the schema no longer names keeps its rows; it takes plain SQL to read them,
    // since the store refuses unknown tables.
    expect(store.database.rows('SELECT count FROM later')).toEqual([[1]]);
  });
});
