import { NO } from '@/foundation/constants/values';
import { baseSortOrOrderBy } from '@/foundation/helper/sort';
import { OK } from '@/foundation/helper/values';
import { flags, runtime } from '@/foundation/state/flags';
import { sameAsAny } from '../engine/conditions';
import { withCompanyDB } from '../files/activeStore';
import type { CompanyStore, Product, Row } from '../schema/tables';
import {
  activeMembers,
  type CatalogGroup,
  catalogGroup,
  catalogGroups,
  groupsHolding,
  SEARCHED,
} from './groupMembers';
import { activePictures } from './pictures';
import { type Id, wholeNumber } from './wholeNumber';
import { holdsAll } from './wordSearch';

/** The catalogue: groups of products. */

type Group = Row<'product_group_table_v2'>;
type Picture = Row<'product_image_table'>;

interface PicturedGroup extends CatalogGroup {
  readonly grp_images?: readonly Pick<Picture, 'image_url' | 'product_id'>[];
  readonly grp_main_img?: string | null | undefined;
}

export interface GroupDetails extends PicturedGroup {
  /** Each with its default unit and price. */
  readonly grp_list: readonly (Product & { uom_price: Row<'product_uom_price_table'> | undefined })[];
}

export const activeGroups = (db: CompanyStore): Group[] =>
  db.from('product_group_table_v2').where({ active_status: 1 }).all();

export const getCatalog = (): Promise<Group[]> => withCompanyDB(activeGroups, []);

/** Searches all groups, or those given; there each word may stand in another text of the group. */
export const searchCatalog = (words: readonly string[], groups: readonly Group[] = []): Promise<Group[]> =>
  withCompanyDB((db) => {
    if (groups.length === 0) return groupsHolding(db.from('product_group_table_v2').all(), words);
    const tests = words.map((word) => holdsAll([word]));
    return groups.filter((group) => tests.every((holds) => SEARCHED.some((field) => holds(group[field]))));
  }, []);

/** The default price of each product's default unit. */
const withUnitPrices = (db: CompanyStore, products: readonly Product[]): GroupDetails['grp_list'] => {
  const codes = products.map((product) => product.product_code);
  const prices = db
    .from('product_uom_price_table')
    .where({ active_status: 1, product_default_price: 1 })
    .where(sameAsAny('product_code', codes))
    .all();
  const byCode = new Map(prices.reverse().map((price) => [price.product_code?.toLowerCase(), price]));
  return products.map((product) =>
    Object.assign(product, { uom_price: byCode.get(product.product_code.toLowerCase()) }),
  );
};

const sortField = (): string =>
  typeof flags.app_catalog_sort_type === 'string' && OK(flags.app_catalog_sort_type)
    ? flags.app_catalog_sort_type
    : 'product_name';

/** A group as its page shows it; nothing when it has nothing to sell. */
export const groupDetails = (db: CompanyStore, grp_code: string): GroupDetails | undefined => {
  const group = db.from('product_group_table_v2').where({ grp_code, active_status: 1 }).first();
  const members = group ? activeMembers(db, [group])(group) : [];
  if (!group || members.length === 0) return undefined;
  const pictures = activePictures(db, members);
  const grp_images = pictures.length > 0 ? pictures : [{ image_url: group.grp_image, product_id: 0 }];
  const grp_list = withUnitPrices(db, baseSortOrOrderBy(members, sortField()));
  return {
    ...catalogGroup(group, members),
    grp_list,
    grp_images,
    grp_main_img: grp_images[0]?.image_url || runtime.noCategoryImg,
  };
};

export const getProductGroupByCode = (grp_code: string): Promise<GroupDetails | typeof NO> =>
  withCompanyDB<GroupDetails | typeof NO>((db) => groupDetails(db, grp_code) ?? NO, NO);

const withPictures = (group: CatalogGroup, pictures: readonly Picture[]): PicturedGroup => {
  const ids = new Set(group.grp_list.map((product) => product.product_id));
  const grp_images = pictures.filter((picture) => ids.has(picture.product_id));
  return { ...group, grp_images, grp_main_img: grp_images[0]?.image_url || runtime.noCategoryImg };
};

/** The groups that have something to sell. */
export const getCatalogItems = (withImages = false): Promise<PicturedGroup[]> =>
  withCompanyDB<PicturedGroup[]>((db) => {
    const all = catalogGroups(db, db.from('product_group_table_v2').all());
    const groups = all.filter((group) => group.grp_list.length > 0);
    if (!withImages) return groups;
    const pictures = activePictures(
      db,
      groups.flatMap((group) => group.grp_list),
    );
    return groups.map((group) => withPictures(group, pictures));
  }, []);

export const getProductGroups = getCatalogItems;

export const searchProductGroup = (words: readonly string[]): Promise<CatalogGroup[]> =>
  withCompanyDB((db) => {
    const holds = holdsAll(words);
    const groups = db.from('product_group_table_v2').all();
    return catalogGroups(
      db,
      groups.filter((group) => holds(group.grp_name) || holds(group.grp_code)),
    );
  }, []);

/** All products of a group, sold or not. */
export const getGroupMembersById = (groupId: Id): Promise<Product[]> =>
  withCompanyDB(
    (db) =>
      db
        .from('product_table')
        .where({ product_group_id: wholeNumber(groupId) })
        .all(),
    [],
  );

export const getGroupIdbyCode = (grp_code: string): Promise<Group | undefined> =>
  withCompanyDB((db) => db.from('product_group_table_v2').where({ grp_code }).first(), undefined);
