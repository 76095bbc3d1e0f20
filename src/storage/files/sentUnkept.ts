import { BUNDLE_DRAFT, PAYMENT } from '@/foundation/constants/values';
import { parseJson } from '@/foundation/helper/parseJson';
import { tell } from '@/foundation/messages';
import { ownTexts } from '@/foundation/texts/ownTexts';
import { deviceStore } from '@/platform/deviceStore';
import { flush } from '@/platform/sqlite';
import { deleteDraftPhotos } from '../access/uploadBindings';
import { deleteCart } from '../delete/cart';
import { among, ne } from '../engine/conditions';
import type { CompanyStore, Row } from '../schema/tables';
import { activeCompany, activeSalesperson, fileOf } from './companyList';

/**
 * Outbox entries that were sent while the database could not be saved, for example on a full disk. Without
 * them the database, once reopened, would reuse their numbers, and the back office would replace the earlier
 * documents.
 */

const text = ownTexts({
  en: {
    sent: 'This device was full when Ventora was closed, but the office has @ids. The cart is empty for the next customer.',
  },
  zh: { sent: '上次关闭 Ventora 时设备空间已满，但公司已收到 @ids。购物车已清空，可为下一位客户下单。' },
});

interface Entry extends Row<'outbox'> {
  /** Ids of the order's promotional bundles. */
  readonly bundles?: readonly string[];
}

const keyOf = (file: string): string => `@sentUnkept:${file}`;

const entriesOf = (file: string): Entry[] => {
  const entries = (parseJson(deviceStore.get(keyOf(file))) ?? []) as Entry[];
  return entries.map((entry) => ({ ...entry, sent_at: entry.sent_at && new Date(entry.sent_at) }));
};

export const noteSentUnkept = (company: string, db: CompanyStore, entry: Row<'outbox'>): void => {
  const file = fileOf(company);
  const picked = db.from('bundle_event_cart').where({ order_id: entry.record_id }).pick('random_id');
  const bundles = picked.map(({ random_id }) => random_id);
  const others = entriesOf(file).filter(({ entry_id }) => entry_id !== entry.entry_id);
  deviceStore.set(keyOf(file), JSON.stringify([...others, { ...entry, bundles }]));
};

/** Without a reply, a document keeps its cart, so that it can be sent again under the same number. */
const isDone = ({ kind, sent_as, answer }: Entry): boolean =>
  kind === 'payment' || (kind === 'document' && sent_as === 'final' && answer === 'taken');

/** Bundle carts have no number until they are saved. Those that were sent get theirs back. */
const numberBundleCarts = (db: CompanyStore, entries: readonly Entry[]): void => {
  const unsaved = db.from('bundle_event_cart').where({ is_saved: false });
  for (const { record_id, bundles = [] } of entries) {
    const salesperson_id = unsaved.where(among('random_id', bundles)).first()?.salesperson_id;
    if (!salesperson_id) continue;
    const draft = { draft_id: `${BUNDLE_DRAFT}:${salesperson_id}`, doc_type: BUNDLE_DRAFT, salesperson_id };
    db.upsert('document_draft', { ...draft, order_id: record_id });
  }
};

export const takeSentUnkept = async (file: string, db: CompanyStore): Promise<void> => {
  const isNewer = ({ entry_id, sent_at }: Entry): boolean =>
    Number(sent_at) > Number(db.get('outbox', entry_id)?.sent_at ?? 0);
  const entries = entriesOf(file);
  if (entries.length === 0) return;
  db.write(() => numberBundleCarts(db, entries));
  const numbers = entries.filter(isDone).map(({ record_id }) => record_id);
  const drafts = db.from('document_draft').where(among('order_id', numbers));
  const sentCarts = drafts.where(ne('doc_type', PAYMENT)).all();
  db.write(() => {
    // Clears the reply, so that a record that is still stored here is sent again under the same id.
    db.upsert(
      'outbox',
      entries.filter(isNewer).map(({ bundles: _, ...entry }) => ({ ...entry, answer: null })),
    );
    for (const { doc_type, salesperson_id, order_id } of sentCarts) {
      deleteCart(db, doc_type, salesperson_id);
      deleteDraftPhotos(db, salesperson_id, order_id ?? '');
    }
    drafts.update({ order_id: null, header: null, check_in_id: null });
  });
  const own = sentCarts.filter(({ salesperson_id }) => salesperson_id === activeSalesperson());
  if (own.length > 0 && file === fileOf(activeCompany())) {
    void tell(text('sent', { ids: own.map(({ order_id }) => order_id).join(', ') }));
  }
  await flush();
  deviceStore.remove(keyOf(file));
};
