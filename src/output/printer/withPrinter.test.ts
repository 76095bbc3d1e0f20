/*
 * Runs `withPrinter` against a replaced `navigator.bluetooth` and answers the dialogs that it
 * opens. A job has to be started without awaiting it, because it stays pending until its dialog is
 * answered.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { v3db_insertPref } from '@/api/preferences';
import { tapInDialog } from '@/platform/testDialogs';
import { collectingBluetooth } from '@/platform/testPrinter';
import { openEmptyCompany } from '@/storage/files/testCompanyFile';
import { withPrinter } from './withPrinter';
// Loaded beforehand, because the first print waits for it.
import './printing';

beforeEach(openEmptyCompany);

const print = () => withPrinter((printer) => printer.printTest('a printer'));
const use = (bluetooth: object | undefined) => vi.stubGlobal('navigator', { bluetooth });

/**
 * Browsers tell these refusals apart by the error's name, so the fake errors carry it, too.
 */
const refusal = (name: string) => async () => {
  throw Object.assign(new Error(name), { name });
};
/**
 * Shared by the tests, so a change to its `state` lasts beyond the job that needed it.
 */
const inReach = collectingBluetooth();

test.each([
  ['no Bluetooth', undefined, 'OKAY', "can't print over Bluetooth"],
  ['no permission', { ...inReach, requestDevice: refusal('SecurityError') }, 'CANCEL', "isn't allowed"],
  ['nothing chosen', { ...inReach, requestDevice: refusal('NotFoundError') }, 'CANCEL', 'No printer found'],
])('explains why printing failed: %s', async (_case, bluetooth, button, message) => {
  v3db_insertPref('activeBTdevice', 'collecting');
  use(bluetooth);
  const printed = print();
  expect(await tapInDialog(button)).toContain(message);
  expect(await printed).toBe(false);
});

test('prints after the printer is switched on', async () => {
  v3db_insertPref('activeBTdevice', 'collecting');
  use(inReach);
  inReach.state.isInReach = false;
  const printed = print();
  expect(await tapInDialog('CANCEL')).toContain('does not answer');
  expect(await printed).toBe(false);

  // One job fails and then succeeds: "TRY AGAIN" repeats the loop inside `withPrinter`, so the
  // same promise resolves to true.
  const again = print();
  setTimeout(() => {
    inReach.state.isInReach = true;
  });
  await tapInDialog('TRY AGAIN');
  expect(await again).toBe(true);
  expect(inReach.printed.length).toBeGreaterThan(0);
});
