import { packFiles } from '@/platform/browserFiles/pageFiles';
import { giveWay } from '@/platform/giveWay';
import { flush, onSaveTrouble, openFile } from '@/platform/sqlite';
import type { SaveTrouble } from '@/platform/sqlTypes';
import { integer, links, table, text } from '@/storage/engine/fields';
import { openStore } from '@/storage/engine/openStore';

/**
 * A page that only contains the object store, for timing that can't be reproduced through the app's screens.
 */

const LINES = 40;
const schema = {
  orders: table('id', { id: integer, lines: links('lines') }),
  lines: table('id', { id: integer }),
  notes: table('id', { id: integer, text }),
  counts: table('id', { id: integer, orders: integer }),
};

declare global {
  interface Window {
    /** Provided by the test. Receives the number of orders reported as saved. */
    saved(orders: number): Promise<void>;
    storagePage: typeof storagePage;
  }
}

const store = openFile('orders').then((file) => openStore(file, schema, 1));

const addOrder = async (): Promise<number> => {
  const open = await store;
  return open.write(() => {
    const id = open.from('orders').count() + 1;
    open.upsert('orders', {
      id,
      lines: Array.from({ length: LINES }, (_, line) => ({ id: id * LINES + line })),
    });
    open.upsert('counts', { id: 1, orders: id });
    return id;
  });
};

/** What the user was told. */
const troubles: SaveTrouble[] = [];
onSaveTrouble((trouble) => troubles.push(trouble));

const storagePage = {
  troubles,
  /** Runs until the page is killed. Some commits are reported individually, some together. */
  addOrders: async (): Promise<void> => {
    for (;;) {
      const id = await addOrder();
      if (id % 3 === 0) continue;
      await flush();
      await window.saved(id);
    }
  },
  /** Adds 6 MB. */
  addNotes: async (): Promise<void> => {
    const notes = Array.from({ length: 1500 }, (_, id) => ({ id, text: 'x'.repeat(4000) }));
    (await store).upsert('notes', notes);
    await flush();
  },
  /** Also compacts the file repeatedly. */
  addOrdersAndPack: async (): Promise<void> => {
    if (!(await store).from('notes').exists()) await storagePage.addNotes();
    storagePage.addOrders();
    for (;;) {
      await packFiles(1);
      await giveWay();
    }
  },
  addOrder: async (): Promise<number> => {
    const id = await addOrder();
    await flush();
    return id;
  },
  /** Returns the number of orders and any inconsistencies. */
  check: async (): Promise<{ orders: number; faults: string[] }> => {
    const open = await store;
    const orders = open.from('orders').all();
    const faults = open.database.rows('PRAGMA integrity_check').flat().map(String);
    for (const order of orders) {
      if (order.lines.length !== LINES) faults.push(`order ${order.id} has ${order.lines.length} lines`);
    }
    const counted = open.get('counts', 1)?.orders ?? 0;
    if (counted !== orders.length) faults.push(`${orders.length} orders are counted as ${counted}`);
    return { orders: orders.length, faults: faults.filter((fault) => fault !== 'ok') };
  },
};

window.storagePage = storagePage;
