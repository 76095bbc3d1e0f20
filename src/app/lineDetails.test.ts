/*
 * Takes documents of several types through a chain of trouble and checks what the office receives.
 * Each case saves a cart with special line details, sends it as a draft while the office
 * misbehaves, edits it, changes its customer and, in three of the four cases, its type. It is then
 * refused once and taken at the next attempt. The details must survive all of that, and the local
 * order tables must end up empty. The cases share one test office, which is reset before each.
 */
import { afterAll, beforeEach, expect, it, vi } from 'vitest';
import { documentKeysOf } from '@/foundation/constants/documentKeys';
import {
  ADD_ORDER,
  CASH,
  CONSIGNMENT,
  CREDIT,
  DORDER,
  INVOICE,
  QUOTATION,
} from '@/foundation/constants/values';
import { openTestOffice, workFor } from '@/server/testOffice';
import { storePreference } from '@/storage/access/userPreferences';
import { companyDB } from '@/storage/files/companyDB';
import { CUSTOMER } from './testRecords';

const office = await openTestOffice();
/**
 * These modules are imported here and not at the top, because static imports would be evaluated
 * before the office is open.
 */
const { prepareCustomerChange } = await import('@/documents/changeCustomer');
const { keepCustomerUnder } = await import('@/documents/chosenCustomer');
const { convertDocumentToType } = await import('@/documents/documentCalls');
const { newDocument } = await import('@/documents/newDocument');
const { savedDocument } = await import('@/documents/savedDocument');
const { HEADER, soldLine } = await import('@/documents/testCompany');
const { send, sendAndTell } = await import('@/outbox/send');

/** What companies can switch on besides quantity and price must reach the office, whatever becomes of the document. */

// All failures in this test are intended, and logged.
vi.spyOn(console, 'warn').mockImplementation(() => {});
afterAll(office.close);

const OTHER = { ...CUSTOMER, cust_id: '8', cust_code: '300-Z008', cust_name: 'Zain' };

const size = (product_attribute_id: string, attribute_quantity: number) => ({
  ...{ product_attribute_id, attribute_name: 'Size', attribute_value: product_attribute_id },
  ...{ product_code: 'SHIRT', attribute_quantity },
});

const FREE = {
  ...{ child_code: 'PIPE', child_name: 'PIPE', child_desc: 'FOC', child_parent: 'PIPE', child_uom: 'PCS' },
  ...{ child_qty: 1, child_unit_price: 0, child_total: 0, child_salesperson_remark: 'FOC' },
};

/**
 * The keys become product codes, and their order becomes the order of the lines. The two shirt
 * sizes of 1 each add up to the quantity 2 that the line gets.
 */
const DETAILS = {
  DRILL: { serial_no: '{"serial_no":"SN-1"}', batch_no: '{"batch_code":"B-1"}', warehouse_code: 'VAN1' },
  PIPE: {
    unit_length: `{"formatted":"2'","converted":"4.00"}`,
    ...{ hasFoc: true, isPackage: true, parent: 'FOC', children: [FREE] },
  },
  SHIRT: { project_no: '{"project_desc":"Bridge"}', attributes: [size('5', 1), size('6', 1)] },
};

beforeEach(async () => {
  await office.reset();
  await workFor('serimaju', '2');
  const db = companyDB();
  const prefixes = { so_prefix: 'SO-1', inv_prefix: 'INV-1', cn_prefix: 'CN-1', do_prefix: 'DO-1' };
  db.upsert('doc_id', { loginId: 2, ...prefixes, doc_suffix: 'A', server_device_id: '7' });
  db.upsert(
    'customer_table',
    [CUSTOMER, OTHER].map(({ cust_id, cust_code }) => ({ cust_id: Number(cust_id), cust_code })),
  );
  storePreference('driver', 'Rahim');
  storePreference('assistant', 'Kumar');
});

it.each([
  [QUOTATION, INVOICE],
  [DORDER, CASH],
  [CONSIGNMENT, CREDIT],
  [INVOICE, INVOICE],
])('%s that becomes %s', async (type, target) => {
  const db = companyDB();
  keepCustomerUnder(db, 2, documentKeysOf(type, ADD_ORDER), CUSTOMER);
  const cart = newDocument(db, type);
  for (const [code, details] of Object.entries(DETAILS)) cart.put({ ...soldLine(code, 2, 5), ...details });
  cart.put(soldLine('TEA', 1, 5));
  const id = String(await cart.save(HEADER, { makeDeliveryOrder: type === INVOICE }));
  await office.misbehave({ match: id, do: 'dropAfter' });
  await sendAndTell(db, { kind: 'document', id, as: 'draft' });

  const document = savedDocument(db, id);
  // Index 0 is DRILL and index 3 is TEA, after PIPE and SHIRT, in the order they were put in. The
  // free pipe is a child of its line here and has no index of its own.
  const [drill, , , tea] = document?.lines() ?? [];
  if (!document || !drill || !tea) throw new Error('The document was not saved');
  document.setQuantity(drill.cart_id, 3);
  document.remove(tea.cart_id);
  (await prepareCustomerChange(db, document))(OTHER);
  // The last row keeps its type and so skips the conversion. A conversion keeps the id, since the
  // calls below go on using it.
  if (target !== type) await convertDocumentToType([id], target);
  await office.misbehave({ match: id, do: 'refuse', key: 5, message: 'Only 2 left' });
  // The refusal holds for one request: the first attempt returns the office's message and leaves
  // the document in place, so that the second can be taken.
  expect(await send(db, 'document', id)).toMatchObject({ reason: 'Only 2 left' });
  expect(await send(db, 'document', id)).toMatchObject({ isTaken: true });

  const received = await office.received('transfer_order');
  // Only the last row is saved with a delivery order, so it yields two documents. The quotation
  // that becomes an invoice yields one.
  expect(received.map(({ object }) => object.doc_type)).toEqual(
    type === INVOICE ? [INVOICE, DORDER] : [target],
  );
  for (const { object, leftOut } of received) {
    expect(leftOut).toEqual([]);
    expect(object).toMatchObject({
      cust_code: OTHER.cust_code,
      driver_name: 'Rahim',
      assistant_name: 'Kumar',
    });
    const lines = object.OrderitemList as { cancel_status: number }[];
    // Takes out the fields that are not compared on the pipe's own line. The free pipe in
    // `children` arrives as a separate line with `parent_code` PIPE.
    const { hasFoc, isPackage, parent, children, ...pipe } = DETAILS.PIPE;
    // The removed TEA must not be among the lines with status 0, and DRILL must have the edited
    // quantity 3. The 20 for PIPE matches its converted length 4.00 times 5, where 2 times 5 would
    // give 10.
    expect(lines.filter(({ cancel_status }) => cancel_status === 0)).toMatchObject([
      { product_code: 'DRILL', quantity: 3, ...DETAILS.DRILL },
      { product_code: 'PIPE', quantity: 2, sub_total: 20, ...pipe },
      { product_code: 'PIPE', quantity: 1, sub_total: 0, parent_code: 'PIPE' },
      {
        ...{ product_code: 'SHIRT', quantity: 2, project_no: DETAILS.SHIRT.project_no },
        attributes: [{ attribute_value: '5', attribute_quantity: 1 }, { attribute_value: '6' }],
      },
    ]);
  }
  // Neither count can be negative, so a sum of 0 means that both tables are empty.
  expect(db.from('order_table').count() + db.from('order_item_table').count()).toBe(0);
});
