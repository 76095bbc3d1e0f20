/*
 * Tests the list of saved documents, the standing shown for each and the refusal to copy an empty
 * one, against a test company's store. The store is filled once and then shared, so the tests
 * depend on their order: later ones find the replies and quantities that earlier ones left behind.
 * Replies are written straight to the outbox, without anything being sent.
 */
import { beforeAll, expect, it } from 'vitest';
import { savedDocument } from '@/documents/savedDocument';
import { openTestCompany } from '@/documents/testCompany';
import type { Reply } from '@/outbox/kind';
import { noteAnswer, noteSending } from '@/outbox/outboxTable';
import { contentOf } from '@/outbox/post';
import { answerDialog, currentDialog } from '@/platform/dialogs';
import { companyDB } from '@/storage/files/companyDB';
import type { SentAs } from '@/storage/schema/outbox';
import type { Draft } from '@/storage/schema/tables';
import { askToCopy } from './askToCopy';
import { savedDocuments } from './savedDocuments';

/**
 * The defaults match what `listed` asks for, salesperson 7 and type sales, so a test row names
 * only what makes it different.
 */
const document = (order_id: string, more: Draft<'order_table'> = {}): Draft<'order_table'> => ({
  random_id: order_id,
  order_id,
  order_date: '2026-03-05 09:30',
  order_remark: '',
  order_status: 0,
  cust_code: 'C1',
  grand_total: 10,
  grand_total_tax: 10.6,
  salesperson_id: 7,
  doc_type: 'sales',
  ...more,
});

/**
 * Status 0 makes it a line that counts; a test overrides it to get a deleted one.
 */
const line = (order_item_id: number, order_id: string, more: Draft<'order_item_table'> = {}) => ({
  order_item_id,
  order_id,
  quantity: 1,
  unit_uom: 'PCS',
  sub_total: 5,
  status: 0,
  random: '1',
  ...more,
});

const listed = () => savedDocuments(companyDB(), 7, 'sales');

beforeAll(async () => {
  const db = await openTestCompany();
  // Removes existing orders, so that the expected list consists of the rows below.
  db.from('order_table').delete();
  db.upsert('customer_table', { cust_id: 1, cust_code: 'C1', cust_company_name: 'ABC Trading (M) Sdn Bhd' });
  // The blanks around the name are deliberate: the list is expected to show "Klang".
  db.upsert('customer_salesperson_branch', {
    branch_id: 4,
    cust_id: 1,
    salesperson_id: 7,
    branch_code: 'C1-1',
    branch_name: ' Klang ',
    branch_active: 1,
  });
  // Status 0 without an end date is a visit in progress. Months count from 0 in `Date`, so 2 is
  // March.
  db.upsert('check_in_table', {
    random_id: '1',
    check_in_id: 'CI-1',
    check_in_date: new Date(2026, 2, 5, 9, 0),
    cust_id: 1,
    cust_name: 'ABC',
    person_meet: 'Mei',
    salesperson_id: 7,
    status: 0,
  });
  const udf = [{ code: 'S', type: 'input', value: 'Pop-up stall', rest: { realm: 'cust_company_name' } }];
  // SO-2 has a visit and an escaped "&"; SO-1 has a customer code without a customer, and an
  // entered name. SO-3 belongs to another salesperson and INV-1 is of another type, so neither may
  // be listed.
  db.upsert('order_table', [
    document('SO-2', { checkin: ['CI-1'], order_delivery_note: 'A &amp; B' }),
    document('SO-1', { cust_code: 'GONE', udf_values: JSON.stringify(udf) }),
    document('SO-3', { salesperson_id: 8 }),
    document('INV-1', { doc_type: 'invoice' }),
  ]);
  db.upsert('branch_order', { order_id: 'SO-2', order_type: 'SO', salesperson_id: 7, branch_id: 4 });
  db.upsert('order_item_table', [
    line(1, 'SO-2', { is_dob: true }),
    line(2, 'SO-2', { is_dob: true, status: 1 }),
    line(3, 'SO-2', { is_exchange: true }),
    line(4, 'SO-1', { is_exchange: true }),
  ]);
});

