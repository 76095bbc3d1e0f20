import { date, table, text, texts } from '../engine/fields';

/** What is known of codes that the back office has changed. */

/**
 * Prices and stock that the back office sent for a former code, and that have the present one since. `sent` is when
 * the row last arrived, for tables that store it.
 */
export const renamed_row = table(
  'row_key',
  { table: text, row_key: text, sent: date.maybe },
  { per: 'table', index: ['table'] },
);

/** The codes in a table that belonged to different records with the same id when a download began or ended. */
export const codes_apart = table('table', { table: text, noted_at: date, codes: texts });
