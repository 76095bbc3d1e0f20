import { useEffect, useRef, useState } from 'react';
import { isPaidOnline, isSoonPaidOnline } from '@/documents/payments/paidOnline';
import { companyDB } from '@/storage/files/companyDB';
import { useLatest } from '@/widgets/useLatest';

/** Asks the office for the money of a payment: before its page opens, lest it is paid twice, and on each way out. */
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

  /** A second tap doesn't wait for the office. */
  const leave = async (): Promise<void> => {
    if (state.current !== 'open') return answer(false);
    state.current = 'leaving';
    setAsking(true);
    answer(await isSoonPaidOnline(companyDB(), paymentId));
  };

  return { isAsking, leave };
};
