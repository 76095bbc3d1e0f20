/*
 * Defines the downloads of customers, their branches and salespeople, and the records of earlier
 * sales. Several requests depend on what the device has already stored: branch customers are asked
 * for by stored branch rows, the user's own customer by a stored code, and document templates by
 * the customers served. Those rows therefore have to be there before the request is built. Replies
 * pass through `rowsIn`, where an empty list means no records and `undefined` an invalid reply,
 * and then go to the writers.
 */
import {
  REQ_CUSTOMER_BRANCH,
  REQ_CUSTOMER_LIST,
  REQ_CUSTOMERLIST_BY_BRANCH,
  REQ_OUTSTANDING_SO,
  REQ_RESTORE_CONSIGN_REMARKLIST,
  REQ_RESTORE_SELLING_PRICE,
  REQ_SALESPERSON_CUSTOMER_RELATIONAL,
  REQ_USER_CUST_BRANCH,
  wv_CustDocTmpl,
  wv_LastCheckin,
} from '@/foundation/constants/endpoints';
import { KEY_CUST_CODE } from '@/foundation/constants/keys';
import {
  TBL_CONSIGNMENT_LAST_REMARK,
  TBL_CUSTOMER,
  TBL_CUSTOMER_SALESPERSON,
  TBL_LASTSELLING_PRICE,
  TBL_OUTSTANDING_SO,
} from '@/foundation/constants/tables';
import { prefText } from '@/storage/access/preferenceRows';
import { asText, isList, recordsOf, type ServerRecord } from '@/storage/access/toRow';
import { servedCustomers } from '@/storage/readers/servedCustomers';
import { sendAction } from '../../action/client';
import { getPage, postPage } from '../../pages/client';
import type { Answer } from '../../request';
import { storeBranches, storeCustomers, storeRelations } from '../../writers/customers';
import { storeLastCheckins } from '../../writers/lastCheckins';
import {
  storeConsignRemarks,
  storeDocumentTemplates,
  storeLastSellingPrices,
  storeOutstandingOrders,
} from '../../writers/salesRecords';
import { type DownloadRequest, dataSet } from '../dataSet';
import { isNone, NONE as NO_RECORDS } from '../noRecords';
import { by, byAction, byLargeReply, listIn, resultList } from './parts';
import { relate } from './relate';

/** Customers, their salespeople and earlier sales. */

export const customers = dataSet({
  label: 'dwn_opt_5',
  weight: 15,
  request: byLargeReply(REQ_CUSTOMER_LIST, ({ own, person, date }) => ({
    main_sp: own,
    salespersonid: person,
    date,
  })),
  rowsIn: resultList,
  // `person` is set when a team member's customers are downloaded, and only then are the rows
  // related to that person. For 0, the salesperson's own download, this step is skipped. The
  // outcome comes from storing the customers alone.
  store: (work, rows, person) => {
    const outcome = storeCustomers(work.db, rows, work.salesperson);
    if (person) relate(work, rows, person);
    return outcome;
  },
  log: TBL_CUSTOMER,
});

export const relations = dataSet({
  label: 'dwn_opt_5',
  weight: 2,
  request: byAction(REQ_SALESPERSON_CUSTOMER_RELATIONAL, ({ own, date }) => ({ salespersonid: own, date })),
  rowsIn: resultList,
  store: by(storeRelations),
  log: TBL_CUSTOMER_SALESPERSON,
});

export const branches = dataSet({
  label: 'dwn_opt_7',
  request: byAction(REQ_CUSTOMER_BRANCH, ({ own, person }) => ({ main_sp: own, salesperson_id: person })),
  rowsIn: resultList,
  store: by(storeBranches),
});

const branchOwners = ({ work, own, person }: DownloadRequest): unknown[] => {
  // A `person` of 0 or one that isn't a number falls back to the current salesperson. This id only
  // selects the stored rows; the entries that are sent carry `own`.
  const salesperson_id = Number(person) || work.salesperson;
  const served = work.db
    .from('customer_salesperson_branch')
    .where({ salesperson_id, branch_active: 1 })
    .pick('cust_id');
  // A customer with several active branches is asked for once: stored ids 7, 7 and 9 give two
  // entries.
  return [...new Set(served.map(({ cust_id }) => cust_id))].map((cust_id) => ({
    cust_id,
    salesperson_id: own,
  }));
};

/**
 * Stands in for a reply when there is nobody to ask for. It is `ok` with an empty result, so
 * `resultList` finds no rows and the download doesn't count as failed.
 */
