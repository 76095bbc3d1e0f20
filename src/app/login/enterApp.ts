import { EVENT_ENTERING_APP } from '@/foundation/constants/events';
import { YES } from '@/foundation/constants/values';
import { setDocumentType } from '@/foundation/state/currentDocumentType';
import { EventBus } from '@/foundation/state/EventBus';
import { openFirst } from '@/navigation/go';
import { confirmIdentity, hasBiometrics } from '@/platform/biometrics';
import { Heart } from '@/startup/Heart';
import { isCustomer } from '@/startup/identity';
import { readPreference } from '@/storage/access/userPreferences';
import { withCompanyDB } from '@/storage/files/activeStore';
import { readLanding } from './landing';
import { loginTexts } from './loginTexts';

/** A device without a sensor, or one that is broken, must not lock its owner out. */
const isOwner = async (): Promise<boolean> =>
  !(await withCompanyDB((db) => readPreference('secureLogin', db), false)) ||
  !(await hasBiometrics()) ||
  (await confirmIdentity(loginTexts().unlock));

/** Starts what a newer app has to do once; resolves when the app can be used. */
const upgrade = (report: (text: string) => void): Promise<void> =>
  new Promise((resolve) => {
    Heart.VersionUpdate((text) => (text === YES ? resolve() : report(text)));
  });

/** The screens that listen have to be there first. */
const SCREENS_OPEN = 1000;
let announcing: ReturnType<typeof setTimeout> | undefined;

const announce = (firstTimeDownload: boolean): void => {
  clearTimeout(announcing);
  announcing = setTimeout(() => EventBus.emit(EVENT_ENTERING_APP, { firstTimeDownload }), SCREENS_OPEN);
};

export interface Entrance {
  readonly isFirst?: boolean;
  /** For somebody who has just given his password. */
  readonly skipsProof?: boolean;
}

/**
 * Opens the screens of whoever is logged in, where the back office wants him to begin. Answers false when
 * he had to prove who he is and did not.
 */
export const enterApp = async (
  { isFirst = false, skipsProof }: Entrance,
  report: (text: string) => void,
): Promise<boolean> => {
  await Heart.refresh();
  if (!isCustomer()) await upgrade(report);
  if (!skipsProof && !(await isOwner())) return false;
  const { route, documentType } = await readLanding();
  setDocumentType(documentType);
  openFirst(route);
  announce(isFirst);
  return true;
};
