import { flags, isOn } from '@/foundation/state/flags';
import { takenFrom } from '@/startup/menuFor';
import { activeRole } from '@/storage/files/companyList';

/** Whether the logged-in person may see what customers owe; asked before every way to a statement. */
export const canSeeStatement = (): boolean =>
  isOn(flags.app_aging_report) && !takenFrom(Number(activeRole()), flags).includes('ageing_report');
