import type { CompanyStore, Row } from '../schema/tables';

/** Newest first. */
export const activeEvents = (db: CompanyStore): Row<'bundle_events'>[] =>
  db.from('bundle_events').where({ active_status: 1 }).sort('created_at', 'down').all();
