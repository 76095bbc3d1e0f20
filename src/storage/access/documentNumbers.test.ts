/*
 * Checks that document numbers go on without gaps or repeats. Each test logs in to a company of
 * its own, where the server's reply provides the counters. Numbers are then read, counted or
 * taken, in some tests after stored documents or a lost database.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { getDocumentId, updateDocumentId } from '@/api/documentNumbers';
import { clearDeviceStore } from '@/platform/deviceId';
import { workFor } from '@/server/testOffice';
import { insertLoginCredential, updateDeviceToken } from '@/server/writers/logins';
import { companyDB } from '../files/companyDB';
import { takeDocumentId } from './documentNumbers';

/**
 * The part after the first hyphen is the last issued number: 2023 for `cn_prefix`, so 2024 is
 * next. In `co_prefix` it is "A", which makes that counter unusable.
 */
const numbers = {
  login_id: '5',
  doc_suffix: 'KL',
  so_prefix: 'SO-41',
  cn_prefix: 'CN-2023-5',
  co_prefix: 'CO-A-9',
};
const reply = (more: object = {}) => ({
  result: { auth: [{ login_id: 5, login: 'aminah' }], doc_id: [{ ...numbers, ...more }] },
});
const save = (order_id: string) =>
  companyDB().upsert('order_table', {
    random_id: '1',
    order_id,
    order_date: '2026-03-05',
    order_remark: '',
    order_status: 0,
    salesperson_id: 5,
  });

let companies = 0;

describe('document numbers', () => {
  beforeEach(async () => {
    companies += 1;
    await workFor(`numbers${companies}`, '5');
    await updateDeviceToken({ login_id: 5, server_device_id: 7 });
    await insertLoginCredential(reply(), true);
  });

  it('continue from the last issued number', async () => {
    // Reading a number doesn't use it up; only `updateDocumentId` moves on.
    expect([await getDocumentId(5), await getDocumentId('5')]).toEqual(['SO-KL-7-42', 'SO-KL-7-42']);
    await updateDocumentId(5);
    expect(await getDocumentId(5)).toBe('SO-KL-7-43');
    expect(await getDocumentId(5, 'credit')).toBe('CN-KL-7-2024');
    // A lower counter from the server doesn't take the numbers back to 2.
    await insertLoginCredential(reply({ so_prefix: 'SO-1' }), true);
    expect(await getDocumentId(5)).toBe('SO-KL-7-43');
  });

  it('skip numbers of stored documents when the server resets the counter', async () => {
    save('SO-KL-7-42');
    save('SO-KL-7-43');
    // 42 and 43 belong to stored orders, so the counter moves to 43 and 44 is offered.
    expect(await getDocumentId(5)).toBe('SO-KL-7-44');
    await updateDocumentId(5);
    expect(await getDocumentId(5)).toBe('SO-KL-7-45');
  });

  it('are not reused after the database was lost or reset', async () => {
    expect(takeDocumentId(companyDB(), 5, 'sales')).toBe('SO-KL-7-42');
    // Each round removes the counters and the device's own store, then logs in with "SO-41" again.
    for (const next of ['SO-KL-7-43', 'SO-KL-7-44']) {
      companyDB().from('doc_id').delete();
      clearDeviceStore();
      await workFor(`numbers${companies}`, '5');
      await updateDeviceToken({ login_id: 5, server_device_id: 7 });
      await insertLoginCredential(reply(), true);
      expect(takeDocumentId(companyDB(), 5, 'sales')).toBe(next);
    }
  });

  it.each([
    ['payment', /^PM5\d+$/],
    ['consign', /^CO5\d+$/],
    ['quotation', /^SO5\d+$/],
  ])('are based on the time if the server sent no usable counter: %s', async (type, form) => {
    // Without a usable counter there is nothing to advance, so "CO-A-9" must remain as it is.
    await updateDocumentId(5, type);
    const first = await getDocumentId(5, type);
    expect(first).toMatch(form);
    expect(await getDocumentId(5, type)).not.toBe(first);
    expect(companyDB().get('doc_id', 5)?.co_prefix).toBe('CO-A-9');
  });
});
