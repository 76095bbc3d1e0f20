/*
 * Turns a printed document and its context into markup. Each part of the receipt is prepared as a
 * text under a placeholder's name, and these texts then fill the back office's template or, if
 * that is empty, the built-in one. Filling happens twice, and placeholders that are still open are
 * dropped at the very end.
 */
import { DELIVERY_ON_BEHALF, NORMAL_ITEMS } from '@/foundation/constants/values';
import { writeDate } from '@/foundation/helper/datePatterns';
import { shownAmount } from '@/foundation/helper/moneyTexts';
import { sumQuantities } from '@/foundation/helper/numbers';
import { flags, isOn } from '@/foundation/state/flags';
import { officeText } from '../officeText';
import type { PrintedDocument } from '../printedDocument';
import { documentHeading } from './documentHeading';
import { dropLeftOpen, type Filling, fillIfAny, fillTemplate, onlyIf, plainFields } from './fillTemplate';
import { type PrinterMarkup, plain } from './markup';
import type { ReceiptContext } from './receiptContext';
import { addresses, customFields } from './receiptCustomer';
import { receiptItems } from './receiptItems';
import * as blocks from './receiptTemplates';
import { paid, totals } from './receiptTotals';
import { convert_if_needed, in_date, removeUnwanted } from './receiptValues';

/** The receipt of a document. All totals come from `printedDocument`; none are computed here. */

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
  // A missing or unreadable quantity counts as 0 instead of spoiling the sum.
  const delivered = sumQuantities(items.map(({ quantity }) => Number(quantity) || 0));
  return fillTemplate(blocks.KNOCK_OFF, { rows: rows.join('\n'), sum_quantity: String(delivered) });
};

const people = (context: ReceiptContext): Filling => {
  const { contact, driver, assistant, timesPrinted } = context;
  // `timesPrinted` counts earlier prints: it is 0 on the first, and the second is marked "Reprint
  // 1".
  const isReprint = isOn(flags.app_bt_show_print_count) && timesPrinted > 0;
  // Rows that don't apply are empty texts, not missing keys, since `fillTemplate` leaves unknown
  // placeholders standing.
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

/** Further fields that a template of the back office may use. */
const fieldsOf = ({
  document,
  company,
  customer,
  totals: { net, tax, rounding, due },
}: PrintedDocument): Filling => {
  const isWithin = isOn(flags.apr_has_tax_incl);
  const isRounded = isOn(flags.app_bt_rounding);
  // Takes the rounding back out: 1,414.60 due with a rounding of -0.02 gives 1,414.62.
  const total = due - rounding;
  const { name, ...details } = company;
  const companyFields = Object.entries({ client: name, ...details }).map(([key, text]) => [
    key,
    // "@n" is a line break elsewhere, but can be part of an email address.
    plain(key === 'email' || key === 'website' ? text : removeUnwanted(text)),
  ]);
  // Later entries win. The formatted amounts and dates must therefore follow the raw fields of the
  // same name, and a customer's field replaces one of the document or company.
  return {
    ...plainFields(document),
    ...Object.fromEntries(companyFields),
    ...plainFields(customer),
    grand_total: plain(shownAmount(isRounded ? due : isWithin ? total : net, true)),
    grand_total_tax: plain(shownAmount(isWithin ? net : isRounded ? due : net + tax, true)),
    order_date: plain(in_date(document.order_date)),
    delivery_date: plain(in_date(document.order_delivery_date)),
  };
};

/**
 * These two choices are printed as the title themselves, whatever the type of the document.
 */
const headingOf = ({ document, choice }: PrintedDocument): string =>
  choice === DELIVERY_ON_BEHALF || choice === NORMAL_ITEMS ? choice : documentHeading(document.doc_type);

export const documentReceipt = (printed: PrintedDocument, context: ReceiptContext): PrinterMarkup => {
  const fields = fieldsOf(printed);
  // The company's lines are filled right here, because `fillIfAny` drops a line whose fields are
  // all empty, which the later filling can't do.
  const ownTemplate = blocks.DOCUMENT(
    blocks.COMPANY.map((line) => fillIfAny(line, fields)).join(''),
    onlyIf(isOn(flags.app_bt_footer), blocks.FOOTER),
    onlyIf(!isOn(flags.app_bt_hide_signature), blocks.SIGNATURE),
  );
  const note = plain(printed.document.order_delivery_note);
  // `doc_type` comes last, so that the title replaces the raw type contained in `fields`.
  const all: Filling = {
    ...fields,
    row_item: receiptItems(printed, context),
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
    doc_type: plain(headingOf(printed)),
  };
  // Filled twice, since the rows may contain fields of the document.
  const filled = fillTemplate(
    fillTemplate(officeText(context.template?.pdf_content) || ownTemplate, all),
    all,
  );
  // Only after both fillings, or placeholders that still have a value coming would be blanked.
  return dropLeftOpen(filled);
};
