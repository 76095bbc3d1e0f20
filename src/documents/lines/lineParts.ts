import type { Draft } from '@/storage/schema/tables';
import type { OrderCartObj, OrderItemObj } from '../records';

/** What hangs on a line, be it of the cart or of a saved document: its children and its attributes. */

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

/** One attribute on two lines is two rows. A line read from the store brings its own id along. */
const attributeRow =
  (lineId: number) =>
  (attribute: Draft<'cart_item_attributes'>): Draft<'cart_item_attributes'> => ({
    ...attribute,
    product_attribute_id: `${attribute.product_attribute_id?.split('-')[0]}-${lineId}`,
  });

/** The rows of the parts that a line brings. Goods that come back carry nothing. */
export const partsOf = (
  { children, attributes, is_return }: Line,
  lineId: number,
): Pick<Draft<'order_cart_table'>, 'children' | 'attributes'> => ({
  children: is_return ? [] : children?.map(childRow(lineId)),
  attributes: attributes?.map(attributeRow(lineId)),
});
