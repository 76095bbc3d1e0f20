/*
 * Drives the one shared States object and checks what comes back for the document type, its
 * preference keys, restrictions, zero prices, download totals and language texts. Nearly
 * everything hangs on the current document type, so the tests set it first and then ask for keys
 * or rules. The first test replaces where that type is kept, and the replacement stays in place
 * for the tests after it. Flags and the download total are module state as well, hence the
 * clean-up and reset steps.
 */
import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import * as keys from '@/foundation/constants/keys';
import * as flagValues from '@/foundation/constants/values';
import { keepDocTypeIn } from '@/foundation/state/currentDocumentType';
import { EventBus } from '@/foundation/state/EventBus';
import { type FlagDocument, flags } from '@/foundation/state/flags';
import { States } from './States';

const { SALES, INVOICE, CASH, DORDER, PAYMENT, ADD_ORDER, EDIT_ORDER } = flagValues;
const states = States.getInstance();

describe('the current document type', () => {
  it('is stored per company and survives a restart', () => {
    const companies: Record<string, string | undefined> = { acme: INVOICE };
    let active = 'acme';
    let isOpen = true;
    // A store in memory with two switches: `active` picks the company, and `isOpen` decides
    // whether reading and writing work. `write` must report whether it stored the value.
    keepDocTypeIn({
      read: () => (isOpen ? companies[active] : undefined),
      write: (type) => {
        if (isOpen) companies[active] = type;
        return isOpen;
      },
    });
    expect(states.doc()).toBe(INVOICE);

    // Changing the company before writing proves that CASH lands under bolt and leaves acme's
    // INVOICE alone.
    active = 'bolt';
    states._currentDoc(CASH);
    expect(companies).toEqual({ acme: INVOICE, bolt: CASH });

    active = 'acme';
    expect(states.doc()).toBe(INVOICE);

    // The closed store refuses SALES, yet after reopening both doc() and the store have it, so a
    // refused write has to be remembered until it can be stored.
    isOpen = false;
    states._currentDoc(SALES);
    isOpen = true;
    expect(states.doc()).toBe(SALES);
    expect(companies.acme).toBe(SALES);

    // A call without a type clears it to an empty text, which is stored like any other value.
    states._currentDoc();
    expect(states.doc()).toBe('');
    expect(companies.acme).toBe('');
  });

  // The mode changes the keys as much as the type does. Payments and an empty type have no keys of
  // their own and give "-1" for both customer and branch.
  it.each([
    [SALES, ADD_ORDER, '@ORDER:custCode', '@ORDER:branchName'],
    [SALES, EDIT_ORDER, '@ORDER_EDIT:custCode', '@ORDER_EDIT:branchName'],
    [DORDER, ADD_ORDER, '@DELIVERYORDER:custCode', '@DELIVERYORDER:branchName'],
    [DORDER, EDIT_ORDER, '@DELIVERYEDITORDER:custCode', '@DELIVERYEDITORDER:branchName'],
    [PAYMENT, ADD_ORDER, '-1', '-1'],
    ['', EDIT_ORDER, '-1', '-1'],
  ])('"%s" has its own keys for customer and branch in mode %s', (type, mode, code, branch) => {
    // Must come first, because customer() and branch() look up the type when they are called.
    states._currentDoc(type);
    expect(states.customer(mode)._cust_code).toBe(code);
    expect(states.branch(mode)._branch_name).toBe(branch);
  });

  // The constants and the lookup by type have to spell a key alike, or a value saved through one
  // would not be found through the other.
  it('uses the same keys as the constants', () => {
    expect(keys.DORDER_EDIT_CUSTID).toBe('@DELIVERYEDITORDER:custId');
    expect(keys.CONSIGN_BRANCHCODE).toBe('@CONSIGN:branchCode');
    expect(keys.CREDIT_EDIT_BRANCHID).toBe('@CREDIT_EDIT:branchId');
  });
});

describe('restrictions', () => {
  beforeEach(() => states._currentDoc(SALES));
  // The flags object is shared, so a table left behind would change the result of the next test.
  afterEach(() => {
    delete flags.app_restrictions;
    delete flags.app_zero_price;
  });

  // `sales` and `payment` hold lists by name, while `pdf` sits beside them and holds its list
  // directly.
  const keyed = { sales: { cart: ['qty'] }, payment: { payment_list: ['delete'] }, pdf: ['share'] };
  // The arguments are name, asList and forPayment. Asking for a list gives [] when there is no
  // table, but undefined when the type has an entry that lacks the name.
  it.each<[string, string | FlagDocument, [string, boolean?, boolean?], unknown]>([
    ['a missing table', '0', ['cart'], false],
    ['no table when a list is requested', '0', ['cart', true], []],
    ['a flat table', { cart: ['qty'], deliveryorder: {} }, ['cart'], ['qty']],
    ['a table by type', keyed, ['cart'], ['qty']],
    ['a table by type without this name', keyed, ['add_product', true], undefined],
    ['payments regardless of the type', keyed, ['payment_list', false, true], ['delete']],
    ['a table of other types', { cash: {}, pdf: ['share'] }, ['pdf'], ['share']],
    ['a table of other types without this name', { cash: {} }, ['pdf', true], []],
  ])('supports %s', (_, table, [name, asList, forPayment], expected) => {
    flags.app_restrictions = table;
    expect(states.restrictions(name, asList, forPayment)).toEqual(expected);
  });

  // The flag accepts the number 1 as well as texts, and the text "0" has to count as off although
  // it is truthy in JavaScript.
  it('restricts zero prices by document type', () => {
    flags.app_zero_price = { sales: 1, invoice: '0' };
    expect(states.noZeroPrice()).toBe(true);
    states._currentDoc(INVOICE);
    expect(states.noZeroPrice()).toBe(false);
  });
});

describe('downloads and language', () => {
  // The unit is chosen before rounding: 1048575 bytes are one short of a megabyte and show as
  // 1024.00 KB, while 1048000 + 576 = 1048576 gives 1.00 MB. A text without a size adds nothing.
  it.each([
    [['1023 bytes'], '1023 bytes'],
    [['2048 bytes', 'no size'], '2.00 KB'],
    [['1048575 bytes'], '1024.00 KB'],
    [['1048000 bytes', ' 576 bytes '], '1.00 MB'],
  ])('adds up %j', (sizes, total) => {
    const told: unknown[] = [];
    const id = EventBus.addEventListener('downloadStatEvent', (size) => told.push(size));
    // The total lives on between rows, so without the reset a row would start from the sum of the
    // previous one.
    states._resetDownload();
    // The function is passed without its object, so it must not depend on `this`; forEach also
    // hands it the index and the array.
    sizes.forEach(states.download);
    EventBus.removeEventListener(id);
    expect(told.at(-1)).toBe(total);
  });

  it('announces all texts of the selected language', () => {
    let announced: unknown;
    const id = EventBus.addEventListener('languageEvent', (texts) => {
      announced = texts;
    });
    states.setLang('zh');
    EventBus.removeEventListener(id);
    // Compares identity: listeners must get the very object that language() returns.
    expect(announced).toBe(states.language());
    expect(states.language().cancel).toBe('取消');
    expect(states.language().sync_all).toBeTruthy();
  });
});
