/*
 * Supplies colour strings for the screens: named hex and rgb values, a lookup from document type
 * to colour, and a small group for titles, texts and errors. The lookup takes its values from the
 * named colours above it, so changing one of those also recolours its document type.
 */
import { CASH, CONSIGNMENT, CREDIT, DORDER, INVOICE, QUOTATION, SALES } from './values';

export const COLOR_BLUE = '#147efb';
export const COLOR_RED = 'rgb(255,85,45)';
export const COLOR_GREEN = '#3CB371';
export const COLOR_POWERBLUE = '#00bcd4';
export const COLOR_CL_BC = '#4dabf5';
export const COLOR_WARNING = '#ffae42';
export const COLOR_SEMI_DARK = '#303030';
export const COLOR_BORDER = '#a5b1b8';
export const COLOR_SMOKE_WHITE = '#f4f5f7';
export const COLOR_OFF_WHITE = '#e8ebef';
export const COLOR_ANDROID_WHITE = '#EEEEEE';
export const COLOR_IOS_BG = '#E5E5EA';

export const COLOR_QUOT = '#3F51B5';
export const COLOR_INV = '#F57F17';
export const COLOR_CS = '#00695C';
export const COLOR_CR = '#827717';
export const COLOR_CON = '#546E7A';

/**
 * A type with no entry here gives undefined at run time, although the index signature promises a
 * string.
 */
export const documentColours: { readonly [documentType: string]: string } = {
  [SALES]: COLOR_BLUE,
  [QUOTATION]: COLOR_QUOT,
  [CASH]: COLOR_CS,
  [INVOICE]: COLOR_INV,
  [DORDER]: COLOR_GREEN,
  [CREDIT]: COLOR_CR,
  [CONSIGNMENT]: COLOR_CON,
};

export const color_family = {
  title: 'rgba(143,144,171,1)',
  subtitle: 'rgba(96,96,96,1)',
  error: 'rgba(234,50,35,1)',
  text: 'rgba(110,110,110,1)',
} as const;
