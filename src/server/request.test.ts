/*
 * Tests the time limits of requests, and a download that is overtaken by a change of company. The
 * requests run against a test office that is told to stay silent or answer late, and is reset
 * before each test.
 */
import { afterAll, afterEach, beforeEach, expect, it, vi } from 'vitest';
import { openCompanyFile } from '@/storage/files/activeStore';
import { openTestOffice, workFor } from './testOffice';

const office = await openTestOffice();
const { transferStockTakeToAPI } = await import('./action/transfers');
const { restrieveCategoryAndItems } = await import('./pages/catalogue');

afterAll(office.close);
beforeEach(async () => {
  await office.reset();
  await workFor('serimaju', '2');
});
afterEach(() => {
  vi.useRealTimers();
});

/** Waits until only the timer of the request itself is left. */
const othersAnswered = async (): Promise<void> => {
  // `setImmediate` is not faked, so real replies can arrive while the clock stands still. Answered
  // requests clear their timers.
  while (vi.getTimerCount() > 1) await new Promise(setImmediate);
};

it("gives up after a minute, or earlier if the server doesn't reply to anything", async () => {
  await office.misbehave({ match: 'transferStockTake', do: 'silence', times: 2 });
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const taken = transferStockTakeToAPI({ st_id: 5 });
  // Passes the 10 seconds after which `isWorthWaiting` is called.
  await vi.advanceTimersByTimeAsync(11_000);
  await othersAnswered();
  // 11 + 48 = 59 seconds, just under the limit of 60. The next 2 seconds exceed it.
  await vi.advanceTimersByTimeAsync(48_000);
  const early = await Promise.race([taken, 'waiting']);
  await vi.advanceTimersByTimeAsync(2000);
  expect([early, await taken]).toEqual(['waiting', '0']);

  await office.misbehave({ match: '*', do: 'silence', times: 9 });
  const takenByNobody = transferStockTakeToAPI({ st_id: 5 });
  // Far below 60 seconds, so only the earlier stop can have ended this request.
  await vi.advanceTimersByTimeAsync(22_000);
  expect(await takenByNobody).toBe('0');
});

it('stores nothing for a company that the user has left', async () => {
  await office.misbehave({ match: 'mysqlProductSelforder', do: 'delay', ms: 50 });
  const late = restrieveCategoryAndItems(0);
  await workFor('KinabaluHW', '2');
  expect(await late).toBeNull();
  const products = async (company: string) =>
    (await openCompanyFile(`${company}.realm`)).from('product_table').count();
  // Counts both companies, since late products could end up in the file of either.
  expect([await products('serimaju'), await products('KinabaluHW')]).toEqual([0, 0]);
});
