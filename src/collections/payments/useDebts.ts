import { useCallback, useRef, useState } from 'react';
import { NO } from '@/foundation/constants/values';
import { getAgingDetailedForCustomer } from '@/server/pages/statements';
import { companyDB } from '@/storage/files/companyDB';
import { settledHere } from './debts';
import { type KnockOff, loadedDebts, NOTHING_OWED, unappliedIn } from './knockOff';

/** `none`: the back office has no documents of the customer. */
type Loading = 'loading' | 'failed' | 'none' | undefined;

/** The debts of the chosen customer, and the amounts that the payment settles. */
export const useDebts = (stored: KnockOff | undefined) => {
  const [knockOff, change] = useState(stored ?? NOTHING_OWED);
  const [loading, setLoading] = useState<Loading>();
  // Replies for a customer who is no longer selected are ignored.
  const newest = useRef(0);

  const ask = useCallback(async (custCode: string) => {
    newest.current += 1;
    const request = newest.current;
    const reply = await getAgingDetailedForCustomer(custCode, NO, true);
    return { reply, isLate: request !== newest.current };
  }, []);

  const clear = useCallback(() => {
    newest.current += 1;
    change(NOTHING_OWED);
    setLoading(undefined);
  }, []);

  /**
   * Keeps the current entries until the reply arrives. `paymentId` is the saved payment that is open; the
   * documents it settles don't count as in progress.
   */
  const load = useCallback(
    async (custCode: string, paymentId?: string): Promise<void> => {
      setLoading('loading');
      const { reply, isLate } = await ask(custCode);
      if (isLate) return;
      if (reply === null) return setLoading('failed');
      setLoading(reply === NO ? 'none' : undefined);
      const documents = reply === NO ? [] : reply.ageing;
      change(loadedDebts(documents, settledHere(companyDB(), custCode, paymentId)));
    },
    [ask],
  );

  /** Loads only the unapplied receipts, for a saved payment, which keeps its documents. */
  const loadUnapplied = useCallback(
    async (custCode: string): Promise<void> => {
      const { reply, isLate } = await ask(custCode);
      if (isLate || reply === null || reply === NO) return;
      const { unappliedDocuments } = unappliedIn(reply.ageing);
      change((before) => ({ ...before, unappliedDocuments }));
    },
    [ask],
  );

  return { knockOff, change, loading, load, loadUnapplied, clear };
};
