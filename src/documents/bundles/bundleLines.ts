import { API_DiscountPercentType, EMPTY, NOT_DELETED } from '@/foundation/constants/values';
import type { Row } from '@/storage/schema/tables';
import type { UntaxedLine } from '../records';

/** The items picked in the bundles of an order. */

type Bundles = Pick<Row<'order_table'>, 'event_items'>;

/** In display order; `place` starts at 0 in each bundle. */
export const bundleItems = ({ event_items }: Bundles) =>
  event_items.flatMap(({ dtl: [segment], salesperson_remark }) =>
    (segment?.subdtl ?? []).map((item, place) => ({ item, place, salesperson_remark })),
  );

/**
 * Converts bundle items to plain lines for printing, display and copying. Bundle prices are final and
 * untaxed; free items cost nothing.
 */
export const bundleLines = (
  order: Bundles & Pick<Row<'order_table'>, 'order_id'>,
): (Row<'order_item_table'> & UntaxedLine)[] =>
  bundleItems(order).map(({ item, salesperson_remark }, at) => {
    const isFree = item.s_is_foc === 1;
    return {
      order_id: order.order_id,
      order_item_id: Number(item.random_id),
      random: String(at + 1),
      product_code: item.s_pr_code,
      product_name: item.s_desc,
      product_remark: EMPTY,
      product_desc: EMPTY,
      salesperson_remark,
      quantity: item.quantity ?? 0,
      unit_price: isFree ? 0 : item.unit_price,
      unit_uom: item.unit_uom ?? EMPTY,
      discount_method: API_DiscountPercentType,
      discount_1: 0,
      discount_2: 0,
      discount_3: 0,
      sub_total: isFree ? 0 : (item.sub_total ?? 0),
      parent: EMPTY,
      isPackage: false,
      children: [],
      hasFoc: false,
      log: [],
      is_dob: false,
      is_exchange: false,
      is_return: false,
      return_item: null,
      status: NOT_DELETED,
      project_no: null,
      batch_no: null,
      serial_no: null,
      warehouse_code: null,
      mix_discount: null,
      attributes: [],
      unit_length: null,
      isUntaxed: true,
    };
  });
