/*
 * Wraps single server pages in functions that add the active company, and where needed the
 * salesperson, to the request. Some return the reply as it is, others pick out its records. Two
 * also store what they receive; these start a watch before the request and check it before
 * writing.
 */
import {
  wv_CheckPendingInvoices,
  wv_GetSchedActivity,
  wv_GetServiceRequests,
  wv_getStatementContent,
  wv_InvoiceItems,
  wv_OnlineProductGroup,
  wv_ServiceReqLog,
  wv_StockTemplate,
} from '@/foundation/constants/endpoints';
import { postPage, readPage } from '@/server/pages/client';
import { replyOr } from '@/server/request';
import { watchWork } from '@/server/watchWork';
import { insertNetworkItems } from '@/server/writers/products';
import { recordsOf, type ServerRecord } from '@/storage/access/toRow';
import { activeCompany, activeSalesperson } from '@/storage/files/companyList';
import { insertCustomerList } from './customerRecords';
import { insertProductGroup } from './productRecords';

/** Requests to data pages of the server. They return `null` if they fail. */

type Id = string | number;

/**
 * A function and not a constant, so that each request uses the company and salesperson active at
 * that moment.
 */
const own = () => ({ client: activeCompany(), salesperson_id: activeSalesperson() });

export const getStatementContentById = (statement_id: Id): Promise<unknown> =>
  readPage(wv_getStatementContent, { client: activeCompany(), statement_id });

export const checkPendingInvoices = (cust_code: string): Promise<unknown> =>
  readPage(wv_CheckPendingInvoices, { client: activeCompany(), cust_code });

export const getStockTemplate = (cust_code: string): Promise<unknown> =>
  readPage(wv_StockTemplate, { ...own(), cust_code });

export const getVisitSchedActivity = (id: Id): Promise<unknown> =>
  readPage(wv_GetSchedActivity, { client: activeCompany(), id });

export const getServiceReqLog = (id: Id): Promise<unknown> =>
  replyOr(postPage(wv_ServiceReqLog, { client: activeCompany(), id }), null);

/** Items invoiced to a customer, followed by credited ones. */
export const searchItemsInInvoiceDetails = async (
  cust_code: string,
  offset: number,
  isSelfOrder = false,
): Promise<ServerRecord[]> => {
  const reply = await readPage<ServerRecord>(wv_InvoiceItems, {
    client: activeCompany(),
    cust_code,
    offset,
    selforder: isSelfOrder ? 1 : undefined,
  });
  const sold = recordsOf(reply?.invoice_dtl);
  // Credited items are only added behind sold ones: 3 sold and 2 credited give 5 records, but 0
  // sold and 2 credited give none.
  return sold.length > 0 ? [...sold, ...recordsOf(reply?.cn_dtl)] : [];
};

/**
 * Stores and returns all groups if `group_id` is 0, or else the products of the group. Returns false if the
 * request fails.
 */
export const retriveProductGroupAndItems = async (group_id: Id): Promise<ServerRecord[] | false> => {
  // Must be taken before the request, so that the check after the reply covers the whole waiting
  // time. If it fails, nothing is stored and the caller gets false, as with a failed request.
  const stillAtWork = watchWork();
  const asked = postPage<ServerRecord>(wv_OnlineProductGroup, { client: activeCompany(), group_id });
  const reply = await replyOr(asked, null);
  if (!reply || !stillAtWork()) return false;
  // `Number` lets 0 and '0' both ask for the groups. The same condition selects the part of the
  // reply and the writer, which have to agree.
  const isOfGroups = Number(group_id) === 0;
  const rows = recordsOf(isOfGroups ? reply.group : reply.stocks);
  // Awaited, so that the rows are stored before the caller receives them.
  await (isOfGroups ? insertProductGroup(rows) : insertNetworkItems(rows));
  return rows;
};

/** Stores customers with service jobs, or only that of one job. */
export const getServiceRequests = async (sched_id?: Id): Promise<void> => {
  const stillAtWork = watchWork();
  const reply = await readPage<ServerRecord>(wv_GetServiceRequests, { ...own(), sched_id });
  const customers = recordsOf(reply?.customers);
  // An empty list or a failed request writes nothing, and the caller isn't told which it was. The
  // records are wrapped in `result`, the form in which `insertCustomerList` is given them.
  if (customers.length > 0 && stillAtWork()) await insertCustomerList({ result: customers });
};
