/*
 * Checks that orders survive whatever a browser does to its storage: crashes, full devices,
 * deleted data, refused blobs and a lost database connection. The earlier tests use a bare page
 * that exposes the object store as window.storagePage, because their timing can't be reached
 * through the screens; the later ones run the app itself. Browser behaviour is imitated by
 * replacing prototypes inside the page or by DevTools commands. Most outcomes are judged after a
 * reload, when the data has to come from storage and not from memory.
 */
import { mkdirSync, writeFileSync } from 'node:fs';
import { type BrowserContext, chromium, type Page } from '@playwright/test';
import { answer, dialog, expect, press, test } from './app';
import { enterFirst, pressStart } from './login';
import { openStoragePage, STORAGE_PAGE } from './openStoragePage';
import { enterOrder, openNewOrder, openSavedOrders, saveOrder } from './takeOrder';

const check = (page: Page) => page.evaluate(() => window.storagePage.check());
const addOrder = (page: Page) => page.evaluate(() => window.storagePage.addOrder());

/** Must be called before the address is first opened, because the browser caches the available space. */
const limitSpace = async (page: Page, address: string, bytes: number) => {
  const session = await page.context().newCDPSession(page);
  // Called without a number, it leaves out quotaSize, which removes the override. That is how lift
  // works.
  const limit = (quotaSize?: number) =>
    session.send('Storage.overrideQuotaForOrigin', { origin: new URL(address).origin, quotaSize });
  await limit(bytes);
  return { lift: () => limit() };
};

const WORKS = ['addOrders', 'addOrdersAndPack', 'addOrdersAndPack', 'addOrdersAndPack'] as const;

test('data reported as saved survives a browser crash, completely or not at all', async ({
  launchOptions,
}, testInfo) => {
  // Kept across the rounds, as is the profile folder, so each round first checks what the crash of
  // the round before has left.
  let saved = 0;
  for (const [round, work] of WORKS.entries()) {
    const context = await chromium.launchPersistentContext(testInfo.outputPath('profile'), launchOptions);
    const page = await openStoragePage(context);
    const { orders, faults } = await check(page);
    expect(faults).toEqual([]);
    // More orders than reported are fine: a commit may be finished before its report arrives, and
    // every third order isn't reported individually. Fewer would mean that a reported order was
    // lost.
    expect(orders).toBeGreaterThanOrEqual(saved);

    // Has to exist before the work starts, because addOrders calls window.saved after its commits.
    await page.exposeFunction('saved', (count: number) => {
      saved = count;
    });
    const gone = context.waitForEvent('close');
    const session = await context.newCDPSession(page);
    // Not awaited, because the work loops until the browser dies. The crash then rejects the call,
    // which is expected and ignored.
    page.evaluate((name) => window.storagePage[name](), work).catch(() => {});
    // The variable may still hold the number of an earlier round, but that is at most “orders”. A
    // greater one proves that this round has saved something.
    await expect.poll(() => saved).toBeGreaterThan(orders);
    // Waits 300, 470, 640 and 810 ms, so that the crashes hit different moments of the work.
    await page.waitForTimeout(300 + round * 170);
    session.send('Browser.crash').catch(() => {});
    // The next round uses the same profile folder, which the old browser must have left first.
    await gone;
  }
});

test('a full device keeps many more orders, refuses larger changes and saves all once there is space', async ({
  context,
}) => {
  // Set from an empty page, before the storage page is opened for the first time.
  const space = await limitSpace(await context.newPage(), STORAGE_PAGE, 500_000);
  const page = await openStoragePage(context);
  for (let orders = 1; orders <= 100; orders += 1) expect(await addOrder(page)).toBe(orders);
  await page.reload();
  expect(await check(page)).toEqual({ orders: 100, faults: [] });
  // The notes take 1500 × 4000 characters, about 6 MB, which can't fit into the 500,000 bytes.
  await expect(page.evaluate(() => window.storagePage.addNotes())).rejects.toThrow('QuotaExceeded');

  await space.lift();
  expect(await addOrder(page)).toBe(101);
  await page.reload();
  expect(await check(page)).toEqual({ orders: 101, faults: [] });
});

