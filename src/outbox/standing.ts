import { fingerprint } from '@/foundation/helper/fingerprint';
import { among } from '@/storage/engine/conditions';
import type { CompanyStore } from '@/storage/schema/tables';
import { KINDS, type KindName } from './kinds';
import { type Entry, entryIdOf } from './outboxTable';
import { outboxText } from './outboxTexts';

/** The state of stored records, derived from the last transfer and the current content. */
export interface Standing {
  /** `draft`: the server has only a draft. `bad`: something went wrong. */
  readonly tone: 'quiet' | 'good' | 'draft' | 'bad';
  readonly text: string;
}

const HERE = (): Standing => ({ tone: 'quiet', text: outboxText('here') });

/** For stock takes, a draft on the server is enough. */
const atOffice = (kind: KindName, text = outboxText('not_transferred')): Standing =>
  kind === 'stockTake' ? { tone: 'good', text: outboxText('draft_there') } : { tone: 'draft', text };

/** Stock takes can't be deleted on the server, so their text must not suggest it. */
export const noAnswerText = (kind: KindName): string =>
  outboxText(kind === 'stockTake' ? 'no_answer_for_good' : 'no_answer');

const standingOf = (
  kind: KindName,
  { sent_as, answer, reason, waits }: Entry,
  isChanged: boolean,
  draft: Standing,
): Standing => {
  if (waits) return { tone: 'quiet', text: outboxText(sent_as === 'cancelled' ? 'deleted' : 'waits') };
  if (answer === 'refused') {
    const values = { reason: reason ?? '' };
    if (isChanged) return { tone: 'quiet', text: outboxText('saved_since', values) };
    return { tone: 'bad', text: outboxText(sent_as === 'cancelled' ? 'not_deleted' : 'refused', values) };
  }
  if (!sent_as) return HERE();
  if (sent_as === 'draft') {
    return answer === 'taken' && !isChanged ? draft : HERE();
  }
  return { tone: 'bad', text: answer === 'taken' ? outboxText('changed_on_way') : noAnswerText(kind) };
};

/** For records of one kind, by id. `draftText` replaces the text for drafts on the server. */
export const standings = (
  db: CompanyStore,
  kind: KindName,
  ids: readonly string[],
  draftText?: string,
): ReadonlyMap<string, Standing> => {
  const entries = new Map(
    db
      .from('outbox')
      .where(
        among(
          'entry_id',
          ids.map((id) => entryIdOf(kind, id)),
        ),
      )
      .all()
      .map((entry) => [entry.record_id, entry]),
  );
  const draft = atOffice(kind, draftText);
  const contents = KINDS[kind].contents(db, [...entries.keys()]);
  return new Map(
    ids.map((id) => {
      const entry = entries.get(id);
      if (!entry) return [id, HERE()];
      const isChanged = entry.content !== null && entry.content !== fingerprint(contents.get(id));
      return [id, standingOf(kind, entry, isChanged, draft)];
    }),
  );
};

/** Adds the state to records for a list. */
export const withStanding = <Stored extends object>(
  db: CompanyStore,
  kind: KindName,
  records: readonly Stored[],
  idOf: (record: Stored) => string,
): (Stored & { readonly standing: Standing | undefined })[] => {
  const known = standings(db, kind, records.map(idOf));
  return records.map((record) => ({ ...record, standing: known.get(idOf(record)) }));
};