const NONE: Answer<ServerRecord> = { ok: true, reply: { result: [] }, size: 0 };

/** Customers of the branches that a salesperson serves. */
export const branchCustomers = dataSet({
  label: 'dwn_opt_7',
  request: async (asked) => {
    const object = branchOwners(asked);
    return object.length > 0 ? sendAction(REQ_CUSTOMERLIST_BY_BRANCH, { object }, asked.work.client) : NONE;
  },
  rowsIn: resultList,
  // Unlike in `customers`, the rows are related in either case, to the current salesperson if no
  // `person` is given.
  store: (work, rows, person) => {
    storeCustomers(work.db, rows, work.salesperson);
    relate(work, rows, person || work.salesperson);
  },
});

/** The server's whole reply for an unknown customer. */
const UNKNOWN = '0';

/** The current user's customer with its branches, for self-ordering. */
export const ownCustomer = dataSet({
  label: 'dwn_opt_5',
  request: ({ work }) => {
    const custCode = prefText(work.db, work.salesperson, KEY_CUST_CODE);
    return sendAction(REQ_USER_CUST_BRANCH, { custCode }, work.client);
  },
  // The reply with at least one customer becomes a single row, so that `store` can take both
  // customers and branches from it. A reply of 0 gives no rows, and any other reply without
  // customers is invalid.
  rowsIn: (reply) => {
    if (recordsOf(reply.customer).length > 0) return [reply];
    return asText(reply) === UNKNOWN ? [] : undefined;
  },
  store: ({ db, salesperson }, [reply = {}]) => {
    storeCustomers(db, reply.customer, salesperson);
    storeBranches(db, reply.branch, salesperson);
  },
  log: TBL_CUSTOMER,
});

export const outstandingOrders = dataSet({
  label: 'dwn_opt_6',
  request: byAction(REQ_OUTSTANDING_SO, ({ person, date }) => ({ salesperson_id: person, date })),
  rowsIn: listIn('outstandingList'),
  store: by(storeOutstandingOrders),
  log: TBL_OUTSTANDING_SO,
});

/**
 * No date is sent, so the request doesn't limit the reply to changes. The same goes for
 * `consignRemarks`.
 */
export const lastSellingPrices = dataSet({
  label: 'dwn_opt_12',
  weight: 3,
  request: byAction(REQ_RESTORE_SELLING_PRICE, ({ own }) => ({ salespersonid: own })),
  rowsIn: resultList,
  store: by(storeLastSellingPrices),
  log: TBL_LASTSELLING_PRICE,
});

export const consignRemarks = dataSet({
  label: 'dwn_opt_12',
  request: byAction(REQ_RESTORE_CONSIGN_REMARKLIST, ({ own }) => ({ salesperson_id: own })),
  rowsIn: resultList,
  store: by(storeConsignRemarks),
  log: TBL_CONSIGNMENT_LAST_REMARK,
});

export const documentTemplates = dataSet({
  label: 'doc_tmpl',
  weight: 3,
  request: async ({ work }) => {
    const served = servedCustomers(work.db, work.salesperson).pick('cust_code');
    const asked = served.map(({ cust_code }) => cust_code);
    const answer = await postPage(
      wv_CustDocTmpl,
      { client: work.client },
      { custList: JSON.stringify(asked) },
    );
    // The codes that were asked for travel with the reply, because `store` sees only rows and the
    // writer needs both. A failed answer is passed on unchanged.
    return answer.ok ? { ...answer, reply: { lines: answer.reply, asked } } : answer;
  },
  rowsIn: (reply) => {
    const { lines } = reply;
    // A list, together with the codes, becomes one row. `Object()` below allows reading `message`
    // even if `lines` is `null` or `undefined`.
    if (isList(lines)) return [reply];
    // A reply of `null` arrives here as "".
    return lines === '' || isNone(lines) || isNone(Object(lines).message) ? NO_RECORDS : undefined;
  },
  store: ({ db }, [reply]) =>
    storeDocumentTemplates(db, recordsOf(reply?.lines), reply?.asked as readonly string[]),
});

export const lastCheckins = dataSet({
  label: 'dwn_opt_5',
  request: ({ work, own }) => getPage(wv_LastCheckin, { client: work.client, salesperson_id: own }),
  // Uses `recordsOf` instead of `asList`, so there is no case here that marks a reply without a
  // list as invalid.
  rowsIn: ({ last_checkin }) => recordsOf(last_checkin),
  store: by(storeLastCheckins),
});
