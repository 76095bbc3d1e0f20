import { deviceStore } from '@/platform/deviceStore';
import type { CompanyStore } from '../schema/tables';
import { fileOf, storedLogins } from './companyList';

/**
 * Records on the device which companies have unsent data, so that their databases needn't be opened to find
 * out.
 */

const WAITS = '@waits:';

export const followUnsent = (file: string, db: CompanyStore): void => {
  const note = (): void => {
    const waits = db.from('outbox').where({ waits: true }).exists();
    if (waits === (deviceStore.get(WAITS + file) !== null)) return;
    if (waits) deviceStore.set(WAITS + file, 'yes');
    else deviceStore.remove(WAITS + file);
  };
  note();
  db.onChange('outbox', note);
};

export const companiesWithUnsent = (): readonly string[] => {
  const codes = new Set(storedLogins().map(({ salespersonCompany }) => salespersonCompany));
  return [...codes].filter((code) => deviceStore.get(WAITS + fileOf(code)) !== null);
};
