import { useCallback, useRef, useState } from 'react';
import { NO } from '@/foundation/constants/values';
import { getAgingDetailedForCustomer } from '@/server/pages/statements';
import { companyDB } from '@/storage/files/companyDB';
import { settledHere } from './debts';
import { type KnockOff, loadedDebts, NOTHING_OWED, unappliedIn } from './knockOff';

/** `none`: the office knows no documents of the customer. */
type Loading = 'loading' | 'failed' | 'none' | undefined;

/** What the chosen customer owes, and how much of it the payment settles. */
export const useDebts = (stored: KnockOff | undefined) => {
  const [knockOff, change] = useState(stored ?? NOTHING_OWED);
  const [loading, setLoading] = useState<Loading>();
  // An answer counts only for the customer who is still chosen.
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
   * What is entered stays until the answer is there. `paymentId`: the saved payment that is open, whose
   * documents stay its own.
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

  /** A saved payment keeps its documents; only the list of what is left of receipts is read. */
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
