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

/** If the sensor is missing or broken, the user must not be locked out. */
const isOwner = async (): Promise<boolean> =>
  !(await withCompanyDB((db) => readPreference('secureLogin', db), false)) ||
  !(await hasBiometrics()) ||
  (await confirmIdentity(loginTexts().unlock));

/** Runs the one-time steps after an app update. Resolves when the app can be used. */
const upgrade = (report: (text: string) => void): Promise<void> =>
  new Promise((resolve) => {
    Heart.VersionUpdate((text) => (text === YES ? resolve() : report(text)));
  });

/** In ms. The event is delayed until the screens that listen for it are mounted. */
const SCREENS_OPEN = 1000;
let announcing: ReturnType<typeof setTimeout> | undefined;

const announce = (firstTimeDownload: boolean): void => {
  clearTimeout(announcing);
  announcing = setTimeout(() => EventBus.emit(EVENT_ENTERING_APP, { firstTimeDownload }), SCREENS_OPEN);
};

export interface Entrance {
  readonly isFirst?: boolean;
  /** For users who have just entered their password. */
  readonly skipsProof?: boolean;
}

/**
 * Opens the start screen that the back office has set for the user. Resolves with false if they failed to
 * confirm their identity.
 */
export const enterApp = async (
  { isFirst = false, skipsProof }: Entrance,
  report: (text: string) => void,
): Promise<boolean> => {
  await Heart.refresh();
  if (!isCustomer()) await upgrade(report);
  if (!skipsProof && !(await isOwner())) return false;
  const { route, documentType, params } = await readLanding();
  setDocumentType(documentType);
  openFirst(route, params);
  announce(isFirst);
  return true;
};
