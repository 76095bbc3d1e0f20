/*
 * Checks the way of the details from the page into a document: which fields are stored, what a
 * saved order then contains, and that defaults stay out. Each test starts from a newly opened test
 * company. The tests do without the user interface and go through `completeHeader`, `firstExtras`
 * and `keepExtras` in the order in which the page uses them.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { completeHeader } from '@/documents/completeHeader';
import { newDocument } from '@/documents/newDocument';
import { savedDocument } from '@/documents/savedDocument';
import { openTestCompany, soldLine } from '@/documents/testCompany';
import type { WorkingDocument } from '@/documents/workingDocument';
import { companyDB } from '@/storage/files/companyDB';
import { type DocumentExtras, firstExtras } from './documentExtras';
import { keepExtras } from './keepExtras';

/**
 * Stands in for an open page. `shown` and `extras` are fixed at opening, so each `close` applies
 * its change to the initial values and not to those of an earlier `close`.
 */
const opened = (document: WorkingDocument): { close: (change: Partial<DocumentExtras>) => void } => {
  const shown = completeHeader(companyDB(), document.type, document.header());
  const extras = firstExtras(companyDB(), {
    onOrderDate: shown.order_date,
    onDelieryDate: shown.order_delivery_date,
    onDelieryNote: shown.order_delivery_note,
    shipmentDate: shown.order_remark,
    udfValues: shown.udf_fields,
    warehouseData: shown.warehouse,
  });
  // Also asserts that storing succeeded, so a failure shows up here and not in a later comparison.
  return { close: (change) => expect(keepExtras(document, shown, { ...extras, ...change })).toBe(true) };
};

const udfSelections = [
  { code: 'D', title: 'Driver', item: { name: 'Ali' }, selected: 0, type: 'select', value: 'Ali' },
];

beforeEach(async () => {
  const db = await openTestCompany();
  db.upsert('client_warehouse', { wh_code: 'VAN', wh_name: 'Van' });
  // Gives the new document a line before each test, so there is something to save.
  newDocument(db, 'sales').put(soldLine('P1', 2, 5));
});

describe('the details of a document', () => {
  it.each([
    ['new', () => newDocument(companyDB(), 'sales')],
    ['saved', () => savedDocument(companyDB(), 'SO-1') as WorkingDocument],
  ])('are stored as they were entered (%s)', async (_mode, open) => {
    // Calls `open()` again for each following step instead of holding on to one document, so the
    // details must be found again each time.
    opened(open()).close({
      order_date: '2026-04-01',
      delivery_date: '2026-04-02',
      delivery_note: 'Back door\nask for <Ali>',
      selectedShipmentDate: 'Monday',
      udfSelections,
      warehouseData: companyDB().get('client_warehouse', 'VAN') ?? null,
    });
    open().put(soldLine('P2', 1, 5));
    const number = await open().save();
    // The note is expected in capitals with its line break kept. The expected part ends before
    // "<Ali>", so the test doesn't fix how the angle brackets are stored. The warehouse becomes a
    // list with one record, and the custom fields become JSON text.
    expect(companyDB().get('order_table', number ?? '')).toMatchObject({
      order_date: '2026-04-01',
      order_delivery_date: '2026-04-02',
      order_delivery_note: expect.stringContaining('BACK DOOR\nASK FOR'),
      order_remark: 'Monday',
      udf_values: JSON.stringify(udfSelections),
      warehouse: [{ wh_code: 'VAN' }],
    });
  });

  it("stay empty unless the user sets them: a document finished tomorrow isn't dated today", () => {
    const document = newDocument(companyDB(), 'sales');
    const extras = opened(document);
    extras.close({ delivery_note: 'x' });
    // The page was given completed values for other fields too, but only the note differs from
    // them, so only the note may be in the header.
    expect(document.header()).toEqual({ order_delivery_note: 'x' });
  });

  it('can be changed back', () => {
    const document = newDocument(companyDB(), 'sales');
    const extras = opened(document);
    extras.close({ selectedShipmentDate: 'Monday', createDo: true });
    extras.close({ selectedShipmentDate: '', createDo: false });
    // The second `close` is compared with the stored "Monday", so the empty text counts as a
    // change and is stored. The delivery order flag goes back to `undefined`, which `toEqual`
    // treats like a missing key.
    expect(document.header()).toEqual({ order_remark: '' });
  });
});
