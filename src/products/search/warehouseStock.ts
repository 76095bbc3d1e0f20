import { MAX_POS } from '@/foundation/constants/values';
import { decimalIfExists } from '@/foundation/helper/moneyTexts';
import { type Amount, readNumber } from '@/foundation/helper/numbers';
import { flags, isOn } from '@/foundation/state/flags';
import type { Product, Row } from '@/storage/schema/tables';

export type WarehouseStock = Row<'warehouse_stock'>;

/** The stock of a product in the warehouses that the user chose to see. */
export const getWarehouseStock = (
  { wh_stock }: Pick<Product, 'wh_stock'>,
  shown: readonly string[],
): WarehouseStock[] => {
  if (shown.length === 0) return [];
  const first = new Map<string | null, WarehouseStock>();
  for (const stock of wh_stock) if (!first.has(stock.uniqueCode)) first.set(stock.uniqueCode, stock);
  return [...first.values()].filter(
    ({ wh_code, active_status }) => wh_code !== null && shown.includes(wh_code) && active_status !== 0,
  );
};

/** A company may tell its staff only whether there is enough of something: "A" or "N". */
const mirrored = (quantity: number): string => {
  const rule = Number(flags.app_mirror_quantity_rule ?? MAX_POS);
  return quantity > (rule === MAX_POS ? 0 : rule) ? 'A' : 'N';
};

export const getQuantity = (value: Amount): string => {
  const quantity = readNumber(value);
  if (isOn(flags.app_mirror_quantity)) return mirrored(quantity);
  return Number.isNaN(quantity) ? '-' : decimalIfExists(quantity);
};

/** The same for a product as a whole, which is counted in whole units. */
export const wholeQuantity = (value: Amount): string =>
  isOn(flags.app_mirror_quantity) ? getQuantity(value) : String(Math.trunc(readNumber(value)) || 0);
