import { YES } from '@/foundation/constants/values';
import { randomId } from '@/foundation/helper/ids';
import { parallelLimit } from '@/foundation/helper/parallelLimit';
import { report } from '@/platform/report';
import { withCompanyDB } from '@/storage/files/activeStore';
import type { CompanyStore } from '@/storage/schema/tables';
import { upgradeSteps } from './upgradeSteps';

const IN_PROGRESS = 'In-App upgrade in progress. Please wait...';
/** Recorded for steps that haven't succeeded yet. */
const DUE = 0;

const underWay = new WeakSet<CompanyStore>();

/**
 * Returns which steps are done. A record with a different length is from another version of the app or a
 * first download. Then all steps up to its highest number are done, except those recorded as due.
 */
const doneSteps = (recorded: readonly number[]): boolean[] =>
  upgradeSteps.map(({ id }, index) =>
    recorded.length === upgradeSteps.length
      ? recorded[index] === id
      : id <= Math.max(...recorded) && recorded[index] !== DUE,
  );

const startSteps = (db: CompanyStore, onProgress: (text: string) => void): Promise<void>[] => {
  const row = db.from('app_versions').first();
  const recorded = row?.version_list ?? [];
  const done = doneSteps(recorded);
  const version_random = row?.version_random ?? randomId();
  const record = (): void =>
    db.upsert('app_versions', {
      version_random,
      version_list: upgradeSteps.map(({ id }, index) => (done[index] ? id : DUE)),
    });
  if (recorded.length !== upgradeSteps.length) record();

  /** Later steps use the results of earlier ones. */
  const inTurn = parallelLimit(1);

  return upgradeSteps.map(async ({ id, work, isDownload }, index) => {
    if (done[index]) return;
    onProgress(IN_PROGRESS);
    try {
      done[index] = await (isDownload ? work(db) : inTurn(() => work(db)));
      if (done[index]) record();
    } catch (error) {
      report(error, `upgrade step ${id}`);
    }
  });
};

/**
 * Starts the one-time upgrades of the company's data. Reports a text for each started step, and "1" when the
 * app can be used. Resolves when all steps have ended.
 */
export const VersionUpdate = async (onProgress: (text: string) => void): Promise<void> => {
  let steps: Promise<void>[] = [];
  await withCompanyDB((db) => {
    if (underWay.has(db)) return;
    steps = startSteps(db, onProgress);
    underWay.add(db);
    Promise.all(steps).then(() => underWay.delete(db));
  }, undefined);
  onProgress(YES);
  await Promise.all(steps);
};
