/*
 * Maps document type codes to the name, colour and icon of a tile. The name table holds text keys,
 * not texts, so `tileOf` needs the texts of the current language to build a tile.
 */
import { STOCK_TAKE } from '@/fieldwork/roleRules';
import { visitText } from '@/fieldwork/visitTexts';
import { COLOR_BLUE, documentColours } from '@/foundation/constants/colours';
import { CASH, CREDIT, DORDER, INVOICE, QUOTATION, SALES } from '@/foundation/constants/values';
import type { IconName } from '@/foundation/iconNames';
import type { TextKey, Texts } from '@/foundation/texts/UiTexts';

/** Document types that can be created during a visit, in display order. */

/** The same names as in the menu. */
export const typename: Readonly<Record<string, TextKey>> = {
  [SALES]: 'so',
  [QUOTATION]: 'quotation',
  [CASH]: 'cash_sales',
  [INVOICE]: 'inv',
  [DORDER]: 'do',
  [CREDIT]: 'credit',
};

export const typecolor: Readonly<Record<string, string>> = documentColours;

const ICONS: Readonly<Record<string, IconName>> = {
  [SALES]: 'description',
  [QUOTATION]: 'contact-page',
  [CASH]: 'attach-money',
  [INVOICE]: 'file-copy',
  [DORDER]: 'delivery-dining',
  [CREDIT]: 'sticky-note-2',
  [STOCK_TAKE]: 'inventory-2',
};

/**
 * Types without an entry still get a tile. `STOCK_TAKE` has no text key, so its name is the
 * 'counting' text, which is not put in upper case here. A missing colour becomes blue and a
 * missing icon 'description'.
 */
export const tileOf = (type: string, texts: Texts) => {
  const name = typename[type];
  return {
    type,
    name: name ? texts[name].toUpperCase() : visitText('counting'),
    colour: typecolor[type] ?? COLOR_BLUE,
    icon: ICONS[type] ?? 'description',
  };
};
