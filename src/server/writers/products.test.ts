/*
 * Runs the product writers against an empty company database that is opened again before each
 * test. The tests send records as the server would, with numbers as text, missing fields and
 * invalid entries, and then read the tables back. They pin down two ways of handling a bad record:
 * downloaded lists skip it, while products found online are refused as a whole. They also fix
 * which values of a stored product survive a later record.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { insertProductSpecialPrice } from '@/api/productRecords';
import { v3db_insertProducts } from '@/storage/access/writesOfProducts';
import { companyDB } from '@/storage/files/companyDB';
import { openEmptyCompany } from '@/storage/files/testCompanyFile';
import { storeGroups, storePackages } from './catalogue';
import { insertNetworkItems, insertProductList, insertWarehouseStock, storePictures } from './products';

const product = (product_code: string, more: object = {}) => ({
  product_id: '7',
  product_code,
  product_name: `${product_code} \u201Clarge\u201D`,
  product_status: 1,
  ...more,
});
/**
 * The trailing blank in `cust_code` and the price as text are deliberate: the tests expect 'C1'
 * and 4.5 to be stored.
 */
const tag = (product_price_id: number, more: object = {}) => ({
  product_price_id,
  product_code: 'TEA',
  cust_code: 'C1 ',
  product_price: '4.50',
  active_status: '1',
  ...more,
});
const stock = (uniqueCode: string, ready_st_qty: number) => ({
  uniqueCode,
  product_code: 'TEA',
  wh_code: 'W1',
  ready_st_qty,
  active_status: 1,
});

const stored = (code: string) => companyDB().get('product_table', code);
const prices = () =>
  companyDB()
    .from('product_special_price')
    .all()
    .map((row) => row.product_price_id);

