/*
 * Reads the packages or groups that can be chosen and brings both into the same shape, so the list
 * need not know which kind it shows. Missing codes and names become empty strings.
 */
import { gt } from '@/storage/engine/conditions';
import { activeGroups } from '@/storage/readers/catalogue';
import { activePackages, getPkgArr } from '@/storage/readers/packages';
import type { CompanyStore } from '@/storage/schema/tables';

/** An available package or group with the texts of its members. */
export interface Choice {
  readonly code: string;
  readonly name: string;
  readonly members: readonly string[];
}

const memberText = (code: string | null, name: string | null): string => `${code ?? ''}  ${name ?? ''}`;

/**
 * Details with a status other than 1 are left out of the member texts, but their package stays in
 * the list.
 */
const packageChoices = (db: CompanyStore): readonly Choice[] =>
  getPkgArr(activePackages(db), db).map(({ pkg_code, pkg_name, pkg_dtl }) => ({
    code: pkg_code ?? '',
    name: pkg_name ?? '',
    members: pkg_dtl
      .filter((detail) => detail.dtl_status === 1)
      .map(({ dtl_code, dtl_name }) => memberText(dtl_code, dtl_name)),
  }));

const groupChoices = (db: CompanyStore): readonly Choice[] => {
  const products = db
    .from('product_table')
    .where({ product_status: 1 })
    .where(gt('product_group_id', 0))
    .pick('product_group_id', 'product_code', 'product_name');
  // Collects the texts by group in one pass, which avoids a query per group. Products A1 and B2 of
  // group 3 end up as two texts under key 3.
  const members = new Map<number | null, string[]>();
  for (const { product_group_id, product_code, product_name } of products) {
    const text = memberText(product_code, product_name);
    const others = members.get(product_group_id);
    if (others) others.push(text);
    else members.set(product_group_id, [text]);
  }
  // A group without active products is still listed, with no members.
  return activeGroups(db).map(({ grp_id, grp_code, grp_name }) => ({
    code: grp_code ?? '',
    name: grp_name ?? '',
    members: members.get(grp_id) ?? [],
  }));
};

export const choicesOf = (db: CompanyStore, isPackage: boolean): readonly Choice[] =>
  isPackage ? packageChoices(db) : groupChoices(db);
