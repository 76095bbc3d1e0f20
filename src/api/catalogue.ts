/*
 * Reads and searches product groups in the company database. Some functions return plain group
 * rows, others go through catalogGroups to attach the members and, on request, the pictures. Every
 * query passes withCompanyDB a fallback of the same shape as its result, such as an empty list, so
 * callers need no separate case for it.
 */
import { NO } from '@/foundation/constants/values';
import { runtime } from '@/foundation/state/flags';
import { withCompanyDB } from '@/storage/files/activeStore';
import {
  activeGroups,
  type GroupDetails,
  groupDetails,
  type PicturedGroup,
} from '@/storage/readers/catalogue';
import { type CatalogGroup, groupsHolding, SEARCHED } from '@/storage/readers/groupMembers';
import { activePictures } from '@/storage/readers/pictures';
import { type Id, wholeNumber } from '@/storage/readers/wholeNumber';
import { holdsAll } from '@/storage/readers/wordSearch';
import type { Product, Row } from '@/storage/schema/tables';
import { catalogGroups } from './catalogGroups';

/** Product groups of the catalogue. */

type Picture = Row<'product_image_table'>;

type Group = Row<'product_group_table_v2'>;

export const getCatalog = (): Promise<Group[]> => withCompanyDB(activeGroups, []);

/** Searches all groups, or only those given. In given groups, each word may match a different text. */
export const searchCatalog = (words: readonly string[], groups: readonly Group[] = []): Promise<Group[]> =>
  withCompanyDB((db) => {
    // An empty list counts as no list, so a caller whose own selection came out empty gets a
    // search of the whole table.
    if (groups.length === 0) return groupsHolding(db.from('product_group_table_v2').all(), words);
    // One test per word lets "red" match the name and "shirt(" the code of the same group. Without
    // words, every given group passes.
    const tests = words.map((word) => holdsAll([word]));
    return groups.filter((group) => tests.every((holds) => SEARCHED.some((field) => holds(group[field]))));
  }, []);

/**
 * A missing result becomes "0", which callers must check before they use the details.
 */
export const getProductGroupByCode = (grp_code: string): Promise<GroupDetails | typeof NO> =>
  withCompanyDB<GroupDetails | typeof NO>((db) => groupDetails(db, grp_code) ?? NO, NO);

const withPictures = (group: CatalogGroup, pictures: readonly Picture[]): PicturedGroup => {
  const ids = new Set(group.grp_list.map((product) => product.product_id));
  // Filtering keeps the order of the pictures, and the first one left becomes the main picture.
  const grp_images = pictures.filter((picture) => ids.has(picture.product_id));
  // An empty address falls back to the placeholder too, not just a missing picture.
  return { ...group, grp_images, grp_main_img: grp_images[0]?.image_url || runtime.noCategoryImg };
};

/** The groups that have products. */
export const getCatalogItems = (withImages = false): Promise<PicturedGroup[]> =>
  withCompanyDB<PicturedGroup[]>((db) => {
    // Takes groups of any status; what counts is whether members were found.
    const all = catalogGroups(db, db.from('product_group_table_v2').all());
    const groups = all.filter((group) => group.grp_list.length > 0);
    // Skips the picture query for callers that do not show images.
    if (!withImages) return groups;
    // One query covers the products of all groups, and withPictures then hands each group its
    // share.
    const pictures = activePictures(
      db,
      groups.flatMap((group) => group.grp_list),
    );
    return groups.map((group) => withPictures(group, pictures));
  }, []);

export const getProductGroups = getCatalogItems;

export const searchProductGroup = (words: readonly string[]): Promise<CatalogGroup[]> =>
  withCompanyDB((db) => {
    // Unlike searchCatalog with given groups, all words must be in the name or all in the code.
    const holds = holdsAll(words);
    const groups = db.from('product_group_table_v2').all();
    // Groups are narrowed down first, so members are looked up for matches only. A match without
    // members stays in the result.
    return catalogGroups(
      db,
      groups.filter((group) => holds(group.grp_name) || holds(group.grp_code)),
    );
  }, []);

/** Includes inactive products. */
export const getGroupMembersById = (groupId: Id): Promise<Product[]> =>
  withCompanyDB(
    (db) =>
      db
        .from('product_table')
        .where({ product_group_id: wholeNumber(groupId) })
        .all(),
    [],
  );

/**
 * Gives the whole row, not just the id, and needs the exact code.
 */
export const getGroupIdbyCode = (grp_code: string): Promise<Group | undefined> =>
  withCompanyDB((db) => db.from('product_group_table_v2').where({ grp_code }).first(), undefined);
