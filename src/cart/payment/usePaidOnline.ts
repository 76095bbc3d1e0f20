import { useEffect, useRef, useState } from 'react';
import { isPaidOnline, isSoonPaidOnline } from '@/documents/payments/paidOnline';
import { companyDB } from '@/storage/files/companyDB';
import { useLatest } from '@/widgets/useLatest';

/**
 * Checks whether a payment was made online: before its page opens, so that it isn't paid twice, and when the
 * user leaves.
 */
export const usePaidOnline = (paymentId: string, onAnswer: (isPaid: boolean) => void) => {
  const [isAsking, setAsking] = useState(true);
  const state = useRef<'open' | 'leaving' | 'gone'>('open');

  const answer = useLatest((isPaid: boolean) => {
    if (state.current === 'gone') return;
    state.current = 'gone';
    onAnswer(isPaid);
  });

  useEffect(() => {
    let isShown = true;
    isPaidOnline(companyDB(), paymentId).then((isPaid) => {
      if (!isShown) return;
      if (isPaid) answer(true);
      else if (state.current === 'open') setAsking(false);
    });
    return () => {
      isShown = false;
    };
  }, [paymentId, answer]);

  /** A second tap leaves without waiting for the back office. */
  const leave = async (): Promise<void> => {
    if (state.current !== 'open') return answer(false);
    state.current = 'leaving';
    setAsking(true);
    answer(await isSoonPaidOnline(companyDB(), paymentId));
  };

  return { isAsking, leave };
};
