import { wv_AgingDetailed, wv_AgingReport, wv_SelfOrderAgingReport } from '@/foundation/constants/endpoints';
import { NO, type YES } from '@/foundation/constants/values';
import type { Amount } from '@/foundation/helper/numbers';
import { documentsFolder, downloadFile } from '@/platform/files';
import { activeCompany } from '@/storage/files/companyList';
import type { AgeingDocument } from './ageingDocument';
import { readPage } from './client';

/** What a customer owes. A page that can't be read answers null. */

export interface AgeingMonth {
  readonly month: string;
  readonly amount: Amount;
  readonly outstanding: Amount;
  /** The address of the month's statement with the customer's signature. */
  readonly signed?: string | false | null;
  readonly data: readonly AgeingDocument[];
}

export interface AgeingDetail<Statistics = AgeingMonth> {
  /** Months; for post-dated documents the documents themselves. */
  readonly statistics?: readonly Statistics[];
  readonly ageing?: readonly AgeingDocument[];
  readonly total_outstanding?: Amount;
  readonly overDue?: Amount;
}

/** `NO` when the customer has nothing to show. */
export function getAgingDetailedForCustomer(
  custCode: string,
  postDated: typeof YES,
): Promise<AgeingDetail<AgeingDocument> | typeof NO | null>;
export function getAgingDetailedForCustomer(
  custCode: string,
  postDated: typeof NO,
  payment?: boolean,
  selfOrder?: boolean,
): Promise<AgeingDetail | typeof NO | null>;
export async function getAgingDetailedForCustomer(
  custCode: string,
  postDated: string,
  payment = false,
  selfOrder = false,
): Promise<unknown> {
  const reply = await readPage(wv_AgingDetailed, {
    client: activeCompany(),
    custCode,
    postDated,
    payment: Number(payment),
    selforder: Number(selfOrder),
  });
  return reply === 0 ? NO : reply;
}

interface StatementRequest {
  readonly custCode: string;
  /** "YYYY-MM-DD" */
  readonly dateFrom: string;
  readonly dateTo: string;
}

interface Statement {
  /** HTML in Base64; "0" when there is nothing to show. */
  readonly base64?: string;
  /** A finished PDF. */
  readonly url?: string;
}

export const getAgingReport = async (
  { custCode, dateFrom, dateTo }: StatementRequest,
  selfOrder = false,
): Promise<Statement | null> => {
  const reply = await readPage<{ statement?: string; url?: string }>(
    selfOrder ? wv_SelfOrderAgingReport : wv_AgingReport,
    {
      client: activeCompany(),
      custCode,
      dateFrom,
      dateTo,
      isSelfOrder: Number(selfOrder),
    },
  );
  return reply ? { base64: reply.statement, url: reply.url } : null;
};

/** Where the finished statement is kept; null when it could not be fetched. */
export const getAgingReportFile = async (url: string): Promise<string | null> => {
  const path = `${documentsFolder}/statement.pdf`;
  return (await downloadFile(url, path)) ? path : null;
};
