import { boolean, date, integer, table, text } from '../engine/fields';

/** What is being entered and sent, beside the records themselves. */

/**
 * Everything that was sent to the back office, or has to be. A row stays when its record is gone: its
 * number is given to nobody else.
 */
export const outbox = table(
  'entry_id',
  {
    /** Kind and id: what is sent again takes the place of what was sent before. */
    entry_id: text,
    kind: text,
    record_id: text,
    /** Whose it is: only he is told what became of it. */
    salesperson_id: integer,
    /** "draft", "final" or "cancelled"; nothing: it was never sent. */
    sent_as: text.maybe,
    sent_at: date.maybe,
    /** A fingerprint of what was sent, to be compared with what is there. */
    content: text.maybe,
    /** "taken" or "refused"; nothing: no readable answer came, so that the office may have it. */
    answer: text.maybe,
    reason: text.maybe,
    /** It is sent again by itself until the office answers. */
    waits: boolean.or(false),
    /** What is sent, as JSON, where no other table keeps it. */
    record: text.maybe,
    /** The sale whose returned or exchanged goods this credit note credits. */
    made_for: text.maybe,
  },
  { index: ['record_id', 'waits', 'made_for'] },
);

/** What is known of a document that is being entered, besides its lines: one for each person and type. */
export const document_draft = table('draft_id', {
  draft_id: text,
  salesperson_id: integer,
  doc_type: text,
  /** The number that it will bear. */
  order_id: text.maybe,
  /** What was entered about it, as JSON. */
  header: text.maybe,
  /** The saved document of this type for which another customer is chosen, but not stored yet. */
  edited_id: text.maybe,
  /** The visit during which it is made. */
  check_in_id: text.maybe,
});

/** A draft can still change at the office; what is sent for good can't. */
export type SentAs = 'draft' | 'final' | 'cancelled';