describe('products from the server', () => {
  beforeEach(async () => {
    await openEmptyCompany();
  });

  it('skips invalid records of a page, and reports when nothing can be written', async () => {
    const page = Array.from({ length: 300 }, (_, place) => product(`P${place}`));
    // P0 to P299 and LAST make 301 rows. The blank code and the `null` are dropped without failing
    // the page.
    expect(await insertProductList([...page, product(' '), null, product('LAST')])).toBe('1');
    expect(companyDB().from('product_table').count()).toBe(301);
    expect(stored('P299')?.product_name).toBe('P299 "large"');

    const pages = Number(companyDB().database.rows('PRAGMA page_count')[0]?.[0]);
    // Holds the database at its present size, so that 300 descriptions of 2000 characters each
    // can't fit. The count afterwards must still be 301, which shows that no part of the failed
    // page stays behind.
    companyDB().database.exec(`PRAGMA max_page_count = ${pages}`);
    const long = Array.from({ length: 300 }, (_, place) =>
      product(`Q${place}`, { product_desc: 'long'.repeat(500) }),
    );
    expect(await insertProductList(long)).toBe('0');
    expect(companyDB().from('product_table').count()).toBe(301);
  });

  it('keeps an active product when an inactive one has the same code', async () => {
    // Both records have the code TEA, but `sold` has id 9 and is active, while `former` has id 7
    // and is inactive.
    const [sold, former] = [product('TEA', { product_id: 9 }), product('TEA', { product_status: 0 })];
    // The inactive record comes before and after the active one, so the result can't depend on the
    // order within the list.
    await insertProductList([former, sold, former]);
    // Now the active product is only in the database, not in the list, and must still win, for
    // downloaded and for online products.
    await insertProductList([former]);
    await insertNetworkItems([former]);
    expect(stored('TEA')).toMatchObject({ product_id: 9, product_status: 1 });
    // With the same id 9 the inactive record is about the stored product itself, so this time the
    // deactivation is applied.
    await insertProductList([{ ...sold, product_status: '0' }]);
    expect(stored('TEA')?.product_status).toBe(0);
  });

  it('applies deactivations and keeps values that only the device has', async () => {
    await insertProductList([
      product('TEA', { warehouse_stock: [stock('A', 5)], price_tags: [tag(1), tag(2)], product_price: '5' }),
    ]);
    // Stands for a quantity that the device has noted itself. The server's stock records don't
    // contain `mine_qty`.
    companyDB().from('warehouse_stock').update({ mine_qty: 3 });
    const [first] = stored('TEA')?.price_tags ?? [];
    expect(first).toMatchObject({ product_price_id: 1, cust_code: 'C1', product_price: 4.5 });
    // The record has no `price_adjustable`, which is stored as 1; the empty text sent further down
    // is stored as 0.
    expect(stored('TEA')).toMatchObject({ search_price: 5, price_adjustable: 1 });

    await insertProductList([
      product('TEA', {
        product_status: '0',
        price_adjustable: '',
        warehouse_stock: [stock('A', 9), stock('B', 1)],
        price_tags: [tag(1, { active_status: 0 })],
      }),
    ]);
    // Stock C reaches its own table, but the product's `wh_stock` is expected to hold just A and
    // B, the records that came with the product.
    await insertWarehouseStock([stock('C', 1)]);
    // Tag 1 is now inactive and tag 2 wasn't sent again, so the product has no price tags left.
    expect(stored('TEA')).toMatchObject({ product_status: 0, price_adjustable: 0, price_tags: [] });
    // A takes the new quantity 9 and keeps its 3, while B is new and starts at 0.
    expect(stored('TEA')?.wh_stock).toMatchObject([
      { uniqueCode: 'A', ready_st_qty: 9, mine_qty: 3 },
      { uniqueCode: 'B', mine_qty: 0 },
    ]);
  });

  it('replaces the special prices of an online product, all or none', async () => {
    await insertProductSpecialPrice([tag(1), tag(2), tag(3, { product_code: 'RICE' })]);
    await insertProductList([product('TEA', { customer_products: [{ uniqueCode: 'R', vip_qty: 2 }] })]);
    const online = [
      product('TEA', { search_price: 6, price_tags: [tag(4, { active_status: 0 }), tag(5)] }),
      product('OLD', { product_status: '0' }),
    ];
    // One product without a code is enough to refuse the whole batch, and the prices stay as they
    // were.
    expect(await insertNetworkItems([...online, product('')])).toBeNull();
    expect(prices()).toEqual([1, 2, 3]);

    // OLD is stored too, but being inactive it isn't returned.
    expect(await insertNetworkItems(online)).toEqual([online[0]]);
    // Prices 1 and 2 belonged to TEA and gave way to 4 and 5. Price 3 belongs to RICE, which
    // wasn't in the batch.
    expect(prices()).toEqual([3, 4, 5]);
    // The tag names neither a quantity nor a starting date, so these are the defaults.
    expect(companyDB().get('product_special_price', 5)).toMatchObject({
      quantity: 1,
      date_from: new Date('1971-12-16'),
    });
    // The customer quantity came with the earlier download and survives, because the online record
    // doesn't mention it.
    expect(stored('TEA')).toMatchObject({ search_price: 6, customer_qty: [{ quantity: 2 }] });
    // Price 4 is inactive: it is in the price table but not among the product's tags.
    expect(stored('TEA')?.price_tags.map((row) => row.product_price_id)).toEqual([5]);

    // Unlike `insertNetworkItems`, this call skips the product without a code and still stores
    // MILK. The empty `price_tags` clears the tags of TEA, but leaves the rows of the price table
    // alone.
    v3db_insertProducts([product('TEA', { price_tags: [] }), product(''), product('MILK')]);
    expect(prices()).toEqual([3, 4, 5]);
    expect(stored('TEA')?.price_tags).toEqual([]);
    expect(stored('MILK')?.product_status).toBe(1);

    // Fields that are missing in the reply keep their values.
    const known = { QR_code: '955', product_remark: 'Cool', search_def_image_web: 'tea.png' };
    v3db_insertProducts([product('TEA', { ...known, product_name: 'Tea', price_tags: [tag(5)] })]);
    const none = { product_name: null, product_desc: null, product_remark: null, price_tags: null };
    // A field sent as `null` counts as missing, so just `search_price` changes. An empty list of
    // tags would have cleared them, as above.
    v3db_insertProducts([product('TEA', { search_price: 7, ...none })]);
    expect(stored('TEA')).toMatchObject({ ...known, product_name: 'Tea', search_price: 7 });
    expect(stored('TEA')?.price_tags).toHaveLength(1);
  });

  it('shows the default picture, and reads a missing status as active and 0 as inactive', () => {
    const picture = (id: number, more: object) => ({
      product_image_id: id,
      product_id: 7,
      product_code: 'TEA',
      image_url: `${id}.png`,
      active_status: 1,
      ...more,
    });
    // Picture 1 doesn't say whether it is the default and is taken as such; picture 2 says 0. No
    // product was stored before, so the picture alone creates the row of TEA.
    storePictures(companyDB(), [picture(1, {}), picture(2, { product_default_image: 0 })], 0);
    expect(stored('TEA')?.search_def_image).toBe('1.png');

    storeGroups(
      companyDB(),
      [{ grp_id: 1 }, { grp_id: 2, grp_status: 0 }, { grp_id: 3, grp_status: '0' }],
      0,
    );
    const groups = companyDB().from('product_group_table_v2').all();
    expect(groups.map((group) => group.active_status)).toEqual([1, 0, 0]);
  });

  it('replaces the lines of a package and skips an invalid one', () => {
    const bundle = (...lines: number[]) => ({
      pkg_code: 'SET',
      pkg_id: 1,
      pkg_dtl: lines.map((dtl_id) => ({ dtl_id, dtl_code: `L${dtl_id}` })),
    });
    expect(storePackages(companyDB(), [bundle(1, 2)], 0)).toBe('1');
    expect(storePackages(companyDB(), [{ pkg_id: 9 }, bundle(2, 3)], 0)).toBe('1');
    const lines = companyDB().from('product_package_dtl').sort('dtl_id').all();
    expect(lines.map((line) => line.dtl_id)).toEqual([2, 3]);
  });
});
