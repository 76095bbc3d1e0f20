import { lineLimitMessage } from '@/documents/lines/lineLimitMessage';
import type { lineWithMembers } from '@/documents/lines/lineWithMembers';
import type { CartListObj } from '@/documents/records';
import type { WorkingDocument } from '@/documents/workingDocument';
import { tell } from '@/foundation/messages';
import { useTexts } from '@/widgets/useTexts';
import { useLeaveOnce } from './useLeaveOnce';

/** Saves or removes the package or group as a line of the document, then closes the screen. */
export const useMembersLine = (document: WorkingDocument, line: CartListObj | undefined) => {
  const texts = useTexts();
  const leaveAfter = useLeaveOnce();
  return {
    /** Returns whether the line was saved. */
    save: (made: ReturnType<typeof lineWithMembers>): boolean => {
      const hasNothing = made.children.length === 0 ? texts.no_item_add : undefined;
      const refusal = hasNothing ?? (line ? undefined : lineLimitMessage(document));
      if (refusal === undefined)
        return leaveAfter(() => document.put(made, line?.cart_id), texts.item_add_fail);
      tell(refusal, 'danger');
      return false;
    },
    remove: (failure: string): boolean =>
      leaveAfter(() => line !== undefined && document.remove(line.cart_id), failure),
  };
};