test('data that the browser deleted while the app is running is saved again', async ({ context }) => {
  const page = await openStoragePage(context);
  await addOrder(page);
  const session = await context.newCDPSession(page);
  // The page stays open and still has its data in memory, from which it has to be stored again.
  await session.send('Storage.clearDataForOrigin', {
    origin: new URL(STORAGE_PAGE).origin,
    storageTypes: 'indexeddb',
  });
  // A save in progress is refused.
  await expect(async () => expect(await addOrder(page)).toBeGreaterThan(1)).toPass();
  // The number is read and not assumed, because the retries above may have added several orders.
  const { orders } = await check(page);
  await page.reload();
  expect(await check(page)).toEqual({ orders, faults: [] });
});

test('large changes are saved where the browser refuses blobs', async ({ context }) => {
  // As in private windows of Safari
  await context.addInitScript(() => {
    const { put } = IDBObjectStore.prototype;
    // A blob is refused in the way of a failing request, not by an exception. The put stores 0
    // under the key, so the following add fails as the key is taken, and an unhandled failure
    // aborts the whole transaction, including that 0. Other values are stored as usual.
    IDBObjectStore.prototype.put = function (value, key) {
      const hasBlob = [value, value?.pages].some((part) => part instanceof Blob);
      const request = put.call(this, hasBlob ? 0 : value, key);
      return hasBlob ? this.add(0, key) : request;
    };
  });
  const page = await openStoragePage(context);
  // Writes 6 MB at once, the kind of change that the page would otherwise store as a blob.
  await page.evaluate(() => window.storagePage.addNotes());
  await addOrder(page);
  await page.reload();
  expect(await check(page)).toEqual({ orders: 1, faults: [] });
});

/**
 * The two switches are independent, and the tests below run all four combinations.
 */
interface ProcessEnd {
  /** Whether the save in progress is stored, although the page gets no answer. */
  isStored: boolean;
  /** Whether a new frame of the page can open the database again. */
  helpsFrame: boolean;
}

/**
 * Behaves as Safari does when the system ends its database process during a save: the database closes, and this
 * document can't open it again. An order is entered at that moment.
 */
const endDatabaseProcess = (page: Page, how: ProcessEnd) =>
  page.evaluate(({ isStored, helpsFrame }) => {
    // A frame normally has an indexedDB of its own. Here each frame hands out the page's own
    // window instead, whose open fails, so a way around through a frame fails too.
    if (!helpsFrame) Object.defineProperty(HTMLIFrameElement.prototype, 'contentWindow', { value: window });
    const end = (database: IDBDatabase, save?: IDBTransaction) => {
      // This order is entered while the save has failed or has no answer yet, so it is in memory
      // only.
      window.storagePage.addOrder();
      // Replaces the method for this window alone; a new frame still has a working one.
      indexedDB.open = () => {
        const request = { error: new DOMException('Connection lost') } as IDBOpenDBRequest;
        // Delayed, because the caller can set onerror only after it has received the request.
        setTimeout(() => request.onerror?.(new Event('error')));
        return request;
      };
      setTimeout(() => {
        // Tells the page that the save was aborted, although at this point it is complete. There
        // is no save to report when none was begun.
        save?.onabort?.(new Event('abort'));
        database.dispatchEvent(new Event('close'));
      });
    };
    const refuse = () => {
      throw new DOMException('The database connection is closing');
    };
    const { transaction } = IDBDatabase.prototype;
    IDBDatabase.prototype.transaction = function (...options) {
      // Just one call gets this far. From then on each transaction is refused, as on a closing
      // connection.
      IDBDatabase.prototype.transaction = refuse;
      if (!isStored) {
        end(this);
        return refuse();
      }
      const save = transaction.apply(this, options);
      // Registered before the caller gets the transaction, so it runs first and can keep the
      // “complete” event from the caller's own handlers. The data is stored, but the page never
      // learns it.
      save.addEventListener('complete', (event) => {
        event.stopImmediatePropagation();
        end(this, save);
      });
      return save;
    };
    // Starts the save that is hit. Its promise isn't returned, so evaluate doesn't wait for an
    // answer that may not come.
    window.storagePage.addOrder();
  }, how);

