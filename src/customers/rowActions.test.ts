/*
 * Checks which callers offer to copy an earlier document's lines while the flag is on.
 */
import { afterEach, expect, test } from 'vitest';
import { flags } from '@/foundation/state/flags';
import { callerOf } from './callers';
import { rowActions } from './rowActions';

// The flags are shared by the whole module, so a value left behind would leak into later tests.
afterEach(() => {
  flags.app_last_doc = undefined;
});

test.each([
  ['selectingcustomerfromcart', true],
  ['selectingcustomerfrombundle', false],
  ['outstandingSO', false],
])('%s can copy the lines of an earlier document: %s', (from, canTake) => {
  flags.app_last_doc = '1';
  expect(rowActions(callerOf(from, null)).includes('lastDocument')).toBe(canTake);
});
