import { activeCompany, activeSalesperson } from '@/storage/files/companyList';

/**
 * Returns a function that tells whether the same user is still working for the same company. Otherwise a
 * reply must not be stored, because the active database is another one.
 */
export const watchWork = (): (() => boolean) => {
  const company = activeCompany();
  const salesperson = activeSalesperson();
  return () => activeCompany() === company && activeSalesperson() === salesperson;
};
