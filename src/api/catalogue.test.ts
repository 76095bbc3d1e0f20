/*
 * Runs the catalogue queries against a small company database that is filled once before the
 * tests. The data holds two groups with active products, one empty group and one inactive group,
 * plus an inactive product that must not count as a match. The tests share this data, and the last
 * one adds packages to it.
 */
import { beforeAll, describe, expect, it } from 'vitest';
import { deviceStore } from '@/platform/deviceStore';
import { withCompanyDB } from '@/storage/files/activeStore';
import { companyDB } from '@/storage/files/companyDB';
import type { CatalogFilterValue, StockRanges } from '@/storage/readers/catalogueFilter';
import { SelectData } from './SelectData';

/**
 * Stands for a limit that is not set. With all four limits at this value and no tags, the filter
 * counts as empty.
 */
const OPEN = -918726534;
const updated_at = new Date();

/**
 * Tags are stored as JSON text. The id is built from the group and the length of the code, so R10
 * gets 13 and R2 gets 12.
 */
const product = (
  product_code: string,
  product_group_id: number,
  tags: object,
  ready: number,
  available: number,
) => ({
  product_code,
  product_id: product_group_id * 10 + product_code.length,
  product_name: product_code,
  product_group_id,
  product_status: 1,
  search_free_text: JSON.stringify(tags),
  product_current_quantity: ready,
  product_available_quantity: available,
  updated_at,
});

/**
 * stock([5]) sets just the lower limit of the ready stock, and stock([], [7, 8]) sets both limits
 * of the available stock.
 */
const stock = (ready: readonly number[], available: readonly number[] = []): StockRanges => ({
  ready_stock: { ready_from: ready[0] ?? OPEN, ready_to: ready[1] ?? OPEN },
  available_stock: { avail_from: available[0] ?? OPEN, avail_to: available[1] ?? OPEN },
});

const names = (groups: readonly { grp_name: string }[]) => groups.map((group) => group.grp_name);

beforeAll(async () => {
  deviceStore.set('api', 'catalogue');
  deviceStore.set('salesperson_id', '7');
  await withCompanyDB((db) => {
    const group = (grp_id: number, grp_name: string, grp_code: string, active_status = 1) => ({
      grp_id,
      grp_name,
      grp_code,
      active_status,
      grp_image: 'group.png',
    });
    // The brackets in SHIRT(1) make sure that codes and search words are taken literally and not
    // as a pattern.
    db.upsert('product_group_table_v2', [
      group(1, 'Red', 'SHIRT(1)'),
      group(2, 'Blue', 'SOCKS'),
      group(3, 'Empty', 'NONE'),
      group(4, 'Old shirt', 'OLD', 0),
    ]);
    // A tag may be a list or a single text, and " blue" must match in spite of its space. B2 is
    // inactive, so its ready stock of 9 must not bring Blue into the results.
    db.upsert('product_table', [
      product('R10', 1, { colour: ['red', ' blue'] }, 5, 0),
      product('R2', 1, { colour: 'red', size: ['L'] }, 0, 50),
      product('B1', 2, { colour: 'blue' }, 0, 7),
      { ...product('B2', 2, { size: ['L'] }, 9, 9), product_status: 0 },
    ]);
    // The code is in lower case on purpose: the price still has to reach product R2.
    db.upsert('product_uom_price_table', {
      product_uom_price_id: 1,
      product_code: 'r2',
      product_uom: 'PCS',
      product_uom_rate: 1,
      product_std_price: 9,
      product_min_price: 1,
      product_default_price: 1,
      active_status: 1,
      updated_at,
    });
  }, undefined);
});

describe('the catalogue', () => {
  // An empty filter finds nothing, even with a search word. In the last row R2 has size L but no
  // ready stock, and R10 has 5 ready but no such size; one product has to meet both conditions.
  it.each<[string, string, CatalogFilterValue, string[]]>([
    ['an empty filter', 'red', { tags: {}, ranges: stock([]) }, []],
    ['several tags', '', { tags: { colour: ['red', 'blue'], size: ['M'] } }, ['Red']],
    ['one tag', '', { tags: { colour: ['blue'] } }, ['Red', 'Blue']],
    ['words and a tag', 'socks ', { tags: { colour: ['blue'] } }, ['Blue']],
    ['ready from 5 up', '', { ranges: stock([5]) }, ['Red']],
    ['available from 7 to 8', '', { ranges: stock([], [7, 8]) }, ['Blue']],
    ['tags and stock of different products', '', { tags: { size: ['L'] }, ranges: stock([5]) }, []],
  ])('filters by %s', async (_what, search, filter, found) => {
    expect(names(await SelectData.filterGroupsV2(await SelectData.getCatalog(), search, filter))).toEqual(
      found,
    );
  });

  it('searches words in a single text of a group, or in all texts of the given groups', async () => {
    const all = await SelectData.getCatalog();
    // "red" is in the name and "shirt" in the code, so no single text holds both words. With the
    // groups passed in, the same kind of search succeeds.
    expect(names(await SelectData.searchCatalog(['red', 'shirt']))).toEqual([]);
    expect(names(await SelectData.searchCatalog(['red', 'shirt('], all))).toEqual(['Red']);
    // "SHIRT" matches the code of Red and the name of the inactive group, which is returned with
    // an empty list.
    expect((await SelectData.searchProductGroup(['SHIRT'])).map((group) => group.grp_list.length)).toEqual([
      2, 0,
    ]);
  });

  it("returns a group's products in natural order with prices and pictures", async () => {
    // The group exists but has no products, which gives the same answer as an unknown code.
    expect(await SelectData.getProductGroupByCode('NONE')).toBe('0');
    // Natural order puts R2 before R10, where a plain text sort would do the opposite. There are
    // no product pictures, so the group's own image takes their place with product id 0.
    expect(await SelectData.getProductGroupByCode('SHIRT(1)')).toMatchObject({
      grp_list: [{ product_code: 'R2', uom_price: { product_std_price: 9 } }, { product_code: 'R10' }],
      grp_images: [{ image_url: 'group.png', product_id: 0 }],
      grp_main_img: 'group.png',
    });
  });

  it('adds product data to the members of a package and keeps their order', async () => {
    const detail = (dtl_id: number, dtl_code: string, sequence_no: number | null) => ({
      dtl_id,
      dtl_code,
      dtl_parent: 'P',
      dtl_name: 'as packed',
      sequence_no,
    });
    // Members are given out of order, and one has no sequence number.
    companyDB().upsert('product_package', [
      { pkg_id: 2, pkg_code: 'b', pkg_name: 'Lunch', pkg_status: 1 },
      {
        pkg_id: 1,
        pkg_code: 'Z',
        pkg_name: 'Set (big)',
        pkg_status: 1,
        pkg_dtl: [detail(1, 'R2', null), detail(2, 'B2', 10), detail(3, 'R10', 9)],
      },
    ]);
    const packages = await SelectData.getProductPackageOrGroup(true);
    // Neither the order of insertion nor a sort by code that ignores case would put Z first.
    expect(packages.map((entry) => entry.pkg_code)).toEqual(['Z', 'b']);
    // Sequence numbers compare as numbers, 9 before 10, and a member without one goes last. B2
    // stays in the package, but being inactive it gets no product data.
    expect(packages[0]?.pkg_dtl.map((member) => [member.dtl_code, member.product_name])).toEqual([
      ['R10', 'R10'],
      ['B2', undefined],
      ['R2', 'R2'],
    ]);
    expect(await SelectData.searchProductPackage(['set', '('])).toHaveLength(1);
  });
});
