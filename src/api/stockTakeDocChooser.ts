import {
  CASH,
  CONSIGNMENT,
  CREDIT,
  INVOICE,
  NOT_EXIST,
  SALES,
  type YesNo,
} from '@/foundation/constants/values';
import { choose } from '@/foundation/messages';
import { type FlagName, flags, isOn } from '@/foundation/state/flags';
import type { Texts } from '@/foundation/texts/UiTexts';
import { convertStockTakeToDocument, type StockTake } from './stockTakeToDocument';

/** Converts a stock take to a document of a type that the user chooses. */

const CHOICES: readonly { readonly flag: FlagName; readonly text: keyof Texts; readonly type: string }[] = [
  { flag: 'app_salesorder', text: 'so', type: SALES },
  { flag: 'app_invoice', text: 'inv', type: INVOICE },
  { flag: 'app_credit_note', text: 'credit', type: CREDIT },
  { flag: 'app_consignment', text: 'consignment', type: CONSIGNMENT },
  { flag: 'app_cash_sales', text: 'cash_sales', type: CASH },
];

/** Returns the result of the conversion, or "-1" if the user cancels. */
export const stockTakeDocChooser = async (
  stockTake: StockTake,
  texts: Texts,
): Promise<YesNo | typeof NOT_EXIST> => {
  const options = CHOICES.filter(({ flag }) => isOn(flags[flag])).map(({ text, type }) => ({
    text: texts[text],
    type,
  }));
  const choice = await choose(texts.choose_doc, options);
  return choice ? convertStockTakeToDocument(stockTake, choice.type) : NOT_EXIST;
};
