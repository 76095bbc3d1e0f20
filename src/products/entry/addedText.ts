/*
 * Builds the message shown after goods were added. The new total is read from the document itself,
 * so the line must already be written when this is called.
 */
import { amountToPay } from '@/documents/totals';
import { shownAmount } from '@/foundation/helper/moneyTexts';
import { rulesFor } from '@/foundation/state/documentRules';
import { quantityOf } from '../pricing/calculators';
import { entryText } from './entryTexts';
import type { LineContext } from './lineEntry';
import type { PricedEntry } from './pricedEntry';

/**
 * One hidden total in either list is enough: the restrictions of product entry or those of the
 * cart for this document type.
 */
const hidesTotals = ({ document, restrictions }: LineContext): boolean =>
  [...restrictions, ...rulesFor(document.type).restrictions('cart')].some((name) =>
    ['grand_total', 'sub_total'].includes(name),
  );

/** Names the added goods and, unless totals are hidden, the document's new total. */
export const addedText = (figures: PricedEntry, context: LineContext): string => {
  const { product, document } = context;
  const goods = `${quantityOf(figures)} ${figures.defUOM} ${product.product_name ?? product.product_code}`;
  const added = entryText('added', { goods });
  if (hidesTotals(context)) return added;
  return `${added}\n${entryText('comes_to', { total: shownAmount(amountToPay(document.totals())) })}`;
};