for (const [moment, isStored] of Object.entries({ before: false, after: true })) {
  test(`orders survive when the browser ends its database process just ${moment} storing them`, async ({
    context,
  }) => {
    const page = await openStoragePage(context);
    await addOrder(page);
    // The page reloads by itself, so the wait has to begin before the process ends.
    const restarted = page.waitForEvent('load');
    await endDatabaseProcess(page, { isStored, helpsFrame: false });
    await restarted;
    // One order from the start, the one being saved and the one entered at that moment. If the
    // interrupted save were repeated as a new order when it was already stored, there would be 4.
    expect(await check(page)).toEqual({ orders: 3, faults: [] });
  });

  test(`work goes on when the browser ends its database process just ${moment} storing orders`, async ({
    context,
  }) => {
    const page = await openStoragePage(context);
    await addOrder(page);
    await page.evaluate(() => document.body.append(document.createElement('input')));
    // Typed text would be gone after a reload, so finding it again below shows that the page
    // recovered without one.
    await page.locator('input').fill('Half');
    await endDatabaseProcess(page, { isStored, helpsFrame: true });
    await addOrder(page);
    // The three orders of the former test plus the one just added.
    await expect.poll(() => check(page)).toEqual({ orders: 4, faults: [] });
    await expect(page.locator('input')).toHaveValue('Half');
    expect(await page.evaluate(() => window.storagePage.troubles)).toEqual([]);
    await page.reload();
    expect(await check(page)).toEqual({ orders: 4, faults: [] });
  });
}

test('a window that was open when the database process ended loads large files', async ({ context }) => {
  const page = await openStoragePage(context);
  await page.evaluate(() => window.storagePage.addNotes());
  await addOrder(page);
  await context.addInitScript(() => {
    // Init scripts also run in frames. These have to keep a working database, as it is the only
    // way left to the data.
    if (window !== window.top) return;
    indexedDB.open = () => {
      throw new DOMException('Connection lost');
    };
    // Frames of Safari have blobs of their own.
    Object.defineProperty(Blob, Symbol.hasInstance, { value: () => false });
  });
  await page.reload();
  expect(await check(page)).toEqual({ orders: 1, faults: [] });
});

test('the app goes on while the browser keeps back messages of channels, as iPhones do', async ({ page }) => {
  await page.addInitScript(() => {
    // Messages vanish without an error, so code that waits for one would wait forever. An order
    // must still get through.
    MessagePort.prototype.postMessage = () => {};
  });
  await enterFirst(page, 'sales');
  await saveOrder(page, 'AH SENG & SONS', 'MEE02', 3);
});

/** Closes the databases of a page when it gets the event "lost", as iPhones do in the background. */
const closeWhenLost = (): void => {
  const { open } = IDBFactory.prototype;
  IDBFactory.prototype.open = function (...options) {
    const request = open.apply(this, options);
    request.addEventListener('success', () => {
      const database = request.result;
      const lose = () => {
        database.close();
        // A page that closes its own database gets no “close” event, so it is sent by hand.
        database.dispatchEvent(new Event('close'));
      };
      window.addEventListener('lost', lose, { once: true });
    });
    return request;
  };
};

/**
 * The first window still counts as the open one after losing its database connection. The second
 * page is left open, which doesn't disturb a call with another host name, because that is a
 * different origin with its own storage.
 */
const opensElsewhere = async (context: BrowserContext, address: string): Promise<void> => {
  const first = await context.newPage();
  await first.addInitScript(closeWhenLost);
  await first.goto(address);
  await expect(first.locator('#root')).toHaveText(/\w/);
  await first.evaluate(() => window.dispatchEvent(new Event('lost')));
  const second = await context.newPage();
  await second.goto(address);
  const notice = second.getByText('Ventora is open in another window');
  await expect(notice).toBeVisible();
  await first.close();
  await expect(notice).toBeHidden();
};