it("lists the salesperson's documents of one type as they were saved, even if the customer was deleted", () => {
  // `toMatchObject` also compares the length of an array, so an extra document would fail the
  // test.
  expect(listed()).toMatchObject([
    {
      order_id: 'SO-2',
      cust_name: 'ABC Trading (M) Sdn Bhd',
      branch_name: 'Klang',
      order_delivery_note: 'A & B',
      num_of_dob_items: 1,
      num_of_exchange_items: 1,
      visits: [{ person: 'Mei', to: undefined }],
      isOfVisit: true,
      amount: 10,
    },
    { order_id: 'SO-1', cust_name: 'GONE', shownAs: 'POP-UP STALL', branch_name: '', isOfVisit: false },
  ]);
});

it('lists a document whose entered name is a number', () => {
  const udf = [{ code: 'S', type: 'select', value: 12, rest: { realm: 'cust_company_name' } }];
  companyDB().upsert('order_table', document('CS-1', { doc_type: 'cash', udf_values: JSON.stringify(udf) }));
  expect(savedDocuments(companyDB(), 7, 'cash')).toMatchObject([{ order_id: 'CS-1', shownAs: '12' }]);
});

/** Records a reply as if the document had been sent in its current state. */
const answer = (as: SentAs, reply: Reply): void => {
  const item = { kind: 'document', id: 'SO-1', as } as const;
  noteSending(companyDB(), item, { owner: 7, content: contentOf(companyDB(), item), waits: false });
  noteAnswer(companyDB(), item, reply, false);
};

/**
 * SO-1 is second in the list, after SO-2.
 */
const standing = () => listed()[1]?.standing;

it('shows the state of a document until it is deleted', () => {
  expect(standing()).toEqual({ tone: 'quiet', text: 'Saved on this phone' });
  answer('draft', { isTaken: true });
  expect(standing()).toEqual({ tone: 'draft', text: 'Not ordered yet · draft at the office' });
  answer('final', { isTaken: false });
  expect(standing()).toMatchObject({
    tone: 'bad',
    text: expect.stringContaining('the office may or may not have it'),
  });
  // "$&" has a special meaning in the replacement text of `String.replace`. The reason has to come
  // out unchanged, even if it contains such a pattern.
  answer('final', { isTaken: false, reason: 'No $& left' });
  expect(standing()).toEqual({ tone: 'bad', text: 'Not accepted: No $& left' });
  savedDocument(companyDB(), 'SO-1')?.setQuantity(4, 2);
  expect(standing()).toMatchObject({ tone: 'quiet', text: expect.stringContaining('No $& left') });
});

it('keeps the state when a document is only viewed, and changes it once the content differs', async () => {
  const db = companyDB();
  const open = () => {
    const document = savedDocument(db, 'SO-1');
    if (!document) throw new Error('no document');
    return document;
  };
  // Stores the document once in the form that `save` gives it, before the first reply is recorded
  // for that content.
  await open().save();
  const changes = [
    () => open().changeHeader({ order_delivery_note: 'At the back door' }),
    () => open().setQuantity(4, 5),
    () => open().remove(4),
  ];
  for (const change of changes) {
    answer('draft', { isTaken: true });
    // Opening and saving without a change must leave the standing as it was; only the change
    // further down may reset it.
    await open().save();
    expect(standing()?.text).toBe('Not ordered yet · draft at the office');
    expect(change()).toBe(true);
    expect(standing()?.text).toBe('Saved on this phone');
  }
});

it('explains why a document without items cannot be copied', async () => {
  // Not awaited yet: the promise stays open until the dialog is answered below, so waiting here
  // would never end.
  const isCopied = askToCopy(companyDB(), 'SO-3');
  const question = currentDialog();
  expect(question?.message).toBe('This document has no items. Add some, or delete it.');
  answerDialog(question?.id ?? 0, 0);
  expect(await isCopied).toBe(false);
});
