/*
 * Checks when a `StoredReading` reports a change and when it stays quiet, against a real company
 * store that is opened anew for each test. `follow` plays the part of a screen: it collects the
 * first result and then each different one in `told`. The tests commit changes and compare that
 * list, waiting where the notification comes from a timer.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { deviceStore } from '@/platform/deviceStore';
import { isEmpty } from './engine/conditions';
import { activeFile, openCompanyFile, tellActiveData } from './files/activeStore';
import { openEmptyCompany } from './files/testCompanyFile';
import { StoredReading } from './StoredReading';
import type { CompanyStore } from './schema/tables';

const line = (random_id: string, note = '') => ({ random_id, note });
const transfer = (st_id: string, ...ids: string[]) => ({ st_id, details: ids.map((id) => line(id)) });

const eventually = (check: () => void) => vi.waitFor(check, { timeout: 20_000 });

describe('StoredReading', () => {
  let db: CompanyStore;
  beforeEach(async () => {
    db = await openEmptyCompany();
    db.upsert('stock_transfer', [transfer('A', 'a1', 'a2'), transfer('B')]);
  });

  // Results are compared by identity, so a repeated read that yields the same object adds nothing
  // to `told`. The old result must be taken before `latest` replaces it.
  const follow = <R>(read: (store: CompanyStore) => R) => {
    const reading = new StoredReading<R>();
    const told = [reading.latest(read)];
    const stop = reading.watch(() => {
      const before = reading.result;
      if (reading.latest(read) !== before) told.push(reading.result);
    });
    return { told, stop };
  };

  // Touches a row of the linked table and not the transfer that lists it, so a reading of
  // transfers must also follow the rows it reaches through `details`.
  const note = () => db.from('stock_transfer_dtl').where({ random_id: 'a1' }).update({ note: 'late' });

  // Each case has a name, a read and a commit that must alter its result. The linked count, for
  // example, goes from 0 to 1 when `a1` gets the note "late".
  it.each<[string, (store: CompanyStore) => unknown, () => unknown]>([
    [
      'a look-up by key',
      (store) => store.get('stock_transfer', 'C'),
      () => db.upsert('stock_transfer', transfer('C')),
    ],
    ['the rows in a list of links', (store) => store.get('stock_transfer', 'A'), note],
    [
      'the rows that others list',
      (store) => store.from('stock_transfer').linked('details').where({ note: 'late' }).count(),
      note,
    ],
    [
      'a condition on listed rows',
      (store) => store.from('stock_transfer').having('details', { note: 'late' }).pick('st_id'),
      note,
    ],
    [
      'rows that list nothing',
      (store) => store.from('stock_transfer').where(isEmpty('details')).count(),
      () => db.from('stock_transfer_dtl').delete(),
    ],
  ])('notifies when a commit changes %s', async (_what, read, change) => {
    const { told, stop } = follow(read);
    change();
    await eventually(() => expect(told).toHaveLength(2));
    expect(told[1]).not.toEqual(told[0]);
    stop();
  });

  it('notifies as soon as ever after the clock was set back', async () => {
    const { told, stop } = follow((store) => store.from('stock_transfer').count());
    // Sets `Date` back by one hour (3,600,000 ms) and leaves timers and `performance.now()` real.
    // A wait computed from `Date` would last an hour longer and miss the 5 seconds below.
    vi.useFakeTimers({ toFake: ['Date'], now: Date.now() - 3_600_000 });
    db.upsert('stock_transfer', transfer('C'));
    await vi.waitFor(() => expect(told).toEqual([2, 3]), { timeout: 5000 });
    vi.useRealTimers();
    stop();
  });

  it('reads once for a burst of commits, ignores other tables, and reuses equal rows', async () => {
    const read = vi.fn((store: CompanyStore) => store.from('stock_transfer').sort('st_id', 'down').all());
    const { told, stop } = follow(read);
    for (const id of ['C', 'D', 'E']) db.upsert('stock_transfer', transfer(id));
    db.from('stock_transfer').where({ st_id: 'D' }).delete();
    await eventually(() => expect(told).toHaveLength(2));
    // One read by `follow` and one for all four commits, which run without a pause between them.
    expect(read).toHaveBeenCalledTimes(2);
    const [before, after] = told;
    expect(after?.map(({ st_id }) => st_id)).toEqual(['E', 'C', 'B', 'A']);
    // Transfer A moved from index 1 of [B, A] to index 3 of [E, C, B, A]. It must be the same
    // object, not just an equal one.
    expect(after?.[3]).toBe(before?.[1]);

    // Writes E again with equal content. That costs a third read, but the result stays the same
    // object, so `told` keeps its two entries.
    db.upsert('stock_transfer', transfer('E'));
    await eventually(() => expect(read).toHaveBeenCalledTimes(3));
    db.upsert('stock_transfer_cart', { random_id: 'x' });
    // Nothing is expected to happen, so there is nothing to poll for. 300 ms is well over the
    // spacing of 100 ms between reads.
    await new Promise((resolve) => setTimeout(resolve, 300));
    expect(read).toHaveBeenCalledTimes(3);
    expect(told).toHaveLength(2);
    stop();
  });

  it('switches to another company once its database is open', async () => {
    const { told, stop } = follow((store) => store.from('stock_transfer').count());
    // Another `api` value selects another company file, which isn't open yet: the result is
    // undefined until then, and 0 once the empty file is open.
    deviceStore.set('api', `${deviceStore.get('api')}-next`);
    tellActiveData();
    await eventually(() => expect(told).toEqual([2, undefined]));
    await openCompanyFile(activeFile());
    await eventually(() => expect(told).toEqual([2, undefined, 0]));
    stop();
  });
});
