import { flags, isOn } from '@/foundation/state/flags';
import { takenFrom } from '@/startup/menuFor';
import { activeRole } from '@/storage/files/companyList';

/** Whether the user may see customers' debts. Every link to a statement checks it. */
export const canSeeStatement = (): boolean =>
  isOn(flags.app_aging_report) && !takenFrom(Number(activeRole()), flags).includes('ageing_report');
