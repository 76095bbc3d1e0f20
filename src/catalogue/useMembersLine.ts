import { whyFull } from '@/documents/lines/lineLimit';
import type { lineWithMembers } from '@/documents/lines/lineWithMembers';
import type { CartListObj } from '@/documents/records';
import type { WorkingDocument } from '@/documents/workingDocument';
import { tell } from '@/foundation/messages';
import { useTexts } from '@/widgets/useTexts';
import { useLeaveOnce } from './useLeaveOnce';

/** Writes the package or group of a screen to its document, or takes it from there, and leaves. */
export const useMembersLine = (document: WorkingDocument, line: CartListObj | undefined) => {
  const texts = useTexts();
  const leaveAfter = useLeaveOnce();
  return {
    /** Whether it is in the document now. */
    save: (made: ReturnType<typeof lineWithMembers>): boolean => {
      const hasNothing = made.children.length === 0 ? texts.no_item_add : undefined;
      const refusal = hasNothing ?? (line ? undefined : whyFull(document));
      if (refusal === undefined)
        return leaveAfter(() => document.put(made, line?.cart_id), texts.item_add_fail);
      tell(refusal, 'danger');
      return false;
    },
    remove: (failure: string): boolean =>
      leaveAfter(() => line !== undefined && document.remove(line.cart_id), failure),
  };
};
