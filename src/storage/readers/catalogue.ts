/*
 * Reads active catalogue groups and builds the page of a single one. groupDetails looks the group
 * up by code, takes its products from activeMembers, sorts them, and adds default prices and
 * pictures. Prices are written onto the product objects themselves, so whoever holds these objects
 * sees the change.
 */
import { baseSortOrOrderBy } from '@/foundation/helper/sort';
import { hasContent } from '@/foundation/helper/values';
import { flags, runtime } from '@/foundation/state/flags';
import { sameAsAny } from '../engine/conditions';
import type { CompanyStore, Product, Row } from '../schema/tables';
import { activeMembers, type CatalogGroup, catalogGroup } from './groupMembers';
import { activePictures } from './pictures';

type Group = Row<'product_group_table_v2'>;
type Picture = Row<'product_image_table'>;

export interface PicturedGroup extends CatalogGroup {
  readonly grp_images?: readonly Pick<Picture, 'image_url' | 'product_id'>[];
  readonly grp_main_img?: string | null | undefined;
}

export interface GroupDetails extends PicturedGroup {
  /** Each product with its default unit and price. */
  readonly grp_list: readonly (Product & { uom_price: Row<'product_uom_price_table'> | undefined })[];
}

export const activeGroups = (db: CompanyStore): Group[] =>
  db.from('product_group_table_v2').where({ active_status: 1 }).all();

const withUnitPrices = (db: CompanyStore, products: readonly Product[]): GroupDetails['grp_list'] => {
  const codes = products.map((product) => product.product_code);
  const prices = db
    .from('product_uom_price_table')
    .where({ active_status: 1, product_default_price: 1 })
    .where(sameAsAny('product_code', codes))
    .all();
  // A later Map entry replaces an earlier one, so the reversal lets the first price row win: of
  // rows with 5 and 7 for one code, 5 is kept. Codes are matched in lower case on both sides.
  const byCode = new Map(prices.reverse().map((price) => [price.product_code?.toLowerCase(), price]));
  return products.map((product) =>
    Object.assign(product, { uom_price: byCode.get(product.product_code.toLowerCase()) }),
  );
};

/**
 * A flag that isn't a string or has no content falls back to product_name.
 */
const sortField = (): string =>
  typeof flags.app_catalog_sort_type === 'string' && hasContent(flags.app_catalog_sort_type)
    ? flags.app_catalog_sort_type
    : 'product_name';

/** Data for a group's page; `undefined` if the group has no active products. */
export const groupDetails = (db: CompanyStore, grp_code: string): GroupDetails | undefined => {
  const group = db.from('product_group_table_v2').where({ grp_code, active_status: 1 }).first();
  const members = group ? activeMembers(db, [group])(group) : [];
  if (!group || members.length === 0) return undefined;
  const pictures = activePictures(db, members);
  // Without pictures, the group's own image takes their place under product id 0, so the list has
  // at least one entry and the main image can be taken from the first.
  const grp_images = pictures.length > 0 ? pictures : [{ image_url: group.grp_image, product_id: 0 }];
  const grp_list = withUnitPrices(db, baseSortOrOrderBy(members, sortField()));
  // The grp_list below must follow the spread, which brings a grp_list of its own.
  return {
    ...catalogGroup(group, members),
    grp_list,
    grp_images,
    grp_main_img: grp_images[0]?.image_url || runtime.noCategoryImg,
  };
};
