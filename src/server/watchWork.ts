import { activeCompany, activeSalesperson } from '@/storage/files/companyList';

/**
 * Tells later whether the same person still works for the same company. What was asked for one company
 * must not be stored in another's database.
 */
export const watchWork = (): (() => boolean) => {
  const company = activeCompany();
  const salesperson = activeSalesperson();
  return () => activeCompany() === company && activeSalesperson() === salesperson;
};
