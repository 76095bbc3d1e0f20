/*
 * Sends files to the server in two ways: photos as an action with a yes-or-no result, and PDFs as
 * page requests whose reply is handed to the caller. Failures don't throw for lack of a reply but
 * come back as `NO`.
 */
import {
  REQ_SALESPERSON_UPLOAD,
  wv_OrderDocumentUpload,
  wv_SignedDocumentUpload,
} from '@/foundation/constants/endpoints';
import { NO, type YesNo } from '@/foundation/constants/values';
import { activeCompany } from '@/storage/files/companyList';
import type { UploadImageRecord } from '@/storage/readers/uploadRecord';
import { postPage } from '../pages/client';
import { isOne, yesNo } from '../replyFlags';
import { replyOr } from '../request';
import { sendAction } from './client';

/** Uploads photos, signatures and documents. */

export const uploadSingleImage = async (
  record: UploadImageRecord,
  client = activeCompany(),
): Promise<YesNo> => {
  const object = { ...record, salesperson_id: String(record.salesperson_id) };
  const answer = await sendAction(REQ_SALESPERSON_UPLOAD, { object }, client);
  // Success is read from `api.result`, not from the reply's key, so a reply without that member
  // counts as a failure.
  return yesNo(answer.ok && isOne(answer.reply.api?.result));
};

/** `status` tells whether the server stored the file. */
interface StoredFile {
  readonly status?: unknown;
  readonly message?: string;
}

interface OrderPdf {
  /** The PDF in Base64. */
  readonly file: string;
  readonly cust_code: string;
  readonly salesperson_id: string | number;
  readonly client: string;
  /** The HTML from which the PDF was created. */
  readonly html_content: string;
  readonly order_id: string;
}

/**
 * An object returned here shows only that a reply came; callers must still look at its `status`.
 */
export const uploadOrderPdf = (pdf: OrderPdf): Promise<StoredFile | typeof NO> =>
  replyOr(postPage(wv_OrderDocumentUpload, {}, { ...pdf, salesperson_id: String(pdf.salesperson_id) }), NO);

interface SignedStatement {
  /** The signed PDF in Base64. */
  readonly file: string;
  readonly cust_code: string;
  readonly date_from: string;
  readonly date_to: string;
}

/**
 * Takes the company that is active at the time of the call, whereas `uploadOrderPdf` gets it from
 * its caller.
 */
export const uploadSignedDocument = (statement: SignedStatement): Promise<StoredFile | typeof NO> =>
  replyOr(
    postPage(wv_SignedDocumentUpload, {}, { ...statement, salesperson_id: '0', client: activeCompany() }),
    NO,
  );
