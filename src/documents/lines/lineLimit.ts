import { currentLanguage } from '@/foundation/state/currentLanguage';
import { flags } from '@/foundation/state/flags';
import { withCount } from '@/foundation/texts/withCount';
import type { WorkingDocument } from '../workingDocument';

/** Why a document can't take another line; nothing when it can. Lines that are there may always change. */
export const whyFull = (document: WorkingDocument): string | undefined => {
  const limit = Number.parseInt(String(flags.restrict_num_items ?? 0), 10);
  if (!(limit > 0) || document.lines().length < limit) return undefined;
  return withCount(currentLanguage.language().restrict_num_items, 'num_items', limit);
};
