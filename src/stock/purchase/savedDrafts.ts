/*
 * Finds a salesperson's drafts within a range of days, at one location or all, and adds to each
 * how its sending stands. The store query picks the uncancelled drafts of that person; days and
 * location are then filtered in memory. A draft that the office has accepted in its present form
 * gets its own standing in place of the one from the outbox.
 */
import { getFormattedDate } from '@/foundation/helper/dateTexts';
import { baseSortOrOrderBy } from '@/foundation/helper/sort';
import { entryOf } from '@/outbox/outboxTable';
import { contentOf } from '@/outbox/post';
import { type Standing, withStanding } from '@/outbox/standing';
import type { CompanyStore } from '@/storage/schema/tables';
import { DOC_STATUS, type PurchaseRequest } from './requestData';
import { requestText } from './requestTexts';

export interface PurchaseReqFilters {
  readonly date: {
    readonly from: Date;
    readonly to: Date;
    readonly type: 'doc_date' | 'delivery_date';
  };
  /** A warehouse code, or "" for all. */
  readonly location: string;
}

export interface SavedDraft extends PurchaseRequest {
  readonly standing: Standing | undefined;
}

/** Drafts can remain here after they were sent. */
const isAtOffice = (db: CompanyStore, id: string): boolean => {
  const item = { kind: 'purchaseRequest', id, as: 'final' } as const;
  // Accepted once isn't enough: after an edit that alters its content, the draft no longer matches
  // what was taken and keeps its ordinary standing.
  const entry = entryOf(db, item);
  return entry?.sent_as === 'final' && entry.answer === 'taken' && entry.content === contentOf(db, item);
};

/** Newest first. */
export const savedDrafts = (
  db: CompanyStore,
  salesperson_id: number,
  { date, location }: PurchaseReqFilters,
): SavedDraft[] => {
  const [from, to] = [getFormattedDate(date.from), getFormattedDate(date.to)];
  const drafts = db
    .from('purchase_request_coll')
    .where({ salesperson_id, cancel_status: 0, doc_status: DOC_STATUS.draft })
    .all()
    .filter((request) => {
      // Days are compared as text, which works because '2026-12-31' sorts before '2027-01-02'. A
      // missing date becomes "" and falls before any range.
      const day = request[date.type] ?? '';
      return day >= from && day <= to && (location === '' || request.location === location);
    });
  const there = { tone: 'good', text: requestText('there') } as const;
  return baseSortOrOrderBy(
    withStanding(db, 'purchaseRequest', drafts, ({ doc_id }) => doc_id).map((draft) =>
      isAtOffice(db, draft.doc_id) ? { ...draft, standing: there } : draft,
    ),
    'doc_id',
    'desc',
  );
};
