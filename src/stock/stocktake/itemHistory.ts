/*
 * Turns a row of an earlier stock take into short labelled texts for display, leaving out what
 * wasn't filled in.
 */
import { shownDate } from '@/foundation/helper/dateTexts';
import { withoutSign } from '@/foundation/helper/moneyTexts';
import type { Texts } from '@/foundation/texts/UiTexts';
import type { StockTakeOfItem } from '@/server/pages/visits';
import { countText } from './countTexts';

/** The notes of an earlier stock take, without empty ones. */
export const notesOf = (row: StockTakeOfItem, texts: Texts): readonly string[] => {
  // A year of 1970 stands for no expiry date.
  const expiry = row.expiry_date.startsWith('1970') ? '' : row.expiry_date;
  // An empty or false value drops its note: 0 free items give none, and a markdown price needs its
  // request flag.
  const notes: readonly (readonly [string, string | false])[] = [
    [texts.exp_date, expiry && shownDate(expiry, true)],
    [countText('shelf_label'), row.shelf_location],
    [texts.suggest_return, row.suggest_return > 0 && texts.yes],
    [texts.suggest_transfer, row.suggest_transfer > 0 && texts.yes],
    [countText('free'), row.foc_qty ? String(row.foc_qty) : ''],
    [texts.markdown_price, row.req_markdown > 0 && withoutSign(row.markdown_price)],
  ];
  // The remark comes last and has no label.
  return [
    ...notes.flatMap(([label, value]) => (value ? `${label}: ${value}` : [])),
    ...(row.sp_remark ? [row.sp_remark] : []),
  ];
};
