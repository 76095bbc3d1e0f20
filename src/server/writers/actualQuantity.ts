import { flags } from '@/foundation/state/flags';
import type { Row } from '@/storage/schema/tables';

type Product = Pick<
  Row<'product_table'>,
  'product_current_quantity' | 'product_available_quantity' | 'product_virtual_quantity'
> & {
  readonly customer_qty: readonly Pick<Row<'customer_product'>, 'cust_code' | 'quantity' | 'active_status'>[];
};

/** The figures that the company tries one after the other, until one says that there is stock. */
const FIGURES: Readonly<Record<string, keyof Omit<Product, 'customer_qty'>>> = {
  virtual: 'product_virtual_quantity',
  available: 'product_available_quantity',
};

const byRule = (product: Product, rule: readonly unknown[]): number => {
  const figures = rule.map((word) => product[FIGURES[String(word)] ?? 'product_current_quantity'] ?? 0);
  return figures.find((quantity) => quantity > 0) ?? figures.at(-1) ?? product.product_current_quantity ?? 0;
};

/** What is reserved for this customer; nothing when all of it is for others, unless nothing is reserved. */
const reserved = ({ customer_qty }: Product, custCode: string): number | undefined => {
  const active = customer_qty.filter((share) => share.active_status === 1);
  const own = active.findLast((share) => share.cust_code === custCode);
  return own?.quantity ?? (active.length > 0 ? 0 : undefined);
};

/** How much of a product a customer can have; with a minimum, whether that is enough. */
export function getProductActualQty(product: Product, custCode?: string): number;
export function getProductActualQty(product: Product, custCode: string, minimum: number): boolean;
export function getProductActualQty(product: Product, custCode = '0', minimum?: number): number | boolean {
  const rule = flags.app_qty_rule;
  const current = product.product_current_quantity ?? 0;
  const byFigures = Array.isArray(rule) ? byRule(product, rule) : current;
  if (minimum !== undefined) return byFigures >= minimum;
  return (Array.isArray(rule) ? reserved(product, custCode) : undefined) ?? byFigures;
}
