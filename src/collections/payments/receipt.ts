/*
 * Turns a payment into the record of texts that the printer's receipt is filled from, then prints
 * it. `paymentReceiptData` gathers the company, the customer, the payment's line and the documents
 * it settles, and puts a placeholder where some values are missing, so a payment can be printed
 * even if its customer is no longer stored. `generateThermalPrint` takes the finished data and
 * doesn't read the store, so a repeated copy shows the same values as the first.
 */
import type { PaymentEntry } from '@/documents/payments/storePayment';
import { NO } from '@/foundation/constants/values';
import { getDisplayDate } from '@/foundation/helper/dateTexts';
import { shownAmount, withoutSign } from '@/foundation/helper/moneyTexts';
import { parseJson } from '@/foundation/helper/parseJson';
import { flags, isOn, runtime } from '@/foundation/state/flags';
import { printedCompany } from '@/output/printedDocument';
import { isWantedAgain } from '@/output/printer/printSaved';
import type { PaymentPrintDataObj } from '@/output/printer/reportRecords';
import { withPrinter } from '@/output/printer/withPrinter';
import type { CompanyStore, Row } from '@/storage/schema/tables';
import { CASH } from './enteredPayment';

/** The printed receipt of a payment. */

type Customer = Row<'customer_table'>;

const NONE = 'N/A';

type AddressText = string | null | undefined;

/** An address in the printer's fields: numbered lines under one prefix, the place under another. */
const address = (
  [lineName, placeName]: readonly [string, string],
  lines: readonly AddressText[],
  place: Readonly<Record<'city' | 'zipcode' | 'state' | 'country', AddressText>>,
) => {
  // Only a wholly empty address gets the placeholder, in its first line: four empty lines give N/A
  // and three blanks. If a later line is filled, an empty first line stays blank.
  const isEmpty = lines.every((line) => !line);
  return Object.fromEntries([
    ...lines.map((line, index) => [`${lineName}_${index + 1}`, line || (isEmpty && index === 0 ? NONE : '')]),
    ...Object.entries(place).map(([name, value]) => [`${placeName}_${name}`, value || '']),
  ]);
};

/**
 * Gives cust_address_1 to cust_address_4, and the place as cust_billing_city, cust_billing_zipcode
 * and so on.
 */
const billing = (customer: Partial<Customer>) =>
  address(
    ['cust_address', 'cust_billing'],
    [
      customer.billing_addrress_one,
      customer.billing_address_two,
      customer.billing_address_three,
      customer.billing_address_four,
    ],
    {
      city: customer.billing_city,
      zipcode: customer.billing_zipcode,
      state: customer.billing_state,
      country: customer.billing_country,
    },
  );

/**
 * The place has the shorter prefix here: shipping_address_1 to shipping_address_4, but
 * shipping_city.
 */
const shipping = (customer: Partial<Customer>) =>
  address(
    ['shipping_address', 'shipping'],
    [
      customer.shipping_address_one,
      customer.shipping_address_two,
      customer.shipping_address_three,
      customer.shipping_address_four,
    ],
    {
      city: customer.shipping_city,
      zipcode: customer.shipping_zipcode,
      state: customer.shipping_state,
      country: customer.shipping_country,
    },
  );

/** The credit notes that were applied to the documents before. */
const creditNotes = (documents: NonNullable<PaymentEntry['documents']>) =>
  documents.flatMap(({ cn_ko_doc }) => {
    const note = parseJson(cn_ko_doc) as
      | { amount?: number; document: { cn_code?: string; ko_date?: string } }
      | undefined;
    // The empty list makes flatMap leave the document out, so documents without a credit note add
    // no row.
    if (!note) return [];
    const { cn_code, ko_date } = note.document;
    return [{ cn_code, cn_date: ko_date, cn_amount: withoutSign(note.amount) }];
  });

export const paymentReceiptData = (
  db: CompanyStore,
  { line, documents = [], ...payment }: PaymentEntry,
  doc_id: string,
): PaymentPrintDataObj => {
  const company = printedCompany(db);
  // A customer that is no longer stored becomes an empty object: the name prints blank and the
  // billing address as N/A.
  const customer: Partial<Customer> = db.get('customer_table', payment.cust_code) ?? {};
  // For cash, the bank, cheque number and cheque date are printed as a dash, whatever the line
  // holds.
  const isCash = line.payment_method === CASH;
  // The flag holds the title text itself, but it may also be NO, which counts as no title.
  const title = flags.app_payment_bt_title;
  return {
    logo: runtime.logo,
    title: title && title !== NO ? String(title) : '',
    client: company.name,
    client_address: company.address,
    client_zipcode: company.zipcode,
    client_city: company.city,
    client_state: company.state,
    client_phone: company.phone || NONE,
    doc_id,
    date: getDisplayDate(payment.payment_date ?? new Date(), true),
    cust_code: payment.cust_code,
    cust_name: customer.cust_company_name ?? '',
    ...billing(customer),
    ...(isOn(flags.app_bt_shipping_address) && shipping(customer)),
    method: isCash ? 'CASH' : 'CHEQUE',
    bank: isCash ? '-' : line.payment_received_in,
    cheque_no: isCash ? '-' : line.payment_cheque_no,
    cheque_date: isCash ? '-' : getDisplayDate(line.payment_cheque_date, true),
    total: shownAmount(payment.payment_amount),
    items: documents.map(({ doc_code, doc_date, knockoff_amount }) => ({
      invoice_code: doc_code,
      invoice_date: doc_date,
      knockoff_amount: withoutSign(knockoff_amount),
    })),
    cn_items: creditNotes(documents),
    remark: payment.payment_desc || NONE,
    current_date: getDisplayDate(new Date()),
    salesperson: (
      db.get('login_table', payment.salesperson_id)?.name ??
      runtime.username ??
      ''
    ).toUpperCase(),
  };
};

/** Prints a payment's receipt, and offers to print it again. */
export const generateThermalPrint = async (data: PaymentPrintDataObj): Promise<void> => {
  // A falsy result of the first attempt ends the function without an offer. The results of later
  // copies aren't looked at, so the question comes back after each of them until it is declined.
  const print = () => withPrinter((printer) => printer.printPayment(data));
  if (!(await print())) return;
  while (await isWantedAgain()) await print();
};
