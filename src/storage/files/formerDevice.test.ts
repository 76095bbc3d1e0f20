/*
 * Restores drafts from another device's backup and checks which document numbers dropFormerDevice
 * clears.
 */
import { expect, it } from 'vitest';
import { noteInDraft } from '@/documents/draft';
import { openTestCompany } from '@/documents/testCompany';
import { ISSUED } from '@/platform/deviceId';
import { deviceStore } from '@/platform/deviceStore';
import { dropFormerDevice } from './formerDevice';

it('keeps the number of a restored draft only if it was paid', async () => {
  const db = await openTestCompany();
  db.upsert('salesperson_payment', { payment_id: 'OR-1', with_doc_id: 'SO-1', cust_code: 'C1' });
  noteInDraft(db, 'sales', 7, { order_id: 'SO-1' });
  // A filled sent_apart is enough to count as paid, although OR-2 has no payment row; SO-1 counts
  // through its row, and CN-1 has neither.
  noteInDraft(db, 'invoice', 7, { order_id: 'INV-1', sent_apart: '[{"kind":"payment","id":"OR-2"}]' });
  noteInDraft(db, 'credit', 7, { order_id: 'CN-1' });
  // The id must differ from this device's; without a stored one, nothing would be dropped.
  deviceStore.set(`${ISSUED}company`, 'the former phone');
  dropFormerDevice('company', db);
  const drafts = db.from('document_draft').pick('doc_type', 'order_id');
  expect(Object.fromEntries(drafts.map(({ doc_type, order_id }) => [doc_type, order_id]))).toEqual({
    sales: 'SO-1',
    invoice: 'INV-1',
    credit: null,
  });
});
