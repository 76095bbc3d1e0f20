/*
 * Replaces the members of a line in saved documents and checks the ids under which the lines are
 * then sent. Ids of members follow from their position after the line, so shrinking must leave
 * deleted lines behind and growing must not run into the next line.
 */
import { expect, it } from 'vitest';
import { copyDocument } from '../copyDocument';
import { openDocument } from '../openDocument';
import { HEADER, openTestCompany, soldLine } from '../testCompany';
import { outgoingDocument } from '../transfer/outgoingDocument';

const member = (child_code: string) => ({
  ...{ child_code, child_name: child_code, child_desc: '', child_parent: 'SET', child_uom: 'PCS' },
  ...{ child_qty: 1, child_unit_price: 8, child_total: 8, child_salesperson_remark: '' },
});

it('sends removed package members as deleted lines at their old positions', async () => {
  const db = await openTestCompany();
  const document = openDocument(db, 'sales', 'SO-1');
  // The first call has no line id and adds the set; later calls change that same line. Each result
  // shows the offset from the line's id, the code and the cancel status.
  const put = (...codes: string[]): string[] => {
    const line = { ...soldLine('SET', 1, 8 * codes.length), parent: 'PACKAGE', isPackage: true };
    document?.put({ ...line, children: codes.map(member) }, document.lines()[0]?.cart_id);
    const { order } = outgoingDocument(db, 'SO-1', 'draft', new Date()) ?? {};
    const first = document?.lines()[0]?.cart_id ?? 0;
    return (order?.OrderitemList ?? []).map(
      (sent) => `${Number(sent.order_item_id) - first} ${sent.product_code} ${sent.cancel_status}`,
    );
  };
  expect(put('TEA', 'MILK', 'RICE')).toEqual(['0 SET 0', '1 TEA 0', '2 MILK 0', '3 RICE 0']);
  // MILK moves to offset 1, so the places 2 and 3 of the former list go out as deleted.
  expect(put('MILK')).toEqual(['2 MILK 1', '3 RICE 1', '0 SET 0', '1 MILK 0']);
  // Two members take offsets 1 and 2 again, which drops the deleted line at 2 and leaves the one
  // at 3.
  expect(put('MILK', 'TEA')).toEqual(['3 RICE 1', '0 SET 0', '1 MILK 0', '2 TEA 0']);
  // Two members at 8 each; the deleted RICE line adds nothing.
  expect(document?.totals().grand_total).toBe(16);
});

it('gives each member an id of its own when a line with one member grows', async () => {
  const db = await openTestCompany();
  const setOf = (members: number) => ({
    ...soldLine('SET', 1, 8 * members),
    ...{ parent: 'GROUP', children: Array.from({ length: members }, (_, at) => member(`P${at}`)) },
  });
  const document = openDocument(db, 'sales', 'SO-1');
  document?.put(setOf(1));
  // TEA follows the set, so twelve members would reach its id if just one place had been left for
  // them.
  document?.put(soldLine('TEA', 1, 5));
  await document?.save(HEADER, { makeDeliveryOrder: true });
  const copy = (await copyDocument(db, 'SO-1', { cust_code: 'C1', branchId: 0 })) ?? '';
  for (const id of ['SO-1', copy]) {
    const opened = openDocument(db, 'sales', id);
    opened?.put(setOf(12), opened.lines()[0]?.cart_id);
  }
  // The delivery order isn't edited here, yet must also show 14 distinct ids: the set, 12 members
  // and TEA.
  for (const id of ['SO-1', 'DO-KL-1-5', copy]) {
    const sent = outgoingDocument(db, id, 'draft', new Date())?.order?.OrderitemList ?? [];
    expect([id, new Set(sent.map((line) => line.order_item_id)).size]).toEqual([id, 14]);
  }
});
