/*
 * Tests the tag reader and the tag editor against a test office that can delay, refuse or drop
 * requests. Before each test the office is reset and job 3001 gets TAGS. The helpers differ in
 * where they look: storedTags reads the phone's database as it is, while tagsOfJob and catalogue
 * ask the office first.
 */
import { afterAll, beforeEach, expect, it, vi } from 'vitest';
import { openTestOffice, workFor } from '@/server/testOffice';
import { companyDB } from '@/storage/files/companyDB';
import { readTags } from './jobTags';

const office = await openTestOffice();
/**
 * Static imports would be evaluated before openTestOffice() has run, so these modules are loaded
 * afterwards.
 */
const { tagEditor } = await import('./tagEditor');
const { v3api_putSched } = await import('@/server/rest/v3api_put');
const { v3api_getCustomerSched, v3api_getModule } = await import('@/server/rest/v3api_getStored');

vi.spyOn(console, 'warn').mockImplementation(() => {});
afterAll(office.close);

const TAGS = { SERVICE: ['X', 'Y'], SITE: ['LIFT'] };

const tagAtOffice = (tags: object) => v3api_putSched({ id: 3001, tags });

beforeEach(async () => {
  await office.reset();
  await workFor('serimaju', '2');
  await tagAtOffice(TAGS);
});

const storedTags = () => readTags(companyDB().from('customer_sched_table').where({ id: 3001 }).first()?.tags);

const tagsOfJob = async () => {
  await v3api_getCustomerSched(3001);
  return storedTags();
};

const catalogue = async () => {
  const modules = (await v3api_getModule()) || [];
  return readTags(modules.find(({ name }) => name === 'sched_tags')?.value);
};

/**
 * The editor starts from TAGS and not from what is stored, so a test can let the office's tags
 * move on without its knowledge.
 */
const edit = () => tagEditor({ type: 'SERVICE', preset: TAGS.SERVICE, others: TAGS, schedId: 3001 });

it.each([
  [
    { SERVICE: { 1: 'X', 3: 'Y' }, SITE: null },
    { SERVICE: ['X', 'Y'], SITE: [] },
  ],
  ['{"SITE":["LIFT",4]}', { SITE: ['LIFT', '4'] }],
  ['none', {}],
])('reads the tags %j', (written, tags) => expect(readTags(written)).toEqual(tags));

it('keeps all overlapping changes and drops a refused one', async () => {
  const editor = edit();
  await office.misbehave({ match: 'PUT checkin/sched', do: 'delay', ms: 50 });
  // The calls overlap but run in turn, each on the result of the one before: X and Y become Y,
  // then nothing, then LEAK.
  await Promise.all([editor.remove('X'), editor.remove('Y'), editor.add('LEAK')]);
  // The editor may have been closed before the reply.
  expect(storedTags()).toEqual({ SERVICE: ['LEAK'], SITE: ['LIFT'] });
  await office.misbehave({ match: 'PUT checkin/sched', do: 'refuse' });
  await editor.add('NOISE');
  expect(await tagsOfJob()).toEqual({ SERVICE: ['LEAK'], SITE: ['LIFT'] });
  // Three changes were accepted. The refused one is neither counted nor kept.
  expect([editor.tags(), editor.changeCount()]).toEqual([['LEAK'], 3]);
});

it('keeps the tags that others have changed since the editor opened', async () => {
  const editor = edit();
  await tagAtOffice({ SERVICE: ['X', 'Y', 'NEW'], SITE: ['ROOF'] });
  await editor.remove('X');
  expect(await tagsOfJob()).toEqual({ SERVICE: ['Y', 'NEW'], SITE: ['ROOF'] });
  await office.misbehave({ match: 'GET checkin/schedcust', do: 'dropBefore' });
  // The job can't be loaded now, so nothing is sent and the count stays at 1.
  await editor.remove('Y');
  expect([editor.tags(), editor.changeCount()]).toEqual([['Y', 'NEW'], 1]);
});

it("sends changes to the job's company, even after switching companies", async () => {
  await workFor('KinabaluHW', '2');
  const others = await catalogue();
  await workFor('serimaju', '2');
  const editor = edit();
  await office.misbehave({ match: 'PUT checkin/sched', do: 'delay', ms: 50 });
  const changes = Promise.all([editor.remove('X'), editor.add('LEAK'), editor.create('lost')]);
  // The switch happens while requests are delayed. Both changes to the job still arrive, but
  // "lost" reaches neither a catalogue nor the job, because a tag is created only while the user
  // is still at work in the same company.
  await workFor('KinabaluHW', '2');
  await changes;
  expect(await catalogue()).toEqual(others);
  await workFor('serimaju', '2');
  expect(await tagsOfJob()).toEqual({ SERVICE: ['Y', 'LEAK'], SITE: ['LIFT'] });
});

it("adds a new tag to the office's catalogue, not to the phone's copy", async () => {
  companyDB().from('setting_table').where({ module: 'sched_tags' }).delete();
  const before = await catalogue();
  // With the phone's copy gone, the existing tags can only come from the office.
  companyDB().from('setting_table').where({ module: 'sched_tags' }).delete();
  const editor = edit();
  // Blank text creates nothing. The next one is trimmed and put in capitals.
  await editor.create('  ');
  await editor.create(' urgent ');
  expect(await catalogue()).toEqual({ ...before, SERVICE: [...(before.SERVICE ?? []), 'URGENT'] });
  expect((await tagsOfJob()).SERVICE).toEqual(['X', 'Y', 'URGENT']);

  await office.misbehave({ match: 'GET appcontent/module', do: 'dropBefore' });
  // Without the office's catalogue, creating stops before the job is touched, so the count remains
  // 1.
  await editor.create('lost');
  expect((await catalogue()).SERVICE).not.toContain('LOST');
  expect(editor.changeCount()).toBe(1);
});
