/*
 * Tests that the row for a credit note shows its current amount.
 */
import { expect, it } from 'vitest';
import { companionsOf, creditNoteOf } from '@/documents/companions';
import { newDocument } from '@/documents/newDocument';
import { savedDocument } from '@/documents/savedDocument';
import { HEADER, openTestCompany, soldLine } from '@/documents/testCompany';
import { companionRows } from './companionTexts';

it('names the amount that a sale credits, without lines removed from its credit note since', async () => {
  const db = await openTestCompany();
  const cart = newDocument(db, 'invoice', 7);
  cart.put(soldLine('TEA', 3, 3));
  // Two returned lines of 2 × 4 make 16.00; the sold TEA for 9 isn't part of it.
  for (const code of ['TEA', 'MILK']) cart.put({ ...soldLine(code, 2, 4), is_return: true });
  await cart.save(HEADER);
  const sale = db.from('order_table').where({ doc_type: 'invoice' }).first()?.order_id ?? '';
  // A function, so that the companions are read again after the removal.
  const rows = () => companionRows(companionsOf(db, sale), true);
  expect(rows()).toEqual([expect.stringMatching(/: \D*16\.00$/)]);
  const note = savedDocument(db, creditNoteOf(db, sale)?.id ?? '');
  // Removing one of the two lines leaves 8.00.
  note?.remove(note.lines()[0]?.cart_id ?? 0);
  expect(rows()).toEqual([expect.stringMatching(/: \D*8\.00$/)]);
});
