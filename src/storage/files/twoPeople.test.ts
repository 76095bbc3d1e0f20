/*
 * Checks that people who share one device and one company file don't see or change each other's
 * data. A change of user is played through `workAs`, which commits a login for the same company
 * under another salesperson number, so that only the person differs. The table `belongings` feeds
 * one common scenario, and the later tests cover late settings, warehouses and notices. Database
 * and device store aren't reset between the cases, so each test first brings about the state that
 * it relies on.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { deleteCartItems } from '@/api/deletion';
import { getPref, getRecentSearches, storePref } from '@/api/preferences';
import { getCartItemsCountSelfOrder, getFavoriteStatusByCode } from '@/api/selfOrder';
import { SALES } from '@/foundation/constants/values';
import { notify } from '@/foundation/messages';
import { currentNotices } from '@/foundation/state/notices';
import { deviceStore } from '@/platform/deviceStore';
import { storeRelations } from '@/server/writers/customers';
import { insertLoginCredential } from '@/server/writers/logins';
import { storeWarehouses } from '@/server/writers/warehouses';
import { insertMobileSettings, storeSettings } from '../access/deviceWritersCompany';
import { insertFavoriteItem, insertRecentSearches } from '../access/deviceWritersProducts';
import { countSaved } from '../access/savedCounts';
import { storeMobileModules } from '../access/writesOfSettings';
import { deleteFavourites } from '../delete/wholeTables';
import { checkCustomerDataForSalesperson } from '../readers/customers';
import { chosenWarehouses, usualWarehouse } from '../readers/ownWarehouses';
import { getMultiSetting } from '../readers/settings';
import { companyDB } from './companyDB';
import { activeSalesperson, companyFile } from './companyList';
import { MultiCompany } from './MultiCompany';
import { endSession } from './session';

/**
 * Resolves once the login is committed. Wait for it before touching data, because the helpers
 * below ask for `activeSalesperson()` at the moment they run.
 */
const workAs = (salespersonID: number): Promise<void> => {
  const companies = MultiCompany.getInstance();
  // The process id keeps test processes that run side by side from working in the same company.
  const salespersonCompany = `shared${process.pid}`;
  companies.multiCompObj = {
    lastLoginRecord: null,
    selectedDB: companyFile(salespersonCompany),
    salespersonID,
    salespersonUserName: `user${salespersonID}`,
    salespersonCompany,
  };
  return companies.commit();
};

/**
 * The line belongs to whoever works at the time of the call. The same `cart_id` under another
 * person would address the same row.
 */
const cartLine = (cart_id: number) =>
  companyDB().upsert('order_cart_table', {
    cart_id,
    random_id: cart_id,
    doc_type: SALES,
    salesperson_id: activeSalesperson(),
    quantity: 1,
    unit_price: 1,
    sub_total: 1,
  });

/**
 * The owner is again the person at work. A deleted stock take is stored as a row with a flag.
 */
const stockTake = (st_id: number, deleted: boolean) =>
  companyDB().upsert('saved_stock_take', { st_id, deleted, salesperson_id: activeSalesperson() });

/**
 * Both people store this relation under the same id and customer, so a writer that ignored the
 * owner would let one person's row replace the other's.
 */
const relation = { salesperson_customer_id: '60', customer_id: 12, active_status: 1 };
const settings = (status: string) => ({ result: { moduleList: [{ module: 'app_see_all', status }] } });

/** For each kind of personal data: store some, check that it is visible, and change another person's. */
const belongings = {
  'a preference': {
    // Both people write the same key with different values, so a shared row would show up as
    // 'other'.
    keep: () => storePref('K', 'mine'),
    see: async () => (await getPref('K')) === 'mine',
    disturb: () => storePref('K', 'other'),
  },
  'a favourite': {
    // The other person deletes favourites instead of adding one, and this one must survive that.
    keep: () => insertFavoriteItem({ product_code: 'P' }),
    see: () => getFavoriteStatusByCode('P'),
    disturb: deleteFavourites,
  },
  'a search': {
    // The product code is the same for both people and only the name differs. A search stored per
    // product alone would turn from 'Tea' into 'Coffee'.
    keep: () => insertRecentSearches({ product_code: 'P', product_name: 'Tea' }),
    see: async () => (await getRecentSearches()).some(({ product_name }) => product_name === 'Tea'),
    disturb: () => insertRecentSearches({ product_code: 'P', product_name: 'Coffee' }),
  },
  'a cart': {
    keep: async () => cartLine(1),
    see: async () => (await getCartItemsCountSelfOrder()) === 1,
    disturb: deleteCartItems,
  },
  'a customer': {
    keep: async () => storeRelations(companyDB(), [relation], activeSalesperson()),
    see: async () => (await checkCustomerDataForSalesperson(activeSalesperson())).length === 1,
    // Switches the relation off for the other person only; the owner must still find exactly one
    // customer.
    disturb: async () =>
      storeRelations(companyDB(), [{ ...relation, active_status: 0 }], activeSalesperson()),
  },
  'a saved stock take': {
    keep: async () => stockTake(1, false),
    see: async () => countSaved(companyDB(), 'stock') === 1,
    // Uses another id and a deleted row, so a count of 1 for the other person could only come from
    // the owner's stock take.
    disturb: async () => stockTake(2, true),
  },
  'a visit text': {
    // This key has a single value on the device, without a person in its name. The case passes
    // only if a change of user puts the value away and brings it back.
    keep: async () => deviceStore.set('checkinsummary', 'mine'),
    see: async () => deviceStore.get('checkinsummary') === 'mine',
    disturb: async () => deviceStore.set('checkinsummary', 'other'),
  },
  'the consent to share the location': {
    keep: async () => deviceStore.set('detectcurrentlocation', '1'),
    see: async () => deviceStore.get('detectcurrentlocation') === '1',
    // Removing the key, too, must not reach the value put away for the owner.
    disturb: async () => deviceStore.remove('detectcurrentlocation'),
  },
  'a price setting': {
    keep: async () => deviceStore.set('showminprice', 'onclick'),
    see: async () => deviceStore.get('showminprice') === 'onclick',
    disturb: async () => deviceStore.remove('showminprice'),
  },
  'a permission': {
    keep: () => insertMobileSettings(settings('1')),
    see: async () => (await getMultiSetting(['app_see_all'])).app_see_all === '1',
    disturb: () => insertMobileSettings(settings('0')),
  },
  'a permission fetched on demand': {
    keep: async () => storeMobileModules([{ module: 'app_jobs', status: '1' }]),
    see: async () => (await getMultiSetting(['app_jobs'])).app_jobs === '1',
    // These settings don't mention `app_jobs`. Storing them for one person must not drop the
    // module that the other one fetched separately.
    disturb: () => insertMobileSettings(settings('0')),
  },
};

