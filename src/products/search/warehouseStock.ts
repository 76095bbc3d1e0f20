import { MAX_POS } from '@/foundation/constants/values';
import { decimalIfExists } from '@/foundation/helper/moneyTexts';
import { type Amount, readNumber } from '@/foundation/helper/numbers';
import { flags, isOn } from '@/foundation/state/flags';
import type { Product, Row } from '@/storage/schema/tables';

export type WarehouseStock = Row<'warehouse_stock'>;

/** Returns the product's stock in the warehouses that the user has selected. */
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

/** Companies can hide figures and show only whether there is enough stock: "A" or "N". */
const mirrored = (quantity: number): string => {
  const rule = Number(flags.app_mirror_quantity_rule ?? MAX_POS);
  return quantity > (rule === MAX_POS ? 0 : rule) ? 'A' : 'N';
};

export const getQuantity = (value: Amount): string => {
  const quantity = readNumber(value);
  if (isOn(flags.app_mirror_quantity)) return mirrored(quantity);
  return Number.isNaN(quantity) ? '-' : decimalIfExists(quantity);
};

/** The same for the product's total stock, which is shown in whole units. */
export const wholeQuantity = (value: Amount): string =>
  isOn(flags.app_mirror_quantity) ? getQuantity(value) : String(Math.trunc(readNumber(value)) || 0);
