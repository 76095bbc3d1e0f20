import { COLOR_BLUE, documentColours } from '@/foundation/constants/colours';
import { CASH, CREDIT, DORDER, INVOICE, QUOTATION, SALES } from '@/foundation/constants/values';
import { STOCK_TAKE } from '../session/roleRules';
import { visitText } from '../visitTexts';

/** What can be made on a visit, as it is offered. */

export const typename: Readonly<Record<string, string>> = {
  [SALES]: 'SALES ORDER',
  [QUOTATION]: 'QUOTATION',
  [CASH]: 'CASH SALES',
  [INVOICE]: 'INVOICE',
  [DORDER]: 'DELIVERY ORDER',
  [CREDIT]: 'CREDIT NOTE',
};

export const typecolor: Readonly<Record<string, string>> = documentColours;

const ICONS: Readonly<Record<string, string>> = {
  [SALES]: 'description',
  [QUOTATION]: 'contact-page',
  [CASH]: 'attach-money',
  [INVOICE]: 'file-copy',
  [DORDER]: 'delivery-dining',
  [CREDIT]: 'sticky-note-2',
  [STOCK_TAKE]: 'inventory-2',
};

export const tileOf = (type: string) => ({
  type,
  name: typename[type] ?? visitText('counting'),
  colour: typecolor[type] ?? COLOR_BLUE,
  icon: ICONS[type] ?? 'description',
});
