import { udfFieldsOf } from '@/documents/enteredHeader';
import type { UdfFields } from '@/documents/fields/udf';
import { DELIVERY_ON_BEHALF, NORMAL_ITEMS } from '@/foundation/constants/flags';
import { writeDate } from '@/foundation/helper/datePatterns';
import { ifNegative } from '@/foundation/helper/moneyTexts';
import { flags, isOn } from '@/foundation/state/flags';
import type { PrintedDocument } from '../printedDocument';
import { documentHeading } from './documentHeading';
import { dropLeftOpen, type Filling, fillIfAny, fillTemplate, plainFields } from './fillTemplate';
import { type PrinterMarkup, plain } from './markup';
import { officeText } from './officeText';
import type { ReceiptContext } from './receiptContext';
import { receiptItems } from './receiptItems';
import * as blocks from './receiptTemplates';
import { convert_if_needed, in_date } from './receiptValues';

/** The receipt of a document. It takes its figures from `printedDocument` and adds up none itself. */

const money = (amount: number | null | undefined): string => plain(ifNegative(amount, false));
const amountLine = (template: string, amount: string): string => fillTemplate(template, { amount });
const onlyIf = (condition: boolean, text: string): string => (condition ? text : '');

const addresses = ({ customer, branch }: PrintedDocument): Filling => {
  const fields = plainFields(customer ?? {});
  const [billing, billingEnd] = blocks.BILLING.map((line) => fillIfAny(line, fields));
  const [shipping, shippingEnd] = blocks.SHIPPING.map((line) => fillIfAny(line, fields));
  const showsBilling = !isOn(flags.app_bt_hide_billing);
  const showsShipping = isOn(flags.app_bt_shipping_address);
  const who = isOn(flags.app_cust_name_only) ? blocks.CUSTOMER.replace('@cust_code | ', '') : blocks.CUSTOMER;
  const branchName = isOn(flags.app_bt_branch_name) ? blocks.BRANCH_NAME : '';
  const isForBranch = branch !== undefined && isOn(flags.app_bt_branch_shipping_address);
  return {
    main_customer: fillIfAny(who, fields),
    main_billing_address_1: onlyIf(showsBilling, billing ?? ''),
    main_billing_address_2: onlyIf(showsBilling, billingEnd ?? ''),
    main_shipping_address_1: onlyIf(showsShipping, shipping ?? ''),
    main_shipping_address_2: onlyIf(showsShipping, shippingEnd ?? ''),
    row_branch: isForBranch ? fillIfAny(blocks.BRANCH(branchName), plainFields(branch)) : '',
  };
};

const customFields = (entered: readonly UdfFields[] | string): Filling => {
  const fields = typeof entered === 'string' ? udfFieldsOf(entered) : entered;
  const isAtTop = ({ rest }: UdfFields) => (rest as { position?: string } | undefined)?.position === 'top';
  const written = (template: string, top: boolean): string =>
    fields
      .filter((field) => isAtTop(field) === top)
      .map(({ item, value }) => fillTemplate(template, { name: plain(item?.name), value: plain(value) }))
      .join('');
  return {
    row_udf_top: written(blocks.UDF, true),
    row_udf_bottom: written(blocks.UDF, false),
    next_line_row_udf_top: written(blocks.UDF_TOP_TWO_LINES, true),
    next_line_row_udf_bottom: written(blocks.UDF_TWO_LINES, false),
  };
};

/** The rate that the taxed lines share, "" when they differ. */
const taxRateText = ({ lines }: PrintedDocument, { products }: ReceiptContext): string => {
  const rates = lines.map((line) => products.get(line.product_code ?? '')?.sst_amount ?? 0);
  const [rate = 10, ...others] = new Set(rates.filter((own) => own > 0));
  return others.length > 0 ? '' : `${rate}%`;
};

/** Free goods count as one piece. */
const piecesOn = ({ lines }: PrintedDocument): number =>
  lines.reduce((sum, line) => sum + line.quantity + (line.children.length > 0 ? 1 : 0), 0);

const totals = (printed: PrintedDocument, context: ReceiptContext): Filling => {
  const { net, tax, rounding, due } = printed.totals;
  const sales_tax = taxRateText(printed, context);
  const hasTax = isOn(flags.apr_has_tax) || isOn(flags.apr_has_tax_incl);
  const roundingText = isOn(flags.app_bt_rounding) ? money(rounding) : '0.00';
  const termcode = plain(printed.customer?.termcode);
  return {
    sales_tax,
    tax: money(tax),
    rounding_adjustment: roundingText,
    grand_qty: String(piecesOn(printed)),
    row_net_rounded_total: onlyIf(!isOn(flags.app_hide_total), amountLine(blocks.NET_TOTAL, money(net))),
    row_rounding: amountLine(blocks.ROUNDING, roundingText),
    row_sales_tax: onlyIf(hasTax, fillTemplate(blocks.SALES_TAX, { sales_tax, amount: money(tax) })),
    row_grand_quantity: amountLine(blocks.QUANTITY, String(piecesOn(printed))),
    row_amount_due: amountLine(blocks.AMOUNT_DUE, money(due)),
    row_termcode: onlyIf(!isOn(flags.app_hide_term), fillTemplate(blocks.TERM, { termcode })),
  };
};

