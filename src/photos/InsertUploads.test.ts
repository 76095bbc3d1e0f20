/*
 * Tests storing, linking, listing and deleting photos against a test company's database, reading
 * salesperson_upload_v2 directly to see which rows are left. logIn switches the current user,
 * which matters because photos of a record without an id are kept apart by user. The tests compare
 * exact contents, so each one needs a table without rows from the test before.
 */
import { expect, it, vi } from 'vitest';
import { getSalespersonUploads, updateImageBindId } from '@/api/uploads';
import { logIn, openTestCompany } from '@/documents/testCompany';
import { listUploads } from '@/storage/readers/uploads';
import type { TakenPicture } from '@/widgets/camera/takePicture';
import { ofCamera, storeCapture } from './captures';
import { deleteUploadByName, insertImage, insertMultiImage, type SalespersonUploadObj } from './storeUploads';

/**
 * The default bind_id is the one for a record without an id; listUploads finds such photos under
 * an empty bind_id. `more` is spread last so that it overrides the defaults.
 */
const photo = (filename: string, more: Partial<SalespersonUploadObj> = {}): SalespersonUploadObj => ({
  filename,
  base64data: 'data:png;base64,AAAA',
  type_name: 'Shop',
  remark: 'front',
  location: '',
  bind_id: 'notavailable',
  bind_type: 'SO',
  ...more,
});

const rows = async () => (await openTestCompany()).from('salesperson_upload_v2');

it('a photo taken before its document has a number is linked to it later, until it is deleted', async () => {
  const stored = await rows();
  expect(await insertImage(photo('a.png'))).toBe('1');
  // User 8 stores an unlinked photo of the same bind_type. Linking as user 7 must leave it alone,
  // so SO-1 ends up with a.png as its single photo.
  logIn(8);
  await insertImage(photo('other.png'));
  logIn(7);
  await updateImageBindId(true, 'SO-1', 'SO');
  expect(await getSalespersonUploads('SO-1')).toMatchObject([{ ...photo('a.png'), bind_id: 'SO-1' }]);
  // The second round finds no such photo any more and still has to report success.
  for (const _time of [1, 2]) expect(await deleteUploadByName('a.png')).toBe('1');
  expect(stored.pick('upload_filename')).toEqual([{ upload_filename: 'other.png' }]);
});

it("lists the photos of a record; before it has an id, only the user's own", async () => {
  const db = await openTestCompany();
  // visit.png differs from a.png in its bind_type and b.png in its bind_id, so a listing that
  // ignored either would return too many names.
  const taken = [
    photo('a.png'),
    photo('visit.png', { bind_type: 'CI' }),
    photo('b.png', { bind_id: 'SO-1' }),
  ];
  await insertMultiImage(taken, () => {});
  logIn(8);
  await insertImage(photo('other.png'));
  logIn(7);
  const listed = (bind_id: string, bind_type: string) =>
    listUploads(db, { bind_id, bind_type }).map(({ upload_filename }) => upload_filename);
  expect([listed('', 'SO'), listed('', 'CI'), listed('SO-1', 'SO')]).toEqual([
    ['a.png'],
    ['visit.png'],
    ['b.png'],
  ]);
});

it('stores as many of several photos as possible and reports each result', async () => {
  const stored = await rows();
  await insertImage(photo('a.png'));
  const done = vi.fn();
  // An empty list produces no call at all, so a caller can't wait for a first result.
  await insertMultiImage([], done);
  expect(done).not.toHaveBeenCalled();
  // Callers outside this repository may pass a photo without content.
  const broken = photo('b.png', { base64data: undefined as unknown as string });
  // a.png is stored already, so its row is replaced and the remark becomes null. The broken photo
  // fails in the middle, yet c.png after it is stored, and the results arrive in the order of the
  // photos.
  await insertMultiImage([photo('a.png', { remark: null }), broken, photo('c.png')], done);
  expect(done.mock.calls).toEqual([['1'], [expect.stringContaining('upload_image')], ['1']]);
  expect(stored.pick('upload_filename', 'upload_remark')).toEqual([
    { upload_filename: 'a.png', upload_remark: null },
    { upload_filename: 'c.png', upload_remark: 'front' },
  ]);
});

it('stores a photo once for each type, or not at all, however often the user tries', async () => {
  const stored = await rows();
  const owner = { bind_id: 'SO-1', bind_type: 'SO' };
  const capture = ofCamera({ base64: 'AAAA' } as TakenPicture);
  const failing = undefined as unknown as string;
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  // The second type makes storing fail although 'Shop' is valid; the count of 0 shows that no row
  // for 'Shop' stays behind.
  expect(await storeCapture(owner, capture, ['Shop', failing], '')).toBe(false);
  expect(stored.count()).toBe(0);
  // Storing the same capture twice leaves one row for each type, not two.
  for (const _time of [1, 2]) expect(await storeCapture(owner, capture, ['Shop', 'Shelf'], '')).toBe(true);
  expect(stored.pick('upload_type_name')).toEqual([
    { upload_type_name: 'Shop' },
    { upload_type_name: 'Shelf' },
  ]);
});
