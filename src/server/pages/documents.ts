import {
  wv_GetSignedDoc,
  wv_MultiDocDetails,
  wv_OutstandingSOpdf,
  wv_PrintDoc,
  wv_SignDocuments,
} from '@/foundation/constants/endpoints';
import { NOT_EXIST } from '@/foundation/constants/values';
import type { Amount } from '@/foundation/helper/numbers';
import { activeCompany, activeSalesperson, activeUsername } from '@/storage/files/companyList';
import { isSet } from '../replyFlags';
import { counted, replyOr } from '../request';
import { amount, anyRecord, byKey, listOf, optional, type Shape, type Shaped, shapeOf, text } from '../shape';
import { ageingDocument } from './ageingDocument';
import { type PageQuery, postPage, readPage } from './client';

/** Lines, signatures and printouts of documents on the server. Functions return `null` if a request fails. */

interface DocumentRef {
  readonly code: string;
  readonly type: string;
}

/** A sold item, or a paid document if `type` is "receipt". */
const documentLine = shapeOf({
  item_code: text,
  item_name: text,
  item_price: amount,
  quantity: amount,
  uom: text,
  discount: text,
  total_price: amount,
  type: text,
  /** Outstanding amount of the paid document */
  ourstanding_amount: amount,
});

export type DocumentLine = Shaped<typeof documentLine>;

const linesByCode = byKey(listOf(documentLine));
const detailsByCode = byKey(shapeOf({ doc: listOf(ageingDocument), details: listOf(documentLine) }));

/** The lines by document code, or headers and lines with `salesperson`. */
export function loadMultipleInvoiceDetails(
  documents: readonly DocumentRef[],
  salesperson: true,
): Promise<Shaped<typeof detailsByCode> | null>;
export function loadMultipleInvoiceDetails(
  documents: readonly DocumentRef[],
  salesperson?: false,
): Promise<Shaped<typeof linesByCode> | null>;
export function loadMultipleInvoiceDetails(
  documents: readonly DocumentRef[],
  salesperson = false,
): Promise<unknown> {
  const query = { client: activeCompany(), salesperson: salesperson ? 1 : undefined };
  const invoiceCodes = JSON.stringify(documents.map(({ code, type }) => ({ code, type })));
  const shape: Shape<unknown> = salesperson ? detailsByCode : linesByCode;
  return replyOr(counted(postPage(wv_MultiDocDetails, query, { invoiceCodes }, shape)), null);
}

/** `updated` is 1 if the documents were confirmed. */
export const signDocuments = (
  documents: readonly DocumentRef[],
  approver: string,
  client = activeCompany(),
): Promise<{ readonly updated?: Amount } | null> => {
  const docList = JSON.stringify(documents.map(({ type, code }) => ({ type, code })));
  return replyOr(counted(postPage(wv_SignDocuments, { client }, { docList, approver })), null);
};

/** Some pages send 0 or `null` if there is nothing to show. */
const ifAny = (reply: unknown): unknown => (isSet(reply) ? reply : {});

/** Lists of signed documents by type: "receipt", "credit", "debit" and "invoice". */
export const getSignedDoc = (cust_code: string) =>
  readPage(
    wv_GetSignedDoc,
    { client: activeCompany(), username: activeUsername() || NOT_EXIST, cust_code },
    (reply) => byKey(listOf(anyRecord))(ifAny(reply)),
  );

const printedDocument = shapeOf({
  /** In Base64 */
  html: optional(text),
  /** Address of a finished PDF */
  url: optional(text),
});

export const documentPrintHtml = async (
  document: PageQuery,
): Promise<Shaped<typeof printedDocument> | null> => {
  const query = { ...document, client: activeCompany(), salesperson_id: activeSalesperson() };
  const reply = await readPage(wv_PrintDoc, query, printedDocument);
  return reply ? { html: reply.html, url: reply.url } : null;
};

/** Returns HTML in Base64: "" if there are no outstanding orders, `null` if the request fails. */
export const generateOutstandingSOPdf = (
  cust_code: string,
  date_from: string,
  date_to: string,
): Promise<string | null> => {
  const query = {
    cust_code,
    client: activeCompany(),
    date_from,
    date_to,
    salesperson_id: activeSalesperson(),
  };
  return readPage(wv_OutstandingSOpdf, query, (reply) => text(anyRecord(ifAny(reply)).base64));
};