const paid = ({ payment, totals: { due } }: PrintedDocument): string =>
  payment
    ? fillTemplate(blocks.PAYMENT, {
        payment_id: plain(payment.payment_id),
        payment_method: plain(payment.payment_dtl?.[0]?.payment_method),
        grand_total: money(due),
        unapplied_amount: money(payment.unapplied_amount),
        with_doc_id: plain(payment.with_doc_id),
        payment_amount: money(payment.payment_amount),
      })
    : '';

const knockedOff = ({ knockedOff: items }: ReceiptContext): string => {
  if (items.length === 0) return '';
  const rows = items.map((item) =>
    fillTemplate(
      blocks.KNOCKED_OFF,
      Object.fromEntries(
        ['invoice_code', 'invoice_date', 'quantity', 'unit_uom', 'product_name'].map((key) => [
          key,
          plain(convert_if_needed(key, item[key])),
        ]),
      ),
    ),
  );
  const delivered = items.reduce((sum, { quantity }) => sum + (Number(quantity) || 0), 0);
  return fillTemplate(blocks.KNOCK_OFF, { rows: rows.join('\n'), sum_quantity: String(delivered) });
};

const people = (context: ReceiptContext): Filling => {
  const { contact, driver, assistant, timesPrinted } = context;
  const isReprint = isOn(flags.app_bt_show_print_count) && timesPrinted > 0;
  return {
    row_reprint: onlyIf(isReprint, fillTemplate(blocks.REPRINT, { print_count: String(timesPrinted) })),
    current_timestamp: writeDate(context.now, 'DD/MM/YYYY hh:mm A'),
    username: plain(context.printedBy.toUpperCase()),
    row_user_contact:
      contact === undefined ? '' : fillTemplate(blocks.CONTACT, { contact_no: plain(contact) }),
    row_driver_assistant: onlyIf(
      isOn(flags.app_bt_driverassist),
      fillTemplate(blocks.DRIVER, { driver: plain(driver), assistant: plain(assistant) }),
    ),
  };
};

/** The fields that an office's template may name beside the rows above. */
const fieldsOf = ({
  document,
  company,
  customer,
  totals: { net, tax, rounding, due },
}: PrintedDocument): Filling => {
  const isWithin = isOn(flags.apr_has_tax_incl);
  const isRounded = isOn(flags.app_bt_rounding);
  const total = due - rounding;
  const { name, ...details } = company;
  const companyFields = Object.entries({ client: name, ...details }).map(([key, text]) => [
    key,
    // The mark of a line break; an address for mail may hold the same letters.
    plain(key === 'email' || key === 'website' ? text : text.replaceAll('@n', '')),
  ]);
  return {
    ...plainFields(document),
    ...Object.fromEntries(companyFields),
    ...plainFields(customer ?? {}),
    grand_total: plain(ifNegative(isRounded ? due : isWithin ? total : net)),
    grand_total_tax: plain(ifNegative(isWithin ? net : isRounded ? due : net + tax)),
    order_date: plain(in_date(document.order_date)),
    delivery_date: plain(in_date(document.order_delivery_date)),
  };
};

const headingOf = ({ document }: PrintedDocument, choice: string | false | undefined): string =>
  choice === DELIVERY_ON_BEHALF || choice === NORMAL_ITEMS ? choice : documentHeading(document.doc_type);

/** `choice` is the one by which the lines were chosen. */
export const documentReceipt = (
  printed: PrintedDocument,
  context: ReceiptContext,
  choice?: string | false,
): PrinterMarkup => {
  const { template } = context;
  const fields = fieldsOf(printed);
  const ownTemplate = blocks.DOCUMENT(
    blocks.COMPANY.map((line) => fillIfAny(line, fields)).join(''),
    onlyIf(isOn(flags.app_bt_footer), blocks.FOOTER),
    onlyIf(!isOn(flags.app_bt_hide_signature), blocks.SIGNATURE),
  );
  const note = plain(printed.document.order_delivery_note);
  const all: Filling = {
    ...fields,
    row_item: receiptItems(printed.lines, context, officeText(template?.pdf_content_row), choice),
    ...addresses(printed),
    ...customFields(printed.document.udf_fields),
    ...totals(printed, context),
    ...people(context),
    row_payment_dtl: paid(printed),
    row_knockoff: knockedOff(context),
    row_order_note: onlyIf(
      isOn(flags.app_bt_show_note),
      fillTemplate(blocks.NOTE, { order_delivery_note: note }),
    ),
    doc_type: plain(headingOf(printed, choice)),
  };
  // Twice, since the rows may name fields of the document as well.
  const filled = fillTemplate(fillTemplate(officeText(template?.pdf_content) ?? ownTemplate, all), all);
  return dropLeftOpen(filled);
};
