/*
 * Saves sent templates and their products in one write, then reads the templates back for the
 * caller. Each record either removes its template or is merged into it, and a refused record
 * doesn't keep the others from being stored.
 */
import { entriesOf } from '@/foundation/helper/entriesOf';
import type { CompanyStore, Row } from '../schema/tables';
import { storeOnlineProducts } from './rows/storeOnlineProducts';
import { storeGood } from './storeEach';
import { storeReply } from './storeReply';
import { asNumber, asText, recordsOf, type ServerRecord, toRow } from './toRow';

type Template = Row<'stocktemplate'>;

/** Merges two lists of texts without duplicates. */
const joined = (sent: unknown, stored: readonly string[] = []): string[] => [
  ...new Set([...(entriesOf(sent) ?? []), ...stored].filter((entry) => typeof entry === 'string')),
];

/**
 * A missing status counts as 0, so such a template is deleted and such a line is dropped.
 */
const isActive = (record: ServerRecord): boolean => Math.trunc(asNumber(record.active_status)) === 1;

const storeTemplate = (db: CompanyStore, record: ServerRecord): void => {
  const id = asText(record.id);
  // Read before the upsert, which overwrites the lists: stored ['A', 'B'] and sent ['B', 'C']
  // become ['B', 'C', 'A'].
  const stored = db.get('stocktemplate', id);
  if (!isActive(record)) {
    db.from('stocktemplate').where({ id }).delete();
    return;
  }
  const lines = recordsOf(record.details).filter(
    (line) => typeof line.dtl_code === 'string' && isActive(line),
  );
  // `toRow` doesn't convert lists, so they are given here. The details are replaced, not merged.
  db.upsert(
    'stocktemplate',
    toRow('stocktemplate', record, {
      cust_code: joined(record.cust_code, stored?.cust_code),
      salesperson_id: joined(record.salesperson_id, stored?.salesperson_id),
      details: lines.map((line) => toRow('stocktemplatedtl', line)),
    }),
  );
};

/**
 * Stores templates for stock takes and transfers with their products. A known template keeps its customers
 * and salespeople in addition to the new ones. Returns the active templates as stored.
 */
export const v3db_insertStockTemplate = (templates: unknown): Template[] =>
  storeReply((db) => {
    const records = recordsOf(templates);
    const products = records.flatMap((record) => recordsOf(record.products));
    db.write(() => {
      storeGood(db, records, (part) => {
        for (const record of part) storeTemplate(db, record);
      });
      storeGood(
        db,
        products.filter((product) => product.product_code),
        (part) => storeOnlineProducts(db, part),
      );
    });
    // `?? []` drops templates that aren't stored, such as inactive ones. If an update was refused,
    // the earlier version is returned.
    return records.flatMap((record) => db.get('stocktemplate', asText(record.id)) ?? []);
  }, []);
