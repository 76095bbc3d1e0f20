import type { Draft } from '@/storage/schema/tables';
import type { OrderCartObj, OrderItemObj } from '../records';

/** Children and attributes of a line in the cart or a saved document. */

type Line = OrderCartObj | OrderItemObj;

const remarkOf = (child: NonNullable<Line['children']>[number]): string | null =>
  'child_salesperson_remark' in child ? child.child_salesperson_remark : child.child_remark;

const childRow =
  (lineId: number) =>
  (child: NonNullable<Line['children']>[number]): Draft<'order_cart_child'> => ({
    ...child,
    child_cart_id: lineId,
    child_remark: remarkOf(child) ?? '',
    child_qty: child.child_qty || 1,
  });

/**
 * Includes the line's id, because two lines can have the same attribute. Stored attributes already contain an
 * id.
 */
const attributeRow =
  (lineId: number) =>
  (attribute: Draft<'cart_item_attributes'>): Draft<'cart_item_attributes'> => ({
    ...attribute,
    product_attribute_id: `${attribute.product_attribute_id?.split('-')[0]}-${lineId}`,
  });

/** The rows for the children and attributes given with a line. Returned goods have no children. */
export const partsOf = (
  { children, attributes, is_return }: Line,
  lineId: number,
): Pick<Draft<'order_cart_table'>, 'children' | 'attributes'> => ({
  children: is_return ? [] : children?.map(childRow(lineId)),
  attributes: attributes?.map(attributeRow(lineId)),
});
