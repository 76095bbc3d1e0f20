import { BIND_TYPE_PAYMENT, BIND_TYPE_PAYMENT_CHEQUE } from '@/foundation/constants/values';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { isOffline } from '@/server/reachability';
import { uploadsOf } from '@/storage/access/uploadBindings';
import { among, not } from '@/storage/engine/conditions';
import type { CompanyStore } from '@/storage/schema/tables';
import { inTurn } from './inTurn';
import type { Item, Reply } from './kind';
import { KINDS } from './kinds';
import { entryIdOf, entryOf, forgetRecord } from './outboxTable';
import { outboxText } from './outboxTexts';
import { contentOf, DeviceFull, isAllKept, isStored, noteWaiting, post, refuse } from './post';
import { showProgress } from './progress';
import { isGivenUp, turnOf } from './underWay';

/**
 * Sends a record with its parts. They are removed from the device together after the server has accepted all
 * of them.
 */

/** A payment can have the same number as its document, but each has its own photos. */
const uploadsWith = (db: CompanyStore, { kind, id }: Item) => {
  const ofPayment = among('upload_bind_type', [BIND_TYPE_PAYMENT, BIND_TYPE_PAYMENT_CHEQUE]);
  return uploadsOf(db, id).where(kind === 'payment' ? ofPayment : not(ofPayment));
};

const photosOf = (db: CompanyStore, item: Item): Item[] =>
  item.as === 'final'
    ? uploadsWith(db, item)
        .pick('upload_filename')
        .map(({ upload_filename }) => ({ kind: 'photo', id: upload_filename, as: item.as }))
    : [];

/** In sending order. */
const partsOf = (db: CompanyStore, item: Item): Item[] => {
  const parts = KINDS[item.kind].parts?.(db, item) ?? [];
  return [...[...parts, item].flatMap((part) => photosOf(db, part)), ...parts];
};

/** False if one of the records was changed or cancelled in the meantime and has to be sent again. */
const areAsSent = (db: CompanyStore, items: readonly Item[]): boolean => {
  const sent = new Set(items.map(({ kind, id }) => entryIdOf(kind, id)));
  const isSame = (item: Item): boolean => {
    if (item.as === 'cancelled') return true;
    const entry = entryOf(db, item);
    // Customers send photos as drafts, before their order.
    const isSentAs = item.kind === 'photo' || entry?.sent_as === item.as;
    return (
      isSentAs &&
      entry?.content === contentOf(db, item) &&
      photosOf(db, item).every(({ kind, id }) => sent.has(entryIdOf(kind, id)))
    );
  };
  return items.every(isSame);
};

const removeSent = (db: CompanyStore, items: readonly Item[]): void => {
  for (const item of items) {
    KINDS[item.kind].remove(db, item.id);
    uploadsWith(db, item).delete();
    forgetRecord(db, item);
  }
};

export const hasNoAnswer = ({ isTaken, reason }: Reply): boolean => !isTaken && reason === undefined;

/** Cancellations are repeated in the background, so the next record doesn't have to wait for a reply. */
export const mayGoOn = ({ as }: Item, reply: Reply): boolean =>
  reply.isTaken || (as === 'cancelled' && hasNoAnswer(reply));

export interface Delivery {
  readonly reply: Reply;
  /** Records to send next. They are sent in the background from now on, even after a restart. */
  readonly next: readonly Item[];
}

/** Without a connection the record stays unsent, unless an earlier attempt may have reached the server. */
const cannotLeave = async (db: CompanyStore, item: Item): Promise<boolean> => {
  const entry = entryOf(db, item);
  const mayHaveArrived = entry?.sent_as === 'final' && entry.answer === null;
  return item.as !== 'cancelled' && !mayHaveArrived && (await isOffline());
};

export const deliver = async (db: CompanyStore, item: Item, client: string): Promise<Delivery> => {
  const { kind, id, as } = item;
  const missing = isStored(db, item) && KINDS[kind].whatIsMissing?.(db, item);
  if (missing) return { reply: refuse(db, item, { isTaken: false, reason: missing }), next: [] };
  if (await cannotLeave(db, item)) return { reply: { isTaken: false, isUnsent: true }, next: [] };
  if (as === 'final' && !(await isAllKept())) throw new DeviceFull('Nothing can be stored');

  const parts = partsOf(db, item);
  const photos = parts.filter((part) => part.kind === 'photo');
  for (const part of parts) {
    const place = photos.indexOf(part) + 1;
    if (place > 0) showProgress(kind, id, outboxText('photo', { place, all: photos.length }));
    const reply = await inTurn(turnOf(client, part), () => post(db, part, client));
    if (mayGoOn(part, reply)) continue;
    const reason = place > 0 ? currentLanguage.language().img_fail : reply.reason;
    return { reply: refuse(db, item, { isTaken: false, reason }), next: [] };
  }
  const reply = await post(db, item, client);
  if (!mayGoOn(item, reply)) return { reply, next: [] };
  if (as === 'final' && isGivenUp(db, client, item)) return { reply, next: [] };

  return db.write(() => {
    const sent = as === 'draft' ? [] : [...parts, item];
    if (!areAsSent(db, sent)) {
      return { reply: { isTaken: false, reason: outboxText('it_changed') }, next: [] };
    }
    const next = KINDS[kind].after?.(db, item) ?? [];
    // What belongs to a deleted record stays valid until the server has cancelled that record, unless it was never
    // sent. Noted before it is removed, because the credit note for exchanged goods is made from the sale.
    const mayBeThere = !reply.isTaken && entryOf(db, item)?.was_final !== null;
    const awaited = mayBeThere ? entryIdOf(kind, id) : undefined;
    for (const follower of next) if (follower.as === 'cancelled') noteWaiting(db, follower, awaited);
    if (reply.isTaken) KINDS[kind].onTaken?.(db, item);
    removeSent(db, sent);
    for (const follower of next) if (follower.as !== 'cancelled') noteWaiting(db, follower);
    return { reply, next };
  });
};
