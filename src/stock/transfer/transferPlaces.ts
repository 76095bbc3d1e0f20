import { flags, isOn } from '@/foundation/state/flags';
import { chosenWarehouses, usualWarehouse, type Warehouse } from '@/storage/readers/ownWarehouses';
import type { CompanyStore } from '@/storage/schema/tables';
import { isSameCode } from '@/widgets/picker/isSameCode';
import type { Places, TransferLine } from './transferData';

/** Between which warehouses goods may move. */

export type Side = keyof Places;

export interface Warehouses {
  readonly own: readonly Warehouse[];
  readonly others: readonly Warehouse[];
  /** Its code; "" when the person has none. */
  readonly usual: string;
}

/** One's own are those on his list, or all of the company's when he has none. Closed ones take no goods. */
export const readWarehouses = (db: CompanyStore): Warehouses => ({
  own: chosenWarehouses(db),
  others: db.from('client_warehouse_non_user').where({ wh_status: 1 }).all(),
  usual: usualWarehouse(db)?.wh_code ?? '',
});

export interface Route extends Places {
  /** Goods leave an own warehouse for somebody else's; otherwise they come to the own one. */
  readonly isForOthers: boolean;
}

/** Where a new transfer begins, as the company set it. */
export const firstRoute = (usual: string): Route => {
  if (isOn(flags.app_stock_transfer_fromwh_lock)) return { from: usual, to: '', isForOthers: true };
  const given = flags.app_stock_transfer_wh;
  return typeof given === 'string' && given !== ''
    ? { from: given, to: usual, isForOthers: false }
    : { from: '', to: '', isForOthers: false };
};

export const choicesFor = (side: Side, isForOthers: boolean, { own, others }: Warehouses) =>
  (side === 'from') === isForOthers ? own : others;

/** Two that are not chosen yet are the same, too. */
export const isOnePlace = ({ from, to }: Places): boolean => isSameCode(from, to);

export type PlaceFault = 'stk_loc_same' | 'sel_stk_loc';

/** The name of the text that says why these lines can't move; nothing when they can. */
export const whatIsWrong = (
  places: Places,
  lines: readonly Pick<TransferLine, 'unit_uom'>[],
): PlaceFault | 'no_uom' | undefined => {
  if (isOnePlace(places)) return 'stk_loc_same';
  if (places.from.trim() === '' || places.to.trim() === '') return 'sel_stk_loc';
  return lines.some(({ unit_uom }) => !unit_uom) ? 'no_uom' : undefined;
};
