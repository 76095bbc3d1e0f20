import { KEY_ROLE_ID } from '@/foundation/constants/keys';
import { CASH, CHECK_IN, CREDIT, DORDER, INVOICE, NOT_EXIST, SALES } from '@/foundation/constants/values';
import { generalRestriction } from '@/foundation/state/documentRules';
import { isOn, listOf } from '@/foundation/state/flags';
import { prefText } from '@/storage/access/preferenceRows';
import type { CompanyStore } from '@/storage/schema/tables';

/** The documents that each role can create during a visit. */

export const STOCK_TAKE = 'stocktake';

/** The types that are supported during a visit. */
export const VALID_DOCS: readonly string[] = [INVOICE, DORDER, CREDIT, CASH, STOCK_TAKE, SALES];

interface RoleRules {
  readonly preferredDocList: readonly string[];
  /** Whether documents are offered after check-out. */
  readonly addNewDocAtEnd: boolean;
}

type Setting = Readonly<Record<string, unknown>>;

const isSetting = (value: unknown): value is Setting => typeof value === 'object' && value !== null;

/** A setting applies to all roles, or has an entry for each role. */
const ofRole = (setting: unknown, role: string): unknown => {
  const own = isSetting(setting) && !Array.isArray(setting) && setting[role];
  return isSetting(own) ? own : setting;
};

const listIn = (setting: unknown): readonly string[] =>
  listOf(isSetting(setting) && 'new' in setting ? setting.new : setting);

export const roleRulesFrom = (role: string, checkIn: unknown): RoleRules => {
  const own = ofRole(checkIn, role);
  const atEnd = isSetting(own) ? own.add_new_end : undefined;
  return {
    preferredDocList: listIn(own).filter((type) => VALID_DOCS.includes(type)),
    addNewDocAtEnd: atEnd === undefined || isOn(atEnd),
  };
};

const roleOf = (db: CompanyStore, owner: number): string => prefText(db, owner, KEY_ROLE_ID) ?? NOT_EXIST;

export const readRoleRules = (db: CompanyStore, owner: number): RoleRules =>
  roleRulesFrom(roleOf(db, owner), generalRestriction(CHECK_IN));

/** Whether the stock take requires a visit to the customer. */
export const mustVisitToCount = (db: CompanyStore, owner: number): boolean =>
  listIn(ofRole(generalRestriction(STOCK_TAKE), roleOf(db, owner))).includes(CHECK_IN);
