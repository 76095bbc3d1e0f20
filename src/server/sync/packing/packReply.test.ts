/*
 * Checks that lists packed by `packReply` fill the tables with the same rows as the ordinary
 * writers do. Every case stores its records through the writer, keeps a copy of the table, empties
 * it and then writes the packed rows of the same records for comparison. A separate test covers
 * lists with an invalid record, which have to stay plain. All of it uses the company store that is
 * opened empty before each test.
 */
import { beforeEach, expect, it } from 'vitest';
import type { ServerRecord } from '@/storage/access/toRow';
import { companyDB } from '@/storage/files/companyDB';
import { openEmptyCompany } from '@/storage/files/testCompanyFile';
import type { TableName } from '@/storage/schema/tables';
import { storeProducts, storeSpecialPrices, storeUnitPrices } from '../../writers/products';
import { isPacked, packReply } from './packReply';

const stock = (uniqueCode: string) => ({ uniqueCode, wh_code: 'W1', ready_st_qty: '2.5', active_status: 1 });
const tag = (product_price_id: number) => ({ product_price_id, product_price: '4.50', active_status: 1 });

/**
 * Each entry holds the name of the list in the reply, its table, the plain writer and the records.
 * The records mix missing ids, repeated warehouses, null, numbers as text and non-ASCII letters,
 * since both ways must treat them alike.
 */
const LISTS: readonly [string, TableName, typeof storeProducts, readonly ServerRecord[]][] = [
  [
    'productList',
    'product_table',
    storeProducts,
    [
      {
        product_id: 1,
        product_code: 'TÉ',
        product_name: '普洱茶 \u201CA\u201D with a name of more than thirty-two letters',
        warehouse_stock: [stock('B'), stock('A'), stock('B')],
        price_tags: [tag(7), { ...tag(8), active_status: 0 }],
        sst_amount: -0,
      },
      { product_code: 'NO ID', warehouse_stock: [], product_remark: null },
      { product_id: 2, product_code: 'RICE', product_name: '', warehouse_stock: [stock('A')] },
    ],
  ],
  [
    'productUOMProceList',
    'product_uom_price_table',
    storeUnitPrices,
    [
      { product_uom_price_id: '5', product_code: 'TÉ ', product_uom: 'CTN', product_std_price: '1e3' },
      { product_uom_price_id: 6 },
    ],
  ],
  [
    'productPriceList',
    'product_special_price',
    storeSpecialPrices,
    [{ ...tag(9), date_from: '2026-01-31', date_to: null, mix_discount: '5%+RM1' }],
  ],
];

/**
 * Sends the records through JSON text and bytes, as a real reply would arrive. This turns -0 into
 * 0, while the plain writer still gets -0, so the comparison covers that difference too.
 */
const pack = async (list: string, records: readonly unknown[]): Promise<ServerRecord[]> => {
  const text = JSON.stringify({ key: 1, result: { [list]: records, more: 'x' } });
  const reply = (await packReply(new TextEncoder().encode(text).buffer as ArrayBuffer)) as {
    result: Record<string, ServerRecord[]>;
  };
  expect(reply).toMatchObject({ key: 1, result: { more: 'x' } });
  return reply.result[list] ?? [];
};

/**
 * The two ways write at different moments, so `updated_at` is replaced by a fixed text before rows
 * are compared.
 */
const stored = (table: TableName) =>
  companyDB()
    .from(table)
    .all()
    .map((row) => ({ ...row, updated_at: 'now' }));

beforeEach(async () => {
  await openEmptyCompany();
});

it.each(LISTS)('writes packed records of %s like others', async (list, table, store, records) => {
  const changes: unknown[] = [];
  companyDB().onChange(table, ({ inserted, modified }) => changes.push([inserted.length, modified.length]));
  store(companyDB(), records, 0);
  const plain = stored(table);
  expect(plain).toHaveLength(records.length);

  companyDB().from(table).delete();
  const packed = (await pack(list, records)).filter(isPacked);
  // Each case has fewer than 100 records, the smallest `together`, so one packed record must stand
  // for the whole list.
  expect(packed.map(({ count }) => count)).toEqual([records.length]);
  for (const { rows } of packed) companyDB().upsertPacked(rows);
  expect(stored(table)).toEqual(plain);
  // Writing the same rows again must update the existing ones and add none.
  for (const { rows } of packed) companyDB().upsertPacked(rows);
  expect(stored(table)).toEqual(plain);
  // Read from the end, because the plain writer and the delete may have caused changes of their
  // own before.
  expect([changes.at(-2), changes.at(-1)]).toEqual([
    [records.length, 0],
    [0, records.length],
  ]);
});

it("doesn't pack records with an invalid one among them", async () => {
  const records = [{ product_code: 'TEA' }, { product_name: 'nameless' }];
  expect(await pack('productList', records)).toEqual(records);
  const many = Array.from({ length: 150 }, (_, place) => ({ product_code: `P${place}` }));
  const lists = await pack('productList', [...many, ...records]);
  // The 152 records are split into 100 and 52. The first part becomes one packed record, and the
  // second stays plain because of the nameless one, which makes 1 + 52 = 53 entries.
  expect(lists.map((record) => (isPacked(record) ? record.count : 1)).slice(0, 2)).toEqual([100, 1]);
  expect(lists).toHaveLength(53);
});
