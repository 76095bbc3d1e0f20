import type { CompanyStore, Row } from '../schema/tables';

/** The promotional bundles on offer, newest first. */
export const activeEvents = (db: CompanyStore): Row<'bundle_events'>[] =>
  db.from('bundle_events').where({ active_status: 1 }).sort('created_at', 'down').all();
