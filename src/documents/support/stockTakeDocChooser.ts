import {
  CASH,
  CONSIGNMENT,
  CREDIT,
  INVOICE,
  type NO,
  NOT_EXIST,
  SALES,
  YES,
} from '@/foundation/constants/flags';
import { chooseOption } from '@/foundation/helper/alerts';
import { type FlagName, flags, isOn } from '@/foundation/state/flags';
import type { Texts } from '@/foundation/texts/UiTexts';

/** Turns a stock take into a document of a type that the user chooses. */

const CHOICES: readonly { readonly flag: FlagName; readonly text: keyof Texts; readonly type: string }[] = [
  { flag: 'app_salesorder', text: 'so', type: SALES },
  { flag: 'app_invoice', text: 'inv', type: INVOICE },
  { flag: 'app_credit_note', text: 'credit', type: CREDIT },
  { flag: 'app_consignment', text: 'consignment', type: CONSIGNMENT },
  { flag: 'app_cash_sales', text: 'cash_sales', type: CASH },
];

export interface DocumentStore<StockTake> {
  readonly convertStockTakeToDocument: (
    stockTake: StockTake,
    documentType: string,
  ) => Promise<typeof YES | typeof NO>;
  readonly updateDocumentId: (salespersonId: number, documentType: string) => unknown;
}

/** What the conversion answers; "-1" when the user cancels. */
export const stockTakeDocChooser = async <StockTake extends { readonly salesperson_id?: number | null }>(
  stockTake: StockTake,
  texts: Texts,
  { convertStockTakeToDocument, updateDocumentId }: DocumentStore<StockTake>,
): Promise<typeof YES | typeof NO | typeof NOT_EXIST> => {
  const options = CHOICES.filter(({ flag }) => isOn(flags[flag])).map(({ text, type }) => ({
    text: texts[text],
    type,
  }));
  const choice = await chooseOption(texts.choose_doc, options, texts.cancel_caps);
  if (!choice) return NOT_EXIST;
  const answer = await convertStockTakeToDocument(stockTake, choice.type);
  // The number belongs to the document that was made; it must not be given out again.
  if (answer === YES) await updateDocumentId(stockTake.salesperson_id ?? 0, choice.type);
  return answer;
};