test('a second window reports that the app is already open, and continues when the first one closes', async ({
  context,
  backOffice,
}) => {
  // Browsers treat localhost as a secure context even without https and offer it more functions
  // than other plain addresses, so both kinds are tried.
  await opensElsewhere(context, backOffice.url);
  // Opened over the network without https.
  await opensElsewhere(context, backOffice.url.replace('localhost', 'plain.test'));
});

test('users are told that their device is full until there is space', async ({ page, backOffice }) => {
  // So little space that the notice appears at the start, before anybody has logged in.
  const space = await limitSpace(page, backOffice.url, 1000);
  await page.goto('/');
  const notice = page.getByText('This device is full');
  await expect(notice).toBeVisible();
  await space.lift();
  await press(page, 'Try again');
  await expect(notice).toBeHidden();
});

test('a full device keeps its orders after a restart, and sends each of them once', async ({
  page,
  context,
  office,
}) => {
  await enterFirst(page, 'sales');
  await page.evaluate(() => {
    // Replaced after the login, so the user's data is already stored and only later saves fail.
    IDBObjectStore.prototype.put = () => {
      throw new DOMException('No space', 'QuotaExceededError');
    };
  });
  await openNewOrder(page);
  await saveOrder(page, 'AH SENG & SONS', 'MEE02', 1);
  await expect(page.getByText('This device is full')).toBeVisible();
  await enterOrder(page, 'AH SENG & SONS', 'MEE02', 2);
  await press(page, 'TRANSFER');
  await answer(page, 'TRANSFER');
  const sent = async () => {
    const orders: { object: { order_status: number; OrderitemList: { quantity: number }[] } }[] =
      await office.received('transfer_order');
    // Counts the orders that arrived with status 1, each represented by the quantity of its first
    // item: 1 for the saved order, 2 for the transferred one.
    const final = orders.filter(({ object }) => object.order_status === 1);
    return final.map(({ object }) => object.OrderitemList[0]?.quantity);
  };
  await expect.poll(sent).toEqual([2]);
  await page.close();

  // A new page has the browser's own put again.
  const reopened = await context.newPage();
  await reopened.goto('/');
  await openSavedOrders(reopened);
  await press(reopened, 'TRANSFER');
  await answer(reopened, 'Transfer');
  // The order of 1 has survived the restart, and the order of 2 isn't sent a second time.
  await expect.poll(sent).toEqual([2, 1]);
});

test('users are told when the browser has deleted their data, and can download it again', async ({
  page,
  backOffice,
}) => {
  await enterFirst(page, 'sales');
  // Leaves the app first, since a running app would save its data again.
  await page.goto('about:blank');
  const session = await page.context().newCDPSession(page);
  const deleted = { origin: new URL(backOffice.url).origin, storageTypes: 'indexeddb' };
  await session.send('Storage.clearDataForOrigin', deleted);
  await page.goto('/');
  await expect(dialog(page).getByText('serimaju’s data is no longer on this device')).toBeVisible();
  await answer(page, 'OKAY');
  await pressStart(page);
  await expect(page.getByRole('button', { name: 'Menu' })).toBeVisible();
});

test('users of a browser that stores nothing are warned before they lose any work', async ({
  launchOptions,
  backOffice,
}, testInfo) => {
  const profile = testInfo.outputPath('profile');
  // The browser reads its preferences when it starts, so they have to be in the new profile before
  // the launch.
  mkdirSync(`${profile}/Default`, { recursive: true });
  const preferences = { profile: { default_content_setting_values: { cookies: 2 } } };
  writeFileSync(`${profile}/Default/Preferences`, JSON.stringify(preferences));
  const context = await chromium.launchPersistentContext(profile, launchOptions);
  const page = await context.newPage();
  await page.goto(backOffice.url);
  await expect(page.getByText('Ventora can’t save anything here')).toBeVisible();
  await context.close();
});
