import { KEY_ROLE_ID } from '@/foundation/constants/keys';
import { flags, isOn } from '@/foundation/state/flags';
import { takenFrom } from '@/startup/menuFor';
import { v3db_getPref } from '@/storage/access/preferences';

/** Whether the logged-in person may see what customers owe; asked before every way to a statement. */
export const canSeeStatement = (): boolean =>
  isOn(flags.app_aging_report) &&
  !takenFrom(Number(v3db_getPref(KEY_ROLE_ID)), flags).includes('ageing_report');
