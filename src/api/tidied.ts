import type { OrderCartObj, OrderItemObj } from '@/documents/records';
import { asText, type ServerRecord, toRow } from '@/storage/access/toRow';
import type { TableName } from '@/storage/schema/tables';

/**
 * Converts records from outside code, which may hold numbers as text, null for empty values and keyed records
 * in place of lists. Missing fields stay missing.
 */
export const tidied = <Given extends object>(table: TableName, given: Given): Given => {
  const fields = Object.entries(toRow(table, given as ServerRecord));
  const known = fields.filter(([name]) => (given as ServerRecord)[name] !== undefined);
  return { ...given, ...Object.fromEntries(known) };
};

type Line = Partial<OrderCartObj | OrderItemObj>;
type Child = NonNullable<Line['children']>[number];

const tidiedChild = (child: Child): Child => {
  const row = tidied('order_cart_child', { ...child, child_parent: child.child_parent ?? '' });
  if (!('child_salesperson_remark' in row)) return row;
  const remark = asText(row.child_salesperson_remark);
  return { ...row, child_salesperson_remark: /^(null|undefined)$/.test(remark) ? '' : remark };
};

/** Includes children and attributes. */
export const tidiedLine = <Given extends Line>(
  table: 'order_cart_table' | 'order_item_table',
  line: Given,
): Given => {
  const { children, attributes } = line;
  return {
    ...tidied(table, line),
    ...(children && { children: Object.values(children).map(tidiedChild) }),
    ...(attributes && {
      attributes: Object.values(attributes).map((attribute) => tidied('cart_item_attributes', attribute)),
    }),
  };
};
