import { parseJson } from '@/foundation/helper/parseJson';
import { deviceStore } from '@/platform/deviceStore';
import { flush } from '@/platform/sqlite';
import { among } from '../engine/conditions';
import type { CompanyStore, Row } from '../schema/tables';
import { fileOf } from './companyList';

/**
 * Outbox entries that were sent while the database could not be saved, for example on a full disk. Without
 * them the database, once reopened, would reuse their numbers, and the back office would replace the earlier
 * documents.
 */

type Entry = Row<'outbox'>;

const keyOf = (file: string): string => `@sentUnkept:${file}`;

const entriesOf = (file: string): Entry[] => {
  const entries = (parseJson(deviceStore.get(keyOf(file))) ?? []) as Entry[];
  return entries.map((entry) => ({ ...entry, sent_at: entry.sent_at && new Date(entry.sent_at) }));
};

export const noteSentUnkept = (company: string, entry: Entry): void => {
  const file = fileOf(company);
  const others = entriesOf(file).filter(({ entry_id }) => entry_id !== entry.entry_id);
  deviceStore.set(keyOf(file), JSON.stringify([...others, entry]));
};

export const takeSentUnkept = async (file: string, db: CompanyStore): Promise<void> => {
  const isNewer = ({ entry_id, sent_at }: Entry): boolean =>
    Number(sent_at) > Number(db.get('outbox', entry_id)?.sent_at ?? 0);
  const entries = entriesOf(file);
  if (entries.length === 0) return;
  const payments = entries.filter(({ kind }) => kind === 'payment').map(({ record_id }) => record_id);
  db.write(() => {
    db.upsert('outbox', entries.filter(isNewer));
    // A sent cart still has its lines, and keeps its number for them; a sent payment leaves nothing behind.
    db.from('document_draft').where(among('order_id', payments)).update({ order_id: null });
  });
  await flush();
  deviceStore.remove(keyOf(file));
};
