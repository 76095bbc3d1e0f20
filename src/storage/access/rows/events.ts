/*
 * Converts a nested record in one call: the event reads its segments, and each segment reads its
 * rules. The inner records are converted without their parent's code, which the parent's column
 * then adds to each of them. An entry without its own code is left out, but an event without one
 * is refused.
 */
import type { Column } from './recordColumns';
import { code, date, from, json, numberOr, rowOf, rows, text, whole } from './recordColumns';

/** Converts promotional bundles of the back office to rows: events, their segments and product rules. */

const NO_LIMIT = -1;
/**
 * A missing value and 0 both become -1, while 5 stays 5.
 */
const limit = numberOr(NO_LIMIT);

/**
 * `d_code` is left out here because this converter sees only the rule; `rules` adds it from the
 * segment.
 */
const ruleRow = rowOf<'bundle_event_subdtl', 'd_code'>({
  s_code: from('sub_code', code),
  s_desc: from('sub_desc', text),
  s_pr_code: from('sub_pr_code', text),
  s_condition: from('sub_condition', text),
  s_quantity: from('sub_quantity', limit),
  s_is_foc: from('sub_is_foc', whole),
  s_is_parent: from('sub_is_parent', whole),
  s_parent_id: from('sub_parent_id', whole),
  active_status: whole,
  created_at: date,
});

const rulesOf = rows(ruleRow, 'sub_code');
/**
 * Ignores the name of its column and always reads `event_sub_dtl`, since it needs the whole
 * segment to get the code as well.
 */
const rules: Column<ReturnType<typeof rulesOf>> = (segment) =>
  rulesOf(segment, 'event_sub_dtl').map((rule) => ({ ...rule, d_code: text(segment, 'dtl_code') }));

/**
 * Lacks `e_code`, which only the surrounding event can supply.
 */
const segmentRow = rowOf<'bundle_event_dtl', 'e_code'>({
  d_code: from('dtl_code', code),
  d_name: from('dtl_name', text),
  d_desc: from('dtl_desc', text),
  d_remark: from('dtl_remark', text),
  d_condition: from('dtl_condition', text),
  d_extra_condition: from('dtl_extra_condition', json),
  d_image: from('dtl_image', text),
  d_price: from('dtl_price', limit),
  d_discount: from('dtl_discount', limit),
  // The server's "maximum" is the number of items that a segment requires.
  d_min_item: from('dtl_max_item', limit),
  d_max_foc_item: from('dtl_max_foc_item', limit),
  d_created_at: from('dtl_created_at', date),
  d_sameitem_foc: from('dtl_sameitem_foc', whole),
  d_lowest_foc: from('dtl_lowest_foc', whole),
  d_ind_price: from('dtl_individual_price', whole),
  active_status: whole,
  subdtl: rules,
});

const segmentsOf = rows(segmentRow, 'dtl_code');
/**
 * Works like `rules`, one level higher.
 */
const segments: Column<ReturnType<typeof segmentsOf>> = (event) =>
  segmentsOf(event, 'event_dtl').map((segment) => ({ ...segment, e_code: text(event, 'event_code') }));

export const eventRow = rowOf<'bundle_events'>({
  e_code: from('event_code', code),
  e_name: from('event_name', text),
  e_desc: from('event_desc', text),
  e_image: from('event_image', text),
  e_date_from: from('event_date_from', date),
  e_date_to: from('event_date_to', date),
  created_at: date,
  active_status: whole,
  dtl: segments,
});
