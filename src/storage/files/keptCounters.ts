import { parseJson } from '@/foundation/helper/parseJson';
import { ISSUED } from '@/platform/deviceId';
import { deviceStore } from '@/platform/deviceStore';
import { report } from '@/platform/report';
import { among } from '../engine/conditions';
import type { CompanyStore, Row } from '../schema/tables';

/**
 * Copies of the document counters outside the company's database. If the database is lost or restored from a
 * backup, counting continues from the copy: with a reused number, the back office would replace the earlier
 * document.
 */

type Numbers = Row<'doc_id'>;

/** The higher of two counters such as "SO-41" and "SO-42". With a different prefix, the stored one wins. */
const later = (stored: string, kept: string): string => {
  const [head, number] = stored.split('-');
  const [keptHead, keptNumber] = kept.split('-');
  return head === keptHead && Number(keptNumber) > Number(number) ? kept : stored;
};

const countersOf = (row: Numbers): [field: string, counter: string][] =>
  Object.entries(row).filter(([field, value]) => field.endsWith('_prefix') && value) as [string, string][];

export const keepCounters = (file: string, db: CompanyStore): void => {
  const start = `${ISSUED}${file}:`;

  const bringUp = (row: Numbers): void => {
    const key = start + row.loginId;
    const text = deviceStore.get(key);
    const kept = (parseJson(text) || {}) as Record<string, string>;
    const stored = countersOf(row);
    const latest = stored.map(([field, counter]) => [field, later(counter, kept[field] ?? '')]);
    if (String(latest) !== String(stored)) {
      db.upsert('doc_id', { loginId: row.loginId, ...Object.fromEntries(latest) });
    }
    const next = JSON.stringify({ ...kept, ...Object.fromEntries(latest) });
    if (next !== text) deviceStore.set(key, next);
  };

  const bringUpAll = (logins: readonly unknown[]): void => {
    const rows = db.from('doc_id').where(among('loginId', logins.map(Number)));
    for (const row of rows.all()) bringUp(row);
  };

  const known = (): string[] =>
    deviceStore
      .keys()
      .filter((key) => key.startsWith(start))
      .map((key) => key.slice(start.length));

  try {
    bringUpAll(known());
  } catch (error) {
    report(error, 'comparing the counters of document numbers');
  }
  db.onChange('doc_id', ({ inserted, modified }) => {
    // The back office sends the counters of all users, but only those who have used this device need a copy.
    const isKnown = inserted.length > 0 ? new Set(known()) : undefined;
    bringUpAll([...modified, ...inserted.filter((login) => isKnown?.has(String(login)))]);
  });
};
