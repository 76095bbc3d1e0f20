import { getDisplayDate } from '@/foundation/helper/dateTexts';
import { mask } from '@/foundation/helper/moneyTexts';
import { readNumber } from '@/foundation/helper/numbers';
import type { Texts } from '@/foundation/texts/UiTexts';
import type { StockTakeOfItem } from '@/server/pages/visits';
import { countText } from './countTexts';

/** What an earlier stock take noted beside the quantities: only what it has a value for. */
export const notesOf = (row: StockTakeOfItem, texts: Texts): readonly string[] => {
  const isYes = (value: unknown): boolean => readNumber(value) > 0;
  const expiry = row.expiry_date && !row.expiry_date.startsWith('1970') ? row.expiry_date : '';
  const notes: readonly (readonly [string, string | false | null | undefined])[] = [
    [texts.exp_date, expiry && getDisplayDate(expiry, true)],
    [countText('shelf_label'), row.shelf_location],
    [texts.suggest_return, isYes(row.suggest_return) && texts.yes],
    [texts.suggest_transfer, isYes(row.suggest_transfer) && texts.yes],
    [countText('free'), readNumber(row.foc_qty) ? String(row.foc_qty) : ''],
    [texts.markdown_price, isYes(row.req_markdown) && mask(row.markdown_price)],
  ];
  return [
    ...notes.flatMap(([label, value]) => (value ? `${label}: ${value}` : [])),
    ...(row.sp_remark ? [row.sp_remark] : []),
  ];
};
