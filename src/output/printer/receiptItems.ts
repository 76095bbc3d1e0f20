/*
 * Turns the lines of a document into the item rows of its receipt. Each line is merged with its
 * product, given formatted amounts, discounts and labels, and filled into the back office's row
 * template or, if that is empty, into a built-in one shaped by flags. The results are joined
 * without a separator, so the template has to bring its own line breaks. Barcodes and taxed
 * amounts come from the context, which must have been built for the same document.
 */
import { remarkText } from '@/documents/lines/remark';
import type { LoadedLine } from '@/documents/records';
import { API_DiscountPercentType } from '@/foundation/constants/values';
import type { DiscountForm } from '@/foundation/discounts/discountKind';
import { discountKind, offersDiscounts } from '@/foundation/discounts/kinds';
import { convertHTMLtoTEXT } from '@/foundation/helper/html';
import { shownAmount, withoutSign } from '@/foundation/helper/moneyTexts';
import { fixed, readNumber } from '@/foundation/helper/numbers';
import { flags, isOn } from '@/foundation/state/flags';
import { officeText } from '../officeText';
import { kindOf, type PrintedDocument } from '../printedDocument';
import { fillTemplate, plainFields } from './fillTemplate';
import { plain } from './markup';
import type { ReceiptContext } from './receiptContext';
import * as blocks from './receiptTemplates';

/** The lines of a document on its receipt. */

type Texts = Readonly<Record<string, string>>;

const DISCOUNTS = ['discount_1', 'discount_2', 'discount_3'] as const;

/**
 * Keeps only discounts above zero, each under its own placeholder name. With the percentage
 * method, values of 10, 5 and 0 give "10%" and "5%" and no entry for discount_3; with another
 * method the figures are written as amounts.
 */
const figuresOf = (line: LoadedLine): Texts => {
  const isPercent = line.discount_method === API_DiscountPercentType;
  return Object.fromEntries(
    DISCOUNTS.flatMap((key) => {
      const value = readNumber(line[key]);
      return value > 0 ? [[key, plain(isPercent ? `${value}%` : withoutSign(value))]] : [];
    }),
  );
};

/**
 * Typed by DiscountForm, so a new form does not compile until it is given an entry here.
 */
const PRINTED_DISCOUNTS: Readonly<Record<DiscountForm, (line: LoadedLine) => Texts>> = {
  value: figuresOf,
  percentages: figuresOf,
  text: () => ({}),
};

/**
 * Gives "" if there is neither a remark nor a barcode, because REMARK starts with a line break and
 * would leave a blank row.
 */
const remarkOf = (line: LoadedLine, code: string): string => {
  const remark = isOn(flags.app_bt_show_remark) ? plain(remarkText(line.salesperson_remark)) : '';
  const barcode = isOn(flags.app_bt_barcode) ? plain(code) : '';
  return remark || barcode
    ? fillTemplate(blocks.REMARK, { salesperson_remark: remark, QR_code: barcode })
    : '';
};

const ownTemplate = (): string => {
  const item = isOn(flags.app_bt_show_code) ? blocks.ITEM.replaceAll(' | @product_name', '') : blocks.ITEM;
  return isOn(flags.app_bt_include_itemcode) ? item : item.replace('@product_code | ', '');
};

export const receiptItems = (printed: PrintedDocument, context: ReceiptContext): string => {
  const { products, codeOf } = context;
  const template = officeText(context.template?.pdf_content_row) || ownTemplate();
  return printed.lines
    .map((line, place) => {
      const product = products.get(line.product_code ?? '');
      // The raw discounts are taken out here, so they can't reach the template if discounts aren't
      // offered or have the text form.
      const { discount_1, discount_2, discount_3, ...fields } = plainFields(line);
      const code = codeOf(line);
      // Only the first child of a line with free goods is shown, as "+2" for a child_qty of 2.
      const [free] = line.hasFoc ? line.children : [];
      // The product's fields replace the line's fields of the same name; a line without a known
      // product keeps its own.
      const known = { ...fields, ...(product && plainFields(product)) };
      return fillTemplate(template, {
        ...known,
        ...(offersDiscounts() && PRINTED_DISCOUNTS[discountKind().form](line)),
        product_name: `${known.product_name ?? ''}${kindOf(line, printed)}`,
        // The back office stores descriptions as HTML.
        product_desc: plain(convertHTMLtoTEXT((product ?? line).product_desc ?? '').trim()),
        index: String(place + 1),
        quantity: String(line.quantity),
        unit_price: plain(shownAmount(line.unit_price, true)),
        sub_total: plain(shownAmount(line.sub_total, true)),
        sst_sub_total: fixed(context.taxedAmountOf(line)),
        salesperson_remark: plain(remarkText(line.salesperson_remark)),
        foc_item: free ? `+${free.child_qty ?? 0}` : '',
        QR_code: plain(code),
        row_item_exchange: line.is_exchange ? blocks.EXCHANGED : '',
        row_item_return: line.is_return ? blocks.RETURNED : '',
        row_salesperson_remark: remarkOf(line, code),
      });
    })
    .join('');
};
