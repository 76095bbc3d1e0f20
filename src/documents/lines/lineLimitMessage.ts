import { currentLanguage } from '@/foundation/state/currentLanguage';
import { flags } from '@/foundation/state/flags';
import { withCount } from '@/foundation/texts/withCount';
import type { WorkingDocument } from '../workingDocument';

/** The reason why no more lines can be added, or `undefined`. Existing lines can always be changed. */
export const lineLimitMessage = (document: WorkingDocument): string | undefined => {
  const limit = Number.parseInt(String(flags.restrict_num_items ?? 0), 10);
  if (!(limit > 0) || document.lines().length < limit) return undefined;
  return withCount(currentLanguage.language().restrict_num_items, 'num_items', limit);
};
