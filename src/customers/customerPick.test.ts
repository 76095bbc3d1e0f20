/*
 * Checks where a picked customer ends up, depending on the screen that asked for it. `callerOf`
 * turns the origin and the current modes into a caller, `keepPick` stores the choice, and the
 * tests read the stored preferences back. The last tests cover what a later pick must clear or
 * leave alone: branches, the schedule of a visit, and the note of an unfinished order of bundles.
 */
import { beforeEach, expect, it } from 'vitest';
import { keepBundle, removeBundle } from '@/documents/bundles/pickedBundles';
import { changeDraftHeader, draftHeader } from '@/documents/draft';
import { setDocumentType } from '@/foundation/state/currentDocumentType';
import { type RuntimeValues, runtime } from '@/foundation/state/flags';
import { deviceStore } from '@/platform/deviceStore';
import { withCompanyDB } from '@/storage/files/activeStore';
import { companyDB } from '@/storage/files/companyDB';
import { callerOf } from './callers';
import { type Branch, type CustomerPick, keepPick, type Schedule } from './customerPick';

const customer = { cust_id: 12, cust_code: 'C12', cust_company_name: 'Ali' } as CustomerPick['customer'];
const branch = { branch_id: 3, branch_code: 'B3', branch_name: 'Klang' } as Branch;

/**
 * Reads all preferences of salesperson 7, not just the expected ones, so that comparing the whole
 * object also reveals a key written by mistake.
 */
const kept = (): Record<string, string | null> =>
  Object.fromEntries(
    companyDB()
      .from('preference_user')
      .where({ pref_salesperson: 7 })
      .all()
      .map(({ pref_key, pref_name }) => [pref_key, pref_name]),
  );

beforeEach(async () => {
  deviceStore.set('api', 'Picks');
  deviceStore.set('salesperson_id', '7');
  await withCompanyDB(() => {}, undefined);
  setDocumentType('sales');
  companyDB().from('preference_user').delete();
  // The modes live in a shared object. Left over from an earlier case, "editorder" would send the
  // pick of a new order to the keys of a saved one.
  for (const name of ['OrderType', 'CheckInType'] as const) delete runtime[name];
});

const CART = 'selectingcustomerfromcart';
const VISIT = 'selectingcustomerfromcheckin';
const BUNDLE = 'selectingcustomerfrombundle';

/**
 * Saved bundles use the same key endings as orders, with a prefix of their own. New bundles do
 * not, so they are spelled out below.
 */
const order = (prefix: string) => ({
  [`${prefix}:custId`]: '12',
  [`${prefix}:custCode`]: 'C12',
  [`${prefix}:custName`]: 'Ali',
  [`${prefix}:branchId`]: '3',
  [`${prefix}:branchCode`]: 'B3',
  [`${prefix}:branchName`]: 'Klang',
});
/**
 * These keys are written out because their spelling follows no common pattern, and stored choices
 * are found by the exact key.
 */
const newVisit = {
  activeCHECKINcustid: '12',
  activeCHECKINcustomer: 'C12',
  activeCHECKINcustname: 'Ali',
  activebranch_id_checkin: '3',
  activebranch_code_checkin: 'B3',
  activebranch_name_checkin: 'Klang',
};
const savedVisit = {
  savedcustomer_id_checkin: '12',
  savedcustomer_code_checkin: 'C12',
  savedcustomer_name_checkin: 'Ali',
  savedbranch_id_checkin: '3',
  savedbranch_code_checkin: 'B3',
  savedbranch_name_checkin: 'Klang',
};
const bundle = {
  '@bundle:custid': '12',
  '@bundle:custCode': 'C12',
  '@bundle:custname': 'Ali',
  '@bundle:BRANCHid': '3',
  '@bundle:BRANCHCode': 'B3',
  '@bundle:BRANCHname': 'Klang',
};
/**
 * The answer for callers that store nothing: they get the customer handed back directly.
 */
const named = { cust_name: 'Ali', cust_code: 'C12' };

/**
 * `bundleType` is kept apart because it is passed to `callerOf`, while the other modes are set in
 * `runtime`.
 */
type Modes = RuntimeValues & { readonly bundleType?: string };

