import { flags } from '@/foundation/state/flags';
import type { Row } from '@/storage/schema/tables';

type Product = Pick<
  Row<'product_table'>,
  'product_current_quantity' | 'product_available_quantity' | 'product_virtual_quantity'
> & {
  readonly customer_qty: readonly Pick<Row<'customer_product'>, 'cust_code' | 'quantity' | 'active_status'>[];
};

/** Quantities that the company's rule can list. The first positive one counts. */
const FIGURES: Readonly<Record<string, keyof Omit<Product, 'customer_qty'>>> = {
  virtual: 'product_virtual_quantity',
  available: 'product_available_quantity',
};

const byRule = (product: Product, rule: readonly unknown[]): number => {
  const figures = rule.map((word) => product[FIGURES[String(word)] ?? 'product_current_quantity'] ?? 0);
  return figures.find((quantity) => quantity > 0) ?? figures.at(-1) ?? product.product_current_quantity ?? 0;
};

/**
 * The quantity reserved for this customer. Returns 0 if stock is reserved only for others, and `undefined` if
 * nothing is reserved.
 */
const reserved = ({ customer_qty }: Product, custCode: string): number | undefined => {
  const active = customer_qty.filter((share) => share.active_status === 1);
  const own = active.findLast((share) => share.cust_code === custCode);
  return own?.quantity ?? (active.length > 0 ? 0 : undefined);
};

/** The available quantity of a product for a customer, or whether it reaches the minimum. */
export function getProductActualQty(product: Product, custCode?: string): number;
export function getProductActualQty(product: Product, custCode: string, minimum: number): boolean;
export function getProductActualQty(product: Product, custCode = '0', minimum = -1): number | boolean {
  const rule = flags.app_qty_rule;
  const current = product.product_current_quantity ?? 0;
  const byFigures = Array.isArray(rule) ? byRule(product, rule) : current;
  if (minimum !== -1) return byFigures >= minimum;
  return (Array.isArray(rule) ? reserved(product, custCode) : undefined) ?? byFigures;
}
