import { useCallback, useRef, useState } from 'react';
import { NO } from '@/foundation/constants/values';
import { tell } from '@/foundation/messages';
import { getAgingDetailedForCustomer } from '@/server/pages/statements';
import { presentCustomerCode } from '@/storage/access/formerCodes';
import { companyDB } from '@/storage/files/companyDB';
import { useLatest } from '@/widgets/useLatest';
import { settledHere } from './debts';
import { type KnockOff, loadedDebts, NOTHING_OWED, noLongerOwed, settleAgain } from './knockOff';
import { paymentText } from './paymentTexts';

/** `none`: the back office has no documents of the customer. */
type Loading = 'loading' | 'failed' | 'none' | undefined;

const loadedFrom = (
  reply: NonNullable<Awaited<ReturnType<typeof getAgingDetailedForCustomer>>>,
  custCode: string,
  paymentId?: string,
): KnockOff => loadedDebts(reply === NO ? [] : reply.ageing, settledHere(companyDB(), custCode, paymentId));

/** The debts of the chosen customer, and the amounts that the payment settles. */
export const useDebts = (first: KnockOff) => {
  const [knockOff, change] = useState(first);
  const [loading, setLoading] = useState<Loading>();
  // Replies for a customer who is no longer selected are ignored.
  const newest = useRef(0);

  const ask = useCallback(async (custCode: string) => {
    newest.current += 1;
    const request = newest.current;
    const reply = await getAgingDetailedForCustomer(presentCustomerCode(companyDB(), custCode), NO, true);
    return { reply, isLate: request !== newest.current };
  }, []);

  const clear = useCallback(() => {
    newest.current += 1;
    change(NOTHING_OWED);
    setLoading(undefined);
  }, []);

  /** A payment may have been entered days before its customer's account is loaded again. */
  const tellNoLongerOwed = useLatest((loaded: KnockOff): void => {
    const codes = noLongerOwed(knockOff, loaded);
    if (codes.length > 0) tell(paymentText('no_longer_owed', { codes: codes.join(', ') }));
  });

  /**
   * Keeps the current entries until the reply arrives, and what they settle after that. `paymentId` is the
   * saved payment that is open; the documents it settles don't count as in progress.
   */
  const load = useCallback(
    async (custCode: string, paymentId?: string): Promise<void> => {
      setLoading('loading');
      const { reply, isLate } = await ask(custCode);
      if (isLate) return;
      if (reply === null) return setLoading('failed');
      setLoading(reply === NO ? 'none' : undefined);
      const loaded = loadedFrom(reply, custCode, paymentId);
      tellNoLongerOwed(loaded);
      change((before) => settleAgain(loaded, before));
    },
    [ask, tellNoLongerOwed],
  );

  /** Loads only the unapplied receipts, for a saved payment, which keeps its documents. */
  const loadUnapplied = useCallback(
    async (custCode: string, paymentId: string): Promise<void> => {
      const { reply, isLate } = await ask(custCode);
      if (isLate || reply === null) return;
      const loaded = loadedFrom(reply, custCode, paymentId);
      tellNoLongerOwed(loaded);
      const { unappliedDocuments } = loaded;
      change((before) => ({ ...before, unappliedDocuments }));
    },
    [ask, tellNoLongerOwed],
  );

  return { knockOff, change, loading, load, loadUnapplied, clear };
};
