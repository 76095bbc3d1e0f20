import { boolean, date, integer, table, text } from '../engine/fields';

/**
 * Everything that was or must be sent to the back office. Entries outlive their records, so that document
 * numbers are never reused.
 */
export const outbox = table(
  'entry_id',
  {
    /** Kind and record id, so that sending again replaces the entry. */
    entry_id: text,
    kind: text,
    record_id: text,
    /** The salesperson who is notified of the result. */
    salesperson_id: integer,
    /** "draft", "final" or "cancelled"; null if it was never sent. */
    sent_as: text.maybe,
    sent_at: date.maybe,
    /** Fingerprint of the sent content, to detect later changes. */
    content: text.maybe,
    /** "taken" or "refused"; null if no valid reply arrived, so the back office may have received it. */
    answer: text.maybe,
    reason: text.maybe,
    /** Sent again automatically until the back office replies. */
    waits: boolean.or(false),
    /** The entry of a document whose cancellation has no reply yet: this one is cancelled only after it. */
    cancelled_after: text.maybe,
    /** Of a cancelled record: the back office may have had it as final. Null if it was never sent. */
    was_final: boolean.maybe,
    /** The content as JSON if no other table stores it. */
    record: text.maybe,
    /** The sale whose returned or exchanged items this credit note covers. */
    made_for: text.maybe,
    /** JSON record of the last knock-off that was sent with a credit note, to cancel it if necessary. */
    knock_off: text.maybe,
  },
  { index: ['record_id', 'waits', 'made_for'] },
);

/**
 * The state of a document being entered, apart from its lines. There is one per salesperson and document
 * type.
 */
export const document_draft = table('draft_id', {
  draft_id: text,
  salesperson_id: integer,
  doc_type: text,
  /** The reserved document number. */
  order_id: text.maybe,
  /** Header fields as JSON. */
  header: text.maybe,
  /** The visit during which the document is entered. */
  check_in_id: text.maybe,
  /** JSON list of the payments that were sent before the document was saved. */
  sent_apart: text.maybe,
});

/** The back office can still change a draft, but not a final document. */
export type SentAs = 'draft' | 'final' | 'cancelled';
