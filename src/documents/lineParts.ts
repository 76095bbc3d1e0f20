import type { Draft } from '@/storage/schema/tables';
import type { OrderCartObj, OrderChild, OrderItemObj } from './records';

/** What hangs on a line, be it of the cart or of a saved document: its children and its attributes. */

const childRow = ({ child_salesperson_remark, ...child }: OrderChild): Draft<'order_cart_child'> => ({
  ...child,
  child_remark: child_salesperson_remark ?? '',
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
  { children, attributes, is_return }: OrderCartObj | OrderItemObj,
  lineId: number,
): Pick<Draft<'order_cart_table'>, 'children' | 'attributes'> => ({
  children: is_return ? [] : children?.map(childRow),
  attributes: attributes?.map(attributeRow(lineId)),
});
