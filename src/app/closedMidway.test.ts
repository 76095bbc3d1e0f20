import { afterAll, expect, it } from 'vitest';
import { openTestOffice } from '@/server/testOffice';
import { keepPicturesInMemory } from '@/server/testPictures';
import { type Device, live, newDevice } from './testLives';

/** The app is closed at any point, and opened with what the device had kept until then. */

const pictures = keepPicturesInMemory();
const office = await openTestOffice();
afterAll(office.close);

/** More of them find rarer faults: `RUNS=200 npx vitest run closedMidway`. */
const RUNS = Number(process.env.RUNS ?? 8);

/** Points all over a way of so many steps, others in each run of the tests. */
const pointsOf = (steps: number): number[] =>
  Array.from({ length: RUNS }, (_, run) => 1 + Math.floor(((run + Math.random()) * steps) / RUNS));

const NOTHING_MORE = { downloadPriceHistory: false, downloadImage: false, downloadDocTemplate: false };

const logIn = async () => {
  const { performLogin } = await import('@/server/action/login');
  await performLogin({ username: 'sales', password: 'demo', token: 'phone', packageVersion: '1' });
};

const download = async () => (await import('@/server/sync/DownloadManager')).DownloadManager;
const firstDownload = () => import('@/server/sync/firstDownload');

const open = async (): Promise<{ isLoggedIn: boolean }> => {
  await (await import('@/storage/files/session')).restoreSession();
  const { activeSalesperson } = await import('@/storage/files/companyList');
  return { isLoggedIn: activeSalesperson() > 0 };
};

/** How many rows each table has, but for those that tell of the way and not of its end. */
const contents = async (): Promise<object> => {
  const { tables } = await import('@/storage/schema/tables');
  const { companyDB } = await import('@/storage/files/companyDB');
  const { app_versions, missing_picture, ...others } = tables;
  const names = Object.keys(others) as (keyof typeof others)[];
  return Object.fromEntries(names.map((name) => [name, companyDB().from(name).count()]));
};

const picturesFetched = async (): Promise<void> => {
  const { companyDB } = await import('@/storage/files/companyDB');
  await expect.poll(() => companyDB().from('missing_picture').count(), { timeout: 20_000 }).toBe(0);
};

const loginAndDownload = async () => {
  await logIn();
  await (await download()).handleDownload(NOTHING_MORE);
};

it('a first login says what it lacks, and gets it with the next connection', async () => {
  let whole = {};
  let shown: Set<string>;
  const steps = await live(newDevice(), async () => {
    await loginAndDownload();
    await picturesFetched();
    whole = await contents();
    shown = new Set(pictures);
  });

  for (const closesAt of pointsOf(steps)) {
    const device: Device = newDevice();
    pictures.length = 0;
    await live(device, loginAndDownload, { closesAt });
    const at = `closed at ${closesAt} of ${steps}`;

    await office.misbehave({ match: '*', do: 'dropBefore', times: 999 });
    await live(device, async () => {
      if (!(await open()).isLoggedIn || !(await (await firstDownload()).canWork())) return;
      if ((await (await download()).namesOfMissing()).length === 0)
        expect(await contents(), at).toEqual(whole);
    });
    await office.misbehave();

    await live(device, async () => {
      if (!(await open()).isLoggedIn) await logIn();
      if (await (await firstDownload()).canWork()) await (await download()).fetchMissing();
      else await (await download()).handleDownload(NOTHING_MORE);
      expect(await contents(), at).toEqual(whole);
      await picturesFetched();
      expect(new Set(pictures), at).toEqual(shown);
      expect(await (await download()).namesOfMissing(), at).toEqual([]);
    });
  }
}, 600_000);