// The columns are the label, the origin, the redirection, the modes, the stored preferences and
// the answer. The new visit has "editorder" set to show that the mode of orders does not affect
// visits. In the order after a payment, the origin must win over the redirection that is still
// set.
it.each<[string, string | undefined, string | null, Modes, object, object | undefined]>([
  ['new order', CART, null, {}, order('@ORDER'), { orderType: 'addorder' }],
  ['saved order', CART, null, { OrderType: 'editorder' }, order('@ORDER_EDIT'), { orderType: 'editorder' }],
  ['new visit', VISIT, null, { OrderType: 'editorder' }, newVisit, { checkInType: 'addcheckin' }],
  ['saved visit', VISIT, null, { CheckInType: 'editcheckin' }, savedVisit, { checkInType: 'editcheckin' }],
  ['new bundle', BUNDLE, null, {}, bundle, { bundleType: 'addbundle' }],
  [
    'saved bundle',
    BUNDLE,
    null,
    { bundleType: 'editbundle' },
    order('@BUNDLE_EDIT'),
    { bundleType: 'editbundle' },
  ],
  ['stock take', undefined, 'selectingcustomerfromstock', {}, {}, named],
  ['payment', 'payment', 'payment', {}, {}, named],
  ['list of outstanding orders', undefined, 'outstandingSO', {}, {}, named],
  ['order after a payment', CART, 'payment', {}, order('@ORDER'), { orderType: 'addorder' }],
  ['menu', undefined, null, {}, {}, undefined],
])('returns the customer to the %s', (_, from, redirection, { bundleType, ...modes }, stored, answer) => {
  // Set first, so that the modes are in place for both `callerOf` and the keys that `keepPick`
  // asks for.
  Object.assign(runtime, modes);
  const caller = callerOf(from, redirection, bundleType);
  keepPick(companyDB(), caller, { customer, branch });
  expect(kept()).toEqual(stored);
  expect(caller.answer?.(customer)).toEqual(answer);
});

it('replaces the branch of an earlier customer, and keeps the choices of other users', () => {
  const pick = (from: string, given: Partial<CustomerPick> = {}) =>
    keepPick(companyDB(), callerOf(from, null), { customer, ...given });
  // Looks for the value B3, so a branch that was overwritten with an empty value counts as gone.
  const branchesKept = () =>
    Object.entries(kept())
      .filter(([, value]) => value === 'B3')
      .map(([key]) => key);
  for (const from of [CART, VISIT, BUNDLE]) pick(from, { branch });
  // From here on the cart stands for a saved order, so the next pick fills a fourth set of keys
  // beside that of the new order.
  runtime.OrderType = 'editorder';
  pick(CART, { branch });

  // Picking without a branch must clear the branch of the visit, and leave the other three.
  pick(VISIT);
  expect(branchesKept()).toEqual(['@ORDER:branchCode', '@bundle:BRANCHCode', '@ORDER_EDIT:branchCode']);
  pick(BUNDLE);
  pick(CART);
  // The last cart pick still concerned the saved order, so the branch of the new order remains.
  expect(branchesKept()).toEqual(['@ORDER:branchCode']);
});

it('keeps the schedule of a visit only for its own branch', () => {
  const visit = callerOf(VISIT, null);
  const keptSchedule = (pick: Partial<CustomerPick>) => {
    keepPick(companyDB(), visit, { customer, ...pick });
    return kept().checkinselectedsched;
  };
  const schedule = {
    unique_key: 'V1',
    cust_code: 'C12',
    branch_code: 'B3',
    sched_date: new Date('2026-03-05T01:30:00Z'),
  } as Schedule;
  expect(keptSchedule({})).toBeUndefined();
  expect(keptSchedule({ schedule, branch })).toBe(JSON.stringify(schedule));
  // The schedule is for B3 and the branch is B4, so `chosenSchedule` drops it.
  expect(keptSchedule({ schedule, branch: { ...branch, branch_code: 'B4' } })).toBeUndefined();
  expect(keptSchedule({ schedule })).toBe(JSON.stringify(schedule));
  // Neither this pick nor the next brings a schedule. Without a branch the one already kept stays;
  // naming a branch removes it.
  expect(keptSchedule({})).toBe(JSON.stringify(schedule));
  expect(keptSchedule({ branch })).toBeUndefined();
});

it('asks whose the note of an abandoned order of bundles is', async () => {
  const db = companyDB();
  const caller = callerOf(BUNDLE, null);
  keepPick(db, caller, { customer });
  changeDraftHeader(db, 'bundle', 7, { order_delivery_note: 'BACK DOOR' });
  keepBundle(db, '', { random_id: 'B1' });
  // Nothing is asked while a bundle is still picked, as the order is not abandoned then.
  expect(await caller.entered?.(db)).toBeUndefined();
  removeBundle(db, '', 'B1');
  const left = await caller.entered?.(db);
  expect(left?.customer.cust_code).toBe('C12');
  // Starting over empties the draft header, note included, so entering again has nothing left to
  // ask about.
  left?.startOver();
  expect(draftHeader(db, 'bundle', 7)).toEqual({});
  expect(await caller.entered?.(db)).toBeUndefined();
});
