/*
 * Keeps the quantities of a product's variants and the line's own quantity in step. Variants are
 * matched by the part of their id before the dash, so a stored variant and the offered one count
 * as the same. Each change rebuilds the list and passes it on with its total through withPieces,
 * and lines are merged by adding the quantities of equal variants.
 */
import { naturalSort } from '@/foundation/helper/naturalSort';
import { sumQuantities } from '@/foundation/helper/numbers';
import type { Texts } from '@/foundation/texts/UiTexts';
import type { Product } from '@/storage/schema/tables';
import { withPieces } from './entryState';
import type { ChosenAttribute, LineContext, LineEntry, ProductAttribute, Step } from './lineEntry';

/** Quantities of a product's variants, such as sizes, on a line. */

export const offeredVariants = (product: Pick<Product, 'attributes'> | undefined): ProductAttribute[] =>
  (product?.attributes ?? [])
    .filter((variant) => variant.active_status === 1)
    .sort((one, other) => naturalSort(one.sequence_no, other.sequence_no));

type Attribute = Pick<ProductAttribute | ChosenAttribute, 'product_attribute_id'>;

/** Stored variants append the line's id after a dash. */
const baseId = ({ product_attribute_id }: Attribute): string =>
  String(product_attribute_id).split('-')[0] ?? '';

/**
 * Ids "12-7" and "12" both have the base "12" and match. A variant that wasn't chosen gives 0,
 * which lets mergedVariants add without a check.
 */
export const chosenQuantity = (chosen: readonly ChosenAttribute[], attribute: Attribute): number =>
  chosen.find((other) => baseId(other) === baseId(attribute))?.attribute_quantity ?? 0;

/**
 * A missing quantity counts as 0, and an empty list gives the total that lacksVariant tests for.
 */
export const totalQuantity = (chosen: readonly ChosenAttribute[]): number =>
  sumQuantities(chosen.map(({ attribute_quantity }) => attribute_quantity ?? 0));

/** A product with variants needs at least one. Existing lines without variants remain valid. */
export const lacksVariant = (
  { attributes, quantityVal }: Pick<LineEntry, 'attributes' | 'quantityVal'>,
  { variants, lineId }: LineContext,
): boolean =>
  variants.length > 0 &&
  totalQuantity(attributes) === 0 &&
  (lineId === undefined || Number(quantityVal) === 0);

/** The line's quantity is the total of its variants; 0 removes a variant. */
export const changedVariant =
  (attribute: ProductAttribute, attribute_quantity: number): Step =>
  (entry, context) => {
    const { product_code, attribute_name, attribute_value } = attribute;
    // Taking the old entry out first keeps each variant on the line once.
    const others = entry.attributes.filter((other) => baseId(other) !== baseId(attribute));
    const product_attribute_id = baseId(attribute);
    const changed = {
      product_attribute_id,
      product_code,
      attribute_name,
      attribute_value,
      attribute_quantity,
    };
    // With M 2 and L 1 on the line, setting M to 3 gives L 1, M 3 and the quantity "4"; setting M
    // to 0 leaves L 1 and "1".
    const attributes = attribute_quantity > 0 ? [...others, changed] : others;
    return withPieces({ attributes, quantityVal: String(totalQuantity(attributes)) })(entry, context);
  };

/** Merges the variants of two lines. */
export const mergedVariants = (
  chosen: readonly ChosenAttribute[],
  others: readonly ChosenAttribute[],
): ChosenAttribute[] => [
  ...others.filter((other) => !chosen.some((attribute) => baseId(attribute) === baseId(other))),
  ...chosen.map((attribute) => ({
    ...attribute,
    attribute_quantity: (attribute.attribute_quantity ?? 0) + chosenQuantity(others, attribute),
  })),
];

/**
 * For example "Size: M x 2, Size: L x 1". With nothing chosen the joined text is empty, so the
 * prompt to choose a variant takes its place.
 */
export const getAttributeLabel = ({ attributes }: Pick<LineEntry, 'attributes'>, texts: Texts): string =>
  attributes
    .filter(({ attribute_quantity }) => (attribute_quantity ?? 0) > 0)
    .map(({ attribute_value, attribute_quantity }) => `Size: ${attribute_value} x ${attribute_quantity}`)
    .join(', ') || texts.choose_variant;
