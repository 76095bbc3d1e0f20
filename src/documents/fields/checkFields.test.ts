/*
 * Checks which required fields checkFields reports, using a real but empty company file.
 * Requirements come from two places, the flags and the groups stored in setting_table, so both are
 * reset before each test. The first test follows one document from incomplete to complete; the
 * second runs each kind of field twice, first withheld from the user and then offered.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { storePref } from '@/api/preferences';
import { clearFlags, flags } from '@/foundation/state/flags';
import { UiTexts } from '@/foundation/texts/UiTexts';
import { currentDialog } from '@/platform/dialogs';
import { tapInDialog } from '@/platform/testDialogs';
import { companyDB } from '@/storage/files/companyDB';
import { openEmptyCompany } from '@/storage/files/testCompanyFile';
import { checkFields } from './checkFields';
import { offeredFields } from './offeredFields';

beforeEach(async () => {
  clearFlags();
  await openEmptyCompany();
});

describe('required document fields', () => {
  const group = { type: 'select', required: 1, options: [{ name: 'A', value: 'a' }] };
  const size = {
    code: 'S',
    type: 'input',
    required: '1',
    options: [{ name: 'Width', value: 'w', required: 1 }],
  };
  // For a sales document only Project and Size should be reported: Driver is filled in below, Term
  // belongs to invoices and Hint is not required.
  const groups = [
    { ...group, name: 'Project', code: 'P' },
    { ...group, name: 'Driver', code: 'D' },
    { ...group, name: 'Term', code: 'T', document: 'invoice' },
    { ...group, name: 'Hint', code: 'H', required: 0 },
    { ...size, name: 'Size' },
  ];
  const filled = { code: 'D', type: 'select', value: 'Ali' };
  // The required option is present but its text is empty, so Size still counts as missing.
  const width = { code: 'S', type: 'input', value: '', item: { value: 'w' } };
  // A delivery note of blanks counts as empty. There is no shipmentDate, which is what lets the
  // credit note pass at the end.
  const fields = { translated: UiTexts.en, deliveryNote: ' ', warehouse: [], udf_values: [filled, width] };

  it('lists missing fields, but not for credit notes', async () => {
    companyDB().upsert('setting_table', {
      module: 'app_cart_udf',
      setting: 1,
      switch: JSON.stringify(groups),
    });
    flags.app_cart_req = ['delivery_note'];
    expect(await checkFields('sales', fields, true)).toMatchObject({ failed: true, showOptions: true });
    // Not awaited here, since the promise settles only once the dialog has been answered.
    const checked = checkFields('sales', fields);
    await expect.poll(currentDialog).toBeDefined();
    // The first two lines are the question and the blank line after it.
    expect(currentDialog()?.message.split('\n').slice(2)).toEqual(['* DELIVERY NOTE', '* PROJECT', '* SIZE']);
    await tapInDialog('Cancel');
    expect(await checked).toEqual({ failed: true, showOptions: false, goodToGo: false });
    const udf_values = [filled, { ...width, value: '5' }, { ...filled, code: 'P' }];
    const complete = { ...fields, deliveryNote: 'Back door', udf_values };
    expect(await checkFields('sales', complete, true)).toMatchObject({ goodToGo: true });
    expect(await checkFields('credit', fields, true)).toMatchObject({ goodToGo: true });
  });

  const warehouse = () => {
    companyDB().upsert('client_warehouse', { wh_code: 'HQ', wh_name: 'Main' });
    return storePref('warehouseInventory', '["HQ"]');
  };
  const option = { name: 'Ali', value: 'a' };
  // Groups are stored as a list when the options are one, and otherwise as an object with numbered
  // keys, so both shapes get tested.
  const ownField = (options: unknown) => {
    const groups = { 1: { ...group, name: 'Driver', code: 'D', options } };
    companyDB().upsert('setting_table', {
      module: 'app_cart_udf',
      setting: 1,
      switch: JSON.stringify(Array.isArray(options) ? Object.values(groups) : groups),
    });
  };
  const without = () => {
    flags.app_restrictions = { cart: { 2: 'delivery_note' } };
  };
  it.each([
    ['delivery_note', () => {}, without],
    ['warehouse', warehouse, () => {}],
    ['shipment', () => (flags.app_shipment_date = ['Monday']), () => {}],
    ['', () => ownField([option]), () => ownField([])],
    ['', () => ownField({ 1: option }), () => ownField(null)],
  ])('requires a field only if the user can fill it in (%s)', async (field, offer, withhold) => {
    // The flag is given as an object here and as a list in the test above; both must work.
    flags.app_cart_req = { 1: field };
    // The shipment date must be an empty string: left undefined, it would not be reported as
    // missing.
    const empty = { ...fields, udf_values: [], shipmentDate: '' };
    await withhold();
    expect(await checkFields('sales', empty, true)).toMatchObject({ goodToGo: true });
    // Lifts the restriction that `without` may have set, so that the delivery note can be filled
    // in again.
    flags.app_restrictions = undefined;
    await offer();
    expect(await checkFields('sales', empty, true)).toMatchObject({ goodToGo: false });
    // An empty name stands for no built-in field, so in those rows only the stored group keeps
    // isNone false.
    expect(offeredFields(companyDB(), 'sales')).toMatchObject({ isNone: false, asked: field ? [field] : [] });
  });
});
