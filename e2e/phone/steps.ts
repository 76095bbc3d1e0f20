import type { App } from './app';

/** The steps of a salesperson in the app. */

export const logIn = async (app: App, username: string): Promise<void> => {
  await app.write('John', username);
  await app.write('******', 'demo');
  await app.press('LOGIN');
};

/** The first login on a phone, including the download. */
export const enterFirst = async (app: App, username = 'sales'): Promise<void> => {
  // On iPhones, the options of the last first login may still be closing.
  await app.until(() => app.find('START').length === 0, 'the end of the last login');
  await logIn(app, username);
  await app.slide('START');
  await app.see('Menu');
};

export const openSection = async (app: App, name: string, entry: RegExp): Promise<void> => {
  const drawer = app.within('navigation');
  await app.press('Menu');
  await drawer.see(name);
  const isUnfolded = drawer.find(name, (_view, around) =>
    around.some(({ props }) => props.accessibilityState?.expanded),
  ).length;
  if (!isUnfolded) await drawer.press(name);
  await drawer.press(entry);
};

/** Enters one product for a customer into the open, empty cart. */
export const enterOrder = async (
  app: App,
  customer: string,
  product: string,
  quantity: number,
): Promise<void> => {
  await app.press('SELECT CUSTOMER');
  await app.press(customer, 0);
  await app.press('LUMOSEARCH');
  await app.write(/^Search product/, product);
  await app.press(new RegExp(`^${product}`, 'i'), 0);
  await app.write('QTY', String(quantity));
  await app.press('ADD & GO CART');
};

export const logOut = async (app: App): Promise<void> => {
  await app.press('Menu');
  await app.within('navigation').press('Logout');
  await app.press('Yes');
  await app.see('LOGIN');
};
