import { wv_AgingDetailed, wv_AgingReport, wv_SelfOrderAgingReport } from '@/foundation/constants/endpoints';
import { NO, type YES } from '@/foundation/constants/values';
import { documentsFolder, downloadFile } from '@/platform/files';
import { activeCompany } from '@/storage/files/companyList';
import { isSet } from '../replyFlags';
import {
  amount,
  anyRecord,
  distinct,
  listOf,
  needed,
  optional,
  type Shape,
  type Shaped,
  shapeOf,
  text,
} from '../shape';
import { ageingDocument } from './ageingDocument';
import { getPage, readPage } from './client';

/** Customers' outstanding documents and statements. Most functions return `null` if a request fails. */

const ageingMonth = shapeOf({
  month: text,
  amount,
  outstanding: amount,
  /** Address of the month's signed statement */
  signed: text,
  data: distinct(listOf(ageingDocument)),
});

export type AgeingMonth = Shaped<typeof ageingMonth>;

const detailOf = <Statistics>(statistics: Shape<Statistics>) =>
  shapeOf({
    statistics: needed(distinct(listOf(statistics))),
    ageing: needed(distinct(listOf(ageingDocument))),
    total_outstanding: amount,
    overDue: amount,
  });

const byMonth = detailOf(ageingMonth);
const postDatedDocuments = detailOf(ageingDocument);

/** `NO` if the customer has no documents. */
export function getAgingDetailedForCustomer(
  custCode: string,
  postDated: typeof YES,
): Promise<Shaped<typeof postDatedDocuments> | typeof NO | null>;
export function getAgingDetailedForCustomer(
  custCode: string,
  postDated: typeof NO,
  payment?: boolean,
  selfOrder?: boolean,
): Promise<Shaped<typeof byMonth> | typeof NO | null>;
export function getAgingDetailedForCustomer(
  custCode: string,
  postDated: string,
  payment = false,
  selfOrder = false,
): Promise<unknown> {
  const detail: Shape<unknown> = postDated === NO ? byMonth : postDatedDocuments;
  const query = {
    client: activeCompany(),
    custCode,
    postDated,
    payment: Number(payment),
    selforder: Number(selfOrder),
  };
  return readPage(wv_AgingDetailed, query, (reply) => (String(reply) === NO ? NO : detail(reply)));
}

interface StatementRequest {
  readonly custCode: string;
  /** "YYYY-MM-DD" */
  readonly dateFrom: string;
  readonly dateTo: string;
}

interface Statement {
  /** HTML in Base64; "0" if there is nothing to show. */
  readonly base64?: string;
  /** Address of a finished PDF. */
  readonly url?: string;
}

/** `null` if there is nothing to show, `undefined` if the request fails. */
export const getAgingReport = async (
  { custCode, dateFrom, dateTo }: StatementRequest,
  selfOrder = false,
): Promise<Statement | null | undefined> => {
  const answer = await getPage(
    selfOrder ? wv_SelfOrderAgingReport : wv_AgingReport,
    {
      client: activeCompany(),
      custCode,
      dateFrom,
      dateTo,
      isSelfOrder: Number(selfOrder),
    },
    (reply) => (isSet(reply) ? anyRecord(reply) : null),
  );
  if (!answer.ok) return undefined;
  const { reply } = answer;
  return reply && { base64: optional(text)(reply.statement), url: optional(text)(reply.url) };
};

/** Number of statements that are kept: another customer's can be open. Older ones are replaced. */
const KEPT = 10;
let downloads = 0;

/** Downloads a finished statement. Returns its path, or `null` if the download fails. */
export const getAgingReportFile = async (url: string): Promise<string | null> => {
  downloads += 1;
  const path = `${documentsFolder}/statements/${downloads % KEPT}/statement.pdf`;
  return (await downloadFile(url, path)) ? path : null;
};
