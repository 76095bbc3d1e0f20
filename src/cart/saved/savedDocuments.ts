/*
 * Builds the list of one salesperson's documents of one type. The orders are read first; their
 * numbers, customer codes and visit ids then serve to fetch names, branches, line counts, visits,
 * companions and standings for all of them together, instead of document by document. The last
 * step joins everything in memory, with a fallback wherever a related row is missing.
 */
import { type Companion, companionsById } from '@/documents/companions';
import { ENTERED, enteredHeader } from '@/documents/enteredHeader';
import { amountToPay } from '@/documents/totals';
import { CONSIGNMENT, Consignment_return_num, NOT_DELETED, SALES } from '@/foundation/constants/values';
import { outboxText } from '@/outbox/outboxTexts';
import { type Standing, standings } from '@/outbox/standing';
import { among, any, eq } from '@/storage/engine/conditions';
import { customerNames } from '@/storage/readers/customerNames';
import type { CompanyStore } from '@/storage/schema/tables';

/** The list of saved documents. Their lines are only read when one is opened. */

export interface Visit {
  readonly id: string;
  readonly person: string;
  readonly from: Date;
  /** `undefined` while the visit is in progress. */
  readonly to?: Date;
}

export interface SavedDocument {
  readonly order_id: string;
  /**
   * The customer's code if no name is found, for instance after the customer was deleted.
   */
  readonly cust_name: string;
  /** A name that was entered for the document in place of the customer's. */
  readonly shownAs?: string;
  readonly branch_name: string;
  readonly wh_name: string;
  readonly order_date: string;
  readonly order_delivery_date: string;
  readonly order_delivery_note: string;
  readonly isBundle: boolean;
  readonly isReturn: boolean;
  readonly num_of_dob_items: number;
  readonly num_of_exchange_items: number;
  readonly visits: readonly Visit[];
  /**
   * Depends on the ids noted in the document, so it can be true while `visits` is empty because
   * their rows are gone.
   */
  readonly isOfVisit: boolean;
  readonly amount: number;
  readonly companions: readonly Companion[];
  readonly standing: Standing | undefined;
}

/**
 * Goes from document to branch id to name: SO-2 with branch 4 named " Klang " gives "Klang".
 * Documents without a branch id, or with 0, are missing from the map; an id without a matching
 * branch gives an empty name.
 */
const branchNames = (db: CompanyStore, documentIds: readonly string[]): ReadonlyMap<string, string> => {
  const noted = db
    .from('branch_order')
    .where(among('order_id', documentIds))
    .pick('order_id', 'branch_id')
    .filter(({ branch_id }) => branch_id);
  const branches = db
    .from('customer_salesperson_branch')
    .where(
      among(
        'branch_id',
        noted.flatMap(({ branch_id }) => branch_id ?? []),
      ),
    )
    .pick('branch_id', 'branch_name');
  const names = new Map(branches.map((branch) => [branch.branch_id, branch.branch_name]));
  return new Map(
    noted.map(({ order_id, branch_id }) => [order_id ?? '', names.get(branch_id ?? 0)?.trim() ?? '']),
  );
};

/** Counts the lines delivered on behalf of others, or exchanged. */
const oddLines = (db: CompanyStore, documentIds: readonly string[]) => {
  // Reads the lines of all the documents in one query; the returned function then counts in
  // memory. A line with both marks counts once for each field.
  const lines = db
    .from('order_item_table')
    .where(among('order_id', documentIds), eq('status', NOT_DELETED))
    .where(any(eq('is_dob', true), eq('is_exchange', true)))
    .pick('order_id', 'is_dob', 'is_exchange');
  return (order_id: string, field: 'is_dob' | 'is_exchange'): number =>
    lines.filter((line) => line.order_id === order_id && line[field]).length;
};

/**
 * A status of 0 leaves `to` undefined whatever end date is stored, so the status alone decides
 * whether a visit is in progress.
 */
const visitsById = (db: CompanyStore, ids: readonly string[]): ReadonlyMap<string, Visit> =>
  new Map(
    db
      .from('check_in_table')
      .where(among('check_in_id', ids))
      .pick('check_in_id', 'person_meet', 'check_in_date', 'check_out_date', 'status')
      .map((visit) => [
        visit.check_in_id,
        {
          id: visit.check_in_id,
          person: visit.person_meet ?? '',
          from: visit.check_in_date,
          to: visit.status === 0 ? undefined : visit.check_out_date,
        },
      ]),
  );

/** Excludes the lines, which would take longer to read than everything else. */
const LISTED = [
  ...ENTERED,
  'order_id',
  'cust_code',
  'checkin',
  'has_event_items',
  'grand_total',
  'grand_total_tax',
] as const;

export const savedDocuments = (
  db: CompanyStore,
  salesperson_id: number,
  doc_type: string,
): SavedDocument[] => {
  const documents = db
    .from('order_table')
    .where({ salesperson_id, doc_type })
    .pick(...LISTED);
  const ids = documents.map(({ order_id }) => order_id);
  // Missing customer codes become empty arrays, which `flatMap` drops, so the lookup gets real
  // codes only.
  const customers = customerNames(
    db,
    documents.flatMap(({ cust_code }) => cust_code ?? []),
  );
  const branches = branchNames(db, ids);
  const countOf = oddLines(db, ids);
  const visits = visitsById(
    db,
    documents.flatMap(({ checkin }) => checkin),
  );
  // Sales orders alone get this text for drafts, to tell the user that a draft isn't an order yet.
  const draftText = doc_type === SALES ? outboxText('not_ordered') : undefined;
  const standing = standings(db, 'document', ids, draftText);
  const companions = companionsById(db, ids);

  // Keeps the order in which the documents were read.
  return documents.map((document) => {
    const { order_id, cust_code, checkin } = document;
    const header = enteredHeader(document);
    // Takes the first field that has both a realm and a value, so an empty text or a 0 is passed
    // over. A value of 12 is shown as "12", and letters become capitals.
    const named = header.udf_fields.find((field) => field.rest?.realm && field.value);
    return {
      order_id,
      cust_name: customers.get(cust_code ?? '') || (cust_code ?? ''),
      // The office may name an option by a number.
      shownAs: named && String(named.value).toUpperCase(),
      branch_name: branches.get(order_id) ?? '',
      wh_name: header.warehouse?.wh_name ?? '',
      order_date: header.order_date,
      order_delivery_date: header.order_delivery_date ?? '',
      order_delivery_note: header.order_delivery_note ?? '',
      isBundle: document.has_event_items ?? false,
      isReturn: doc_type === CONSIGNMENT && header.consignment_type === Consignment_return_num,
      num_of_dob_items: countOf(order_id, 'is_dob'),
      num_of_exchange_items: countOf(order_id, 'is_exchange'),
      visits: checkin.flatMap((id) => visits.get(id) ?? []),
      isOfVisit: checkin.length > 0,
      amount: amountToPay(document),
      companions: companions.get(order_id) ?? [],
      standing: standing.get(order_id),
    };
  });
};