it.each(Object.entries(belongings))('%s is visible only to its owner', async (_, { keep, see, disturb }) => {
  await workAs(8);
  // Person 8 gets a state of his own first, so the later check also covers a person who already
  // has data.
  await disturb();
  await workAs(7);
  await keep();
  expect(await see()).toBe(true);
  await workAs(8);
  expect(await see()).toBe(false);
  // Repeats the change now that the data of 7 exists; this is the step that could damage it.
  await disturb();
  await workAs(7);
  expect(await see()).toBe(true);
});

it('settings that arrive after a change of user are kept for their own user', async () => {
  const seesAll = async () => (await getMultiSetting(['app_see_all'])).app_see_all === '1';
  await workAs(7);
  // Starts from '0', because an earlier case leaves '1' for this person.
  await insertMobileSettings(settings('0'));
  // The owner is passed explicitly and differs from the person at work, like a reply that comes in
  // after the change of user.
  storeSettings(companyDB(), settings('1').result.moduleList, 8);
  expect(await seesAll()).toBe(false);
  await workAs(8);
  expect(await seesAll()).toBe(true);
});

describe('warehouses', () => {
  // Stores the same four warehouses for the given person, whoever is at work. With 'VAN8' as
  // `closed`, that row gets status 0, the others get 1, and the last argument becomes false.
  const download = (salesperson: number, closed = '') => {
    const list = ['MAIN', 'VAN7', 'VAN8', 'SHOP8'].map((wh_code) => ({
      wh_code,
      wh_status: wh_code === closed ? 0 : 1,
    }));
    storeWarehouses(companyDB(), list, salesperson, !closed);
  };
  const offered = () => chosenWarehouses(companyDB()).map(({ wh_code }) => wh_code);
  const usual = () => usualWarehouse(companyDB())?.wh_code;

  beforeEach(async () => {
    await workAs(7);
    // Several warehouses are separated by commas, and the first is the usual one: 8 gets VAN8
    // before SHOP8.
    const projects = { 7: 'VAN7', 8: 'VAN8,SHOP8', 9: '' };
    const result = Object.entries(projects).map(([id, proj_no]) => ({ login_id: id, login: id, proj_no }));
    await insertLoginCredential({ result });
    download(7);
  });

  it('are those of the person who works, whoever has downloaded them', async () => {
    await workAs(8);
    download(8);
    expect([usual(), offered()]).toEqual(['VAN8', ['VAN8', 'SHOP8']]);
    await workAs(7);
    expect([usual(), offered()]).toEqual(['VAN7', ['VAN7']]);
    // A download for 8 while 7 is at work must leave the choice of 7 alone.
    download(8);
    expect([usual(), offered()]).toEqual(['VAN7', ['VAN7']]);
    await workAs(9);
    // Person 9 is offered all four. They are sorted because their order doesn't matter here.
    expect(offered().sort()).toEqual(['MAIN', 'SHOP8', 'VAN7', 'VAN8']);
  });

  it('include another default one while the office has closed the chosen one', async () => {
    await workAs(8);
    download(8);
    // The second download closes VAN8, so the next warehouse in the list of 8 takes its place.
    download(8, 'VAN8');
    expect(usual()).toBe('SHOP8');
  });
});

it('notices are cleared at logout and when the user changes', async () => {
  // Each round logs 7 in again, since the previous one ended with him logged out or replaced.
  for (const leave of [endSession, () => workAs(8)]) {
    await workAs(7);
    notify('SO-1', { tone: 'bad' });
    await leave();
    expect(currentNotices()).toEqual([]);
  }
});
