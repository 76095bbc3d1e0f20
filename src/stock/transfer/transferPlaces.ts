import { KEY_STOCK_TRANSFER_ROUTE } from '@/foundation/constants/keys';
import { isSameCode } from '@/foundation/helper/isSameCode';
import { parseJson } from '@/foundation/helper/parseJson';
import { flags, isOn } from '@/foundation/state/flags';
import { isObject } from '@/foundation/TypeChecks';
import { unlessFull } from '@/platform/unlessFull';
import { prefText, removeKeys, store } from '@/storage/access/preferenceRows';
import { asText } from '@/storage/access/toRow';
import { chosenWarehouses, usualWarehouse, type Warehouse } from '@/storage/readers/ownWarehouses';
import type { CompanyStore } from '@/storage/schema/tables';
import { type Places, readTransferLines, type TransferLine } from './transferData';

/** The warehouses between which goods can be transferred. */

export type Side = keyof Places;

export interface Warehouses {
  readonly own: readonly Warehouse[];
  readonly others: readonly Warehouse[];
  /** The code of the user's default warehouse, or "". */
  readonly usual: string;
  /** The codes of closed ones. */
  readonly closed: readonly string[];
}

const closedCodes = (db: CompanyStore): readonly string[] => {
  const all = (['client_warehouse', 'client_warehouse_non_user'] as const).flatMap((table) =>
    db.from(table).pick('wh_code', 'wh_status'),
  );
  const open = new Set(all.filter(({ wh_status }) => wh_status === 1).map(({ wh_code }) => wh_code));
  return all.flatMap(({ wh_code }) => (wh_code && !open.has(wh_code) ? wh_code : []));
};

/**
 * The user's own warehouses are those assigned to them, or all of the company's if there are none. Closed
 * ones are left out.
 */
export const readWarehouses = (db: CompanyStore): Warehouses => ({
  own: chosenWarehouses(db),
  others: db.from('client_warehouse_non_user').where({ wh_status: 1 }).all(),
  usual: usualWarehouse(db)?.wh_code ?? '',
  closed: closedCodes(db),
});

export interface Route extends Places {
  /** Goods leave the user's warehouse. Otherwise they go to it. */
  readonly isForOthers: boolean;
}

/** The code of the company's preset source; "" if there is none. */
const givenSource = (): string => {
  const given = flags.app_stock_transfer_wh;
  return isObject(given) ? '' : asText(given);
};

/** The initial warehouses of a new transfer, from the company's settings. */
export const firstRoute = (usual: string): Route => {
  if (isOn(flags.app_stock_transfer_fromwh_lock)) return { from: usual, to: '', isForOthers: true };
  const from = givenSource();
  return { from, to: from && usual, isForOthers: false };
};

/** Whether the company decides where the goods come from. If it names no warehouse, the user must. */
export const isSourceFixed = (): boolean =>
  isOn(flags.app_stock_transfer_fromwh_lock) ||
  (isOn(flags.app_stock_transfer_wh_lock) && givenSource() !== '');

/** Without the warehouses that were closed since they were chosen. A fixed source holds even if it is closed. */
export const openRoute = (route: Route, { closed, usual }: Pick<Warehouses, 'closed' | 'usual'>): Route => {
  const unlessClosed = (code: string) => (closed.some((other) => isSameCode(other, code)) ? '' : code);
  const fixed = isSourceFixed() && firstRoute(usual).from;
  return { ...route, from: fixed || unlessClosed(route.from), to: unlessClosed(route.to) };
};

/** The warehouses chosen for the transfer that is being entered. Its goods may have left it on another screen. */
export const keptRoute = (db: CompanyStore, owner: number): Route | undefined => {
  const kept = Object(parseJson(prefText(db, owner, KEY_STOCK_TRANSFER_ROUTE)));
  const { hasGoods, ...route } = kept as Route & { readonly hasGoods?: boolean };
  const isOver = hasGoods && readTransferLines(db, { owner }).length === 0;
  return isOver || route.from === undefined ? undefined : route;
};

export const keepRoute = (
  db: CompanyStore,
  owner: number,
  route: Route | undefined,
  hasGoods: boolean,
): void =>
  unlessFull(() => {
    if (route) store(db, owner, KEY_STOCK_TRANSFER_ROUTE, JSON.stringify({ ...route, hasGoods }));
    else removeKeys(db, owner, [KEY_STOCK_TRANSFER_ROUTE]);
  });

export const choicesFor = (
  side: Side,
  { from, isForOthers }: Route,
  { own, others }: Warehouses,
): readonly Warehouse[] => {
  if (side === 'from') return isForOthers ? own : others;
  if (isForOthers) return others;
  // Some are in both lists.
  const all = new Map([...own, ...others].map((warehouse) => [warehouse.wh_code, warehouse]));
  return [...all.values()].filter(({ wh_code }) => !isSameCode(wh_code, from));
};

/** Also true while neither is selected. */
export const isOnePlace = ({ from, to }: Places): boolean => isSameCode(from, to);

/** Whether the user chooses the destination of goods whose source is fixed. Usually they go to the default warehouse. */
export const isToOpen = (route: Route, { usual }: Warehouses): boolean =>
  route.isForOthers || route.to === '' || isOnePlace(route) || !isSameCode(route.to, usual);

export type PlaceFault = 'stk_loc_same' | 'sel_stk_loc';

/** The text key of the reason why these lines can't be transferred, or `undefined`. */
export const transferFault = (
  places: Places,
  lines: readonly Pick<TransferLine, 'unit_uom'>[],
): PlaceFault | 'no_uom' | undefined => {
  if (isOnePlace(places)) return 'stk_loc_same';
  if (places.from.trim() === '' || places.to.trim() === '') return 'sel_stk_loc';
  return lines.some(({ unit_uom }) => !unit_uom) ? 'no_uom' : undefined;
};
