/*
 * Turns an event, one of its segments and the picked lines into the nested record that is stored
 * as a bundle. bundleRecord copies the event's fields and wraps a single segment, which in turn
 * wraps one item for each line. Fields are copied by name, so others, such as active_status, don't
 * reach the record.
 */
import { isFree, type PickedLine, sumOf } from '@/documents/bundles/bundleRules';
import { randomId } from '@/foundation/helper/ids';
import type { Row } from '@/storage/schema/tables';

/** Builds the stored record of a segment and its selected goods. */

/** Either an offered event or a bundle that was added earlier. */
export type Event = Row<'bundle_events'> | Row<'bundle_event_cart'>;
export type Segment = Row<'bundle_event_dtl'> | Row<'bundle_event_cart_dtl'>;

/** An existing bundle keeps its id. */
const idOf = (row: Event | Segment): string => ('random_id' in row ? row.random_id : String(randomId()));

const itemRecord = (line: PickedLine) => {
  // A free item gets a unit price of 0 but keeps its regular value in sub_total. Whoever adds up
  // items must therefore leave the free ones out, as segmentRecord does.
  const isGift = isFree(line);
  return {
    random_id: String(randomId()),
    s_code: line.product_code,
    s_pr_code: line.product_code,
    s_desc: line.product_name,
    s_quantity: line.min_qty,
    s_is_foc: isGift ? 1 : 0,
    s_is_parent: line.is_parent,
    s_parent_id: line.parent_id,
    s_condition: '[]',
    quantity: line.quantity,
    unit_price: isGift ? 0 : line.unit_price,
    unit_uom: line.unit_uom,
    disc_1: 0,
    disc_2: 0,
    disc_3: 0,
    // For free goods, the regular price.
    sub_total: line.sub_total,
  };
};

/**
 * Two teas at 5 with a free cup give a sub_total of 10, whatever the cup is worth.
 */
const segmentRecord = (segment: Segment, lines: readonly PickedLine[]) => {
  const { d_name, d_desc, d_remark, d_condition, d_extra_condition, d_image, d_created_at } = segment;
  const { d_price, d_discount, d_ind_price, d_min_item, d_max_foc_item } = segment;
  const { d_sameitem_foc, d_lowest_foc } = segment;
  return {
    ...{ d_name, d_desc, d_remark, d_condition, d_extra_condition, d_image, d_created_at },
    ...{ d_price, d_discount, d_ind_price, d_min_item, d_max_foc_item, d_sameitem_foc, d_lowest_foc },
    random_id: idOf(segment),
    subdtl: lines.map(itemRecord),
    sub_total: sumOf(lines.filter((line) => !isFree(line))),
  };
};

interface SegmentEntry {
  readonly lines: readonly PickedLine[];
  readonly cust_code: string;
  readonly remark: string;
}

/**
 * Ids of the event and segment survive editing, while items get new ones each time. The remark is
 * stored in capitals, so "cold" becomes "COLD".
 */
export const bundleRecord = (event: Event, segment: Segment, { lines, cust_code, remark }: SegmentEntry) => {
  const { e_code, e_name, e_desc, e_date_from, e_date_to, e_image, created_at } = event;
  return {
    ...{ e_code, e_name, e_desc, e_date_from, e_date_to, e_image, created_at },
    random_id: idOf(event),
    cust_code,
    salesperson_remark: remark.toUpperCase(),
    dtl: [segmentRecord(segment, lines)],
  };
};
