import { DELETED, TRANSFER_ORDER } from '@/foundation/constants/flags';
import type { OrderItemObj } from '../records';
import type { DocumentToSend } from './wireRecord';

/** A document on its way to the office. */
export interface Sending {
  readonly document: DocumentToSend;
  readonly lines: readonly OrderItemObj[];
  readonly type: string;
  /** `DELETED`: the office is to cancel it. */
  readonly cancelStatus: number;
  /** The document whose branch and place hold for this one; left out, its own. */
  readonly placeOf?: string;
  /** Hears why it was not taken; left out, the user is told at once. */
  readonly onRefused?: (reason: string) => void;
}

export const isFinal = ({ document }: Sending): boolean => document.order_status === TRANSFER_ORDER;
export const isCancelled = ({ cancelStatus }: Sending): boolean => cancelStatus === DELETED;
