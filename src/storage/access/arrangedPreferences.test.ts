/*
 * Checks which product-entry fields the first read creates for each discount setting, and that the
 * stored list then stays as it is.
 */
import { beforeEach, expect, it } from 'vitest';
import { flags } from '@/foundation/state/flags';
import { openEmptyCompany } from '../files/testCompanyFile';
import { getActionData } from './arrangedPreferences';

beforeEach(async () => {
  await openEmptyCompany();
});

it.each([
  ['0', '0', ['unitprice', 'quantity', 'deliverynote', 'add_return']],
  ['1', '0', ['unitprice', 'quantity', 'deliverynote', 'add_return', 't_disc1']],
  ['0', '1', ['unitprice', 'quantity', 'deliverynote', 'add_return', 't_disc1', 't_disc2', 't_disc3']],
])(
  'derives the initial order of the entry fields from the discount settings (%s, %s)',
  async (single, multi, keys) => {
    const keysNow = async () => (await getActionData()).map((entry) => entry.key);
    flags.discount = single;
    flags.app_multi_discount = multi;
    expect(await keysNow()).toEqual(keys);
    // A single discount switched on after the first read adds no field: in the case ('0', '0')
    // `t_disc1` stays out.
    flags.discount = '1';
    expect(await keysNow()).toEqual(keys);
  },
);
