/** Units of measure go by names that people typed: neither letter case nor blanks around them matter. */

type Name = string | null | undefined;

export const isSameUnit = (one: Name, other: Name): boolean =>
  (one ?? '').trim().toUpperCase() === (other ?? '').trim().toUpperCase();

export const unitNamed = <Unit extends { readonly product_uom: string | null }>(
  units: readonly Unit[],
  name: Name,
): Unit | undefined => units.find((unit) => isSameUnit(unit.product_uom, name));

interface RatedUnit {
  readonly product_uom: string | null;
  readonly product_uom_rate: number;
}

/** How many of the smallest unit this one holds; one that the product doesn't have counts as one. */
export const rateOf = (units: readonly RatedUnit[], name: Name): number =>
  unitNamed(units, name)?.product_uom_rate || 1;
