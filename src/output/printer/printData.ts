/*
 * Formats a loaded document into the texts that a plain text layout places on paper. `printData`
 * reads the user's receipt switches once and hands them down to each line, while the company's
 * flags are read wherever they matter. Line names, discounts and prices are put together in small
 * steps, so hidden parts become empty texts instead of missing fields. The numbers stay available
 * in the loaded line that goes along with its texts.
 */
import { remarkText } from '@/documents/lines/remark';
import type { LoadedLine } from '@/documents/records';
import {
  API_DiscountPercentType,
  DELIVERY_ON_BEHALF,
  FOC,
  NORMAL_ITEMS,
} from '@/foundation/constants/values';
import type { LineDiscounts } from '@/foundation/discounts/discountKind';
import { discountKind } from '@/foundation/discounts/kinds';
import { writeDate } from '@/foundation/helper/datePatterns';
import { getFormattedDate } from '@/foundation/helper/dateTexts';
import { shownAmount, withoutSign } from '@/foundation/helper/moneyTexts';
import { fixed, readNumber } from '@/foundation/helper/numbers';
import { stripUnwantedString } from '@/foundation/helper/text';
import { flags, isOn } from '@/foundation/state/flags';
import { type ReceiptSwitches, receiptSwitches } from '../contentSwitches/receiptSwitches';
import { kindOf, type PrintedDocument } from '../printedDocument';
import { addressText, customerTexts } from './customerTexts';
import { documentHeading } from './documentHeading';
import type { ReceiptContext } from './receiptContext';

/** The data of the plain text receipts of iPhones, as formatted texts. "@n" is a line break. */
export interface PrintLine {
  /**
   * Number, name and kind, such as "1. TEA name", with the barcode after a line break if it is
   * shown.
   */
  readonly item: string;
  /**
   * Such as "RM50.00(5.00%) x 2PCS", or "2 PCS" when the company hides amounts.
   */
  readonly price: string;
  readonly total: string;
  readonly remark: string;
  /**
   * Such as "+1(FOC)" for one free piece, otherwise empty.
   */
  readonly foc_remark: string;
  readonly itemObj: LoadedLine;
}

export interface PrintDataObj {
  readonly client: string;
  readonly client_dtl: string;
  /** The customer's name and addresses. */
  readonly company: string;
  readonly custObj: { readonly cust_name: string; readonly billing: string };
  readonly doc: string;
  readonly doc_id: string;
  readonly date: string;
  readonly current_date: string;
  readonly salesperson: string;
  readonly termcode: string;
  readonly items: readonly PrintLine[];
  /**
   * Before rounding: the net total, or the amount due less its rounding if the flag for included
   * tax is on.
   */
  readonly total: string;
  readonly round_adj: string;
  readonly amount_due: string;
  /** The values of the company's custom fields. */
  readonly fields: readonly { readonly code: string; readonly value: string }[];
}

/**
 * A switch that was never set counts as on, so only an explicit false removes the code.
 * `app_bt_show_code` takes precedence and gives the code alone, without name or remark. With
 * `app_bt_include_itemcode` the result is such as "TEA . TEA name"; an empty code leaves out the
 * separator too.
 */
const nameOf = (line: LoadedLine, shown: ReceiptSwitches): string => {
  const code = shown.product_code === false ? '' : (line.product_code ?? '');
  const name = line.product_name ?? '';
  if (isOn(flags.app_bt_show_code)) return code;
  const noted = stripUnwantedString(line.product_remark);
  // An empty remark stays empty here, which avoids printing "()".
  const remark = noted && ` (${noted})`;
  return (isOn(flags.app_bt_include_itemcode) && code ? `${code} . ${name}` : name) + remark;
};

type Discounted = Partial<LineDiscounts>;

/**
 * Reads `discount_1` alone; 0 prints nothing. A percentage of 5 becomes "(5.00%)", while other
 * methods give an amount without the currency sign.
 */
const firstDiscount = (line: Discounted): string => {
  const discount = readNumber(line.discount_1);
  if (!discount) return '';
  return line.discount_method === API_DiscountPercentType
    ? `(${fixed(discount)}%)`
    : `(${withoutSign(discount, true)})`;
};

/**
 * Keyed by the form of the company's discount kind. A new form needs an entry here, because
 * `printedDiscount` calls whatever it finds under that key.
 */
const DISCOUNT_TEXTS = { value: firstDiscount, percentages: firstDiscount, text: firstDiscount };

/** Such as "(5.00%)"; "" without a discount. */
export const printedDiscount = (line: Discounted): string => DISCOUNT_TEXTS[discountKind().form](line);

/**
 * `place` counts from 0 among the lines being printed, not those of the whole document, so a
 * partial receipt also starts at "1.".
 */
const printLine = (
  line: LoadedLine,
  place: number,
  printed: PrintedDocument,
  barcode: string,
  shown: ReceiptSwitches,
): PrintLine => {
  // A barcode needs the company's flag, a switch that isn't off, and a code to print.
  const showsBarcode = isOn(flags.app_bt_barcode) && shown.QR_Code !== false && barcode !== '';
  const isPriced = !isOn(flags.app_hide_total);
  // Only the first child line is considered; without children `free` is undefined and no free
  // pieces are printed.
  const [free] = line.children;
  // The blank is added only where the pieces stand alone: "2 PCS", but "x 2PCS" after a price.
  const pieces = `${line.quantity}${isPriced ? '' : ' '}${line.unit_uom}`;
  return {
    item: `${place + 1}. ${nameOf(line, shown)}${kindOf(line, printed)}${showsBarcode ? `@n[|||] ${barcode}` : ''}`,
    price: isPriced ? `${shownAmount(line.unit_price)}${printedDiscount(line)} x ${pieces}` : pieces,
    total: isPriced ? shownAmount(line.sub_total) : '',
    remark: isOn(flags.app_bt_show_remark) ? remarkText(line.salesperson_remark) : '',
    foc_remark: free?.child_remark === FOC ? `+${free.child_qty}(FOC)` : '',
    itemObj: line,
  };
};

/**
 * The heading is the choice itself for the two partial receipts, otherwise the document's heading
 * in capitals. Custom fields held as a string are treated as none, since only a list can be
 * mapped.
 */
export const printData = (printed: PrintedDocument, context: ReceiptContext): PrintDataObj => {
  const { document, company, customer, choice, lines, totals } = printed;
  const shown = receiptSwitches();
  // The company's own title wins over the one for the document type; an empty title counts as not
  // set.
  const heading = company.doc_title || documentHeading(document.doc_type);
  const { address, zipcode, city, state, phone } = company;
  return {
    client: company.name,
    client_dtl: addressText([address], [zipcode, city, state], [phone]),
    ...customerTexts(printed, shown),
    doc: choice === DELIVERY_ON_BEHALF || choice === NORMAL_ITEMS ? choice : heading.toUpperCase(),
    doc_id: document.order_id,
    date: getFormattedDate(document.order_date),
    current_date: writeDate(context.now, 'YYYY-MM-DD HH:mm'),
    salesperson: context.printedBy,
    termcode: customer.termcode ?? '',
    items: lines.map((line, place) => printLine(line, place, printed, context.codeOf(line), shown)),
    total: shownAmount(isOn(flags.apr_has_tax_incl) ? totals.due - totals.rounding : totals.net),
    round_adj: isOn(flags.app_bt_rounding) ? shownAmount(totals.rounding) : 'RM0.00',
    amount_due: shownAmount(totals.due),
    fields:
      typeof document.udf_fields === 'string'
        ? []
        : document.udf_fields.map(({ code, value }) => ({ code, value })),
  };
};
