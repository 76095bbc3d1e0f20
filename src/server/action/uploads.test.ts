/*
 * Uploads three photos of one document to a test office, with one of them refused at first, and
 * checks that the document counts as sent only once all have been stored. The photos are put into
 * the company database beforehand, where the upload finds them by the document's id.
 */
import { afterAll, beforeAll, expect, it, vi } from 'vitest';
import { companyDB } from '@/storage/files/companyDB';
import { openTestOffice, workFor } from '../testOffice';

const office = await openTestOffice();
const { uploadImagesTakenBySalesperson } = await import('@/api/requests');

beforeAll(async () => {
  await workFor('serimaju', '2');
  companyDB().upsert(
    'salesperson_upload_v2',
    ['a', 'b', 'c'].map((name) => ({
      upload_filename: `${name}.png`,
      upload_salesperson_id: 2,
      upload_bind_id: 'SO-1',
      upload_bind_type: 'SO',
      upload_type_name: 'SHOP',
      upload_image: 'AAAA',
      taken_date: new Date(2026, 2, 5, 9, 5, 3),
    })),
  );
});
afterAll(office.close);

it('reports the photos of a document as sent only after all were stored', async () => {
  await office.misbehave({ match: 'b.png', do: 'refuse' });
  const progress = vi.fn();
  expect(await uploadImagesTakenBySalesperson('SO-1', progress)).toBe('0');
  const texts = progress.mock.calls.flat();
  // Two of three photos succeed although one is refused, so a failure doesn't stop the others.
  expect(texts).toEqual(expect.arrayContaining(['Uploading image...(0/3)', 'Image uploaded...(2/3)']));
  expect(texts).not.toContain('Image uploaded...(3/3)');

  expect(await uploadImagesTakenBySalesperson('SO-1')).toBe('1');
  const sent = await office.received('uploadSalespersonImage');
  // Sorted because the order of arrival doesn't matter. No photo may appear twice after the second
  // run.
  expect(sent.map(({ id }) => id).sort()).toEqual(['a.png', 'b.png', 'c.png']);
  // Months count from 0 in `Date`, so 2 is March. The time is sent without leading zeros.
  expect(sent[0]?.object).toMatchObject({ salesperson_id: '2', taken_time: '2026-03-05 9:5:3' });
  // A document without photos has nothing left to send and counts as done.
  expect(await uploadImagesTakenBySalesperson('SO-2')).toBe('1');
});
