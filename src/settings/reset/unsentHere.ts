import { countUnsent, UNSENT_KINDS, type Unsent } from '@/outbox/unsent';
import { report } from '@/platform/report';
import { openCompanyFile } from '@/storage/files/activeStore';
import { MultiCompany } from '@/storage/files/MultiCompany';

const together = (counts: readonly Unsent[]): Unsent =>
  Object.fromEntries(
    UNSENT_KINDS.map((kind) => [kind, counts.reduce((sum, unsent) => sum + unsent[kind], 0)]),
  ) as Unsent;

interface UnsentHere {
  readonly unsent: Unsent;
  /** False if a company's data can't be read. */
  readonly isKnown: boolean;
}

/** Counts the records on this device, in all companies, that would be lost by a reset. */
export const unsentHere = async (): Promise<UnsentHere> => {
  const counts: Unsent[] = [];
  let isKnown = true;
  for (const file of await MultiCompany.getInstance().getAllDB()) {
    try {
      counts.push(countUnsent(await openCompanyFile(file)));
    } catch (error) {
      isKnown = false;
      report(error, `counting unsent records in ${file}`);
    }
  }
  return { unsent: together(counts), isKnown };
};
