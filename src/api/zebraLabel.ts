import { ZebraPrinterTemplate, ZebraPrinterTemplateItem } from '@/foundation/constants/labels';

/** Fills the label of a document for Zebra printers. */

interface LabelLine {
  readonly item: string;
  readonly price: string;
  readonly total: string;
}

const FIRST_ROW = 195;
const BETWEEN_LINES = 40;
const BETWEEN_ROWS = 20;

/** In the order of the values, so that "@docdate" is replaced before "@doc". */
const filled = (template: string, values: Readonly<Record<string, string | number>>): string =>
  Object.entries(values).reduce(
    (text, [name, value]) => text.replaceAll(`@${name}`, () => String(value)),
    template,
  );

const itemRow = ({ item, price, total }: LabelLine, place: number): string => {
  const top = FIRST_ROW + place * BETWEEN_LINES;
  const below = top + BETWEEN_ROWS;
  const places = { item1: top, item2: below, item3: below };
  return filled(ZebraPrinterTemplateItem, { itemname: item, price, subtotal: total, ...places });
};

/** Takes the other values of the label by the names of their placeholders. */
export const zebraLabel = (lines: readonly LabelLine[], values: Readonly<Record<string, string>>): string => {
  const end = FIRST_ROW + lines.length * BETWEEN_LINES;
  const rows = [1, 2, 3, 4, 5, 6].map((row) => [`ditem${row}`, end + row * BETWEEN_ROWS]);
  return filled(ZebraPrinterTemplate, {
    ...Object.fromEntries(rows),
    ...values,
    item_row: lines.map(itemRow).join(''),
  });
};
