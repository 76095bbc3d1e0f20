/** Unit names are typed by people, so case and surrounding spaces are ignored. */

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

/** Number of base units in this unit; 1 if the product doesn't have it. */
export const rateOf = (units: readonly RatedUnit[], name: Name): number =>
  unitNamed(units, name)?.product_uom_rate || 1;
