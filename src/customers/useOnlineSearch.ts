import { useEffect, useState } from 'react';
import { v3api_searchCustomerListBySalesman } from '@/server/rest/v3api_getStored';
import { useLatest } from '@/widgets/useLatest';

/** How long the user must have stopped typing, in ms. */
const PAUSE = 700;

/**
 * Asks the back office for customers with this text in them, who then are on the device. `onAnswer` is
 * awaited; a failed search counts as answered, so that the customers at hand can be shown.
 */
export const useOnlineSearch = (text: string, onAnswer: () => Promise<void>) => {
  const [asked, setAsked] = useState('');
  const [answered, setAnswered] = useState('');
  const take = useLatest(onAnswer);

  useEffect(() => {
    if (!text) return;
    let isWanted = true;
    const search = async () => {
      setAsked(text);
      await v3api_searchCustomerListBySalesman(text, () => isWanted);
      if (!isWanted) return;
      await take();
      setAnswered(text);
    };
    const timer = setTimeout(search, PAUSE);
    return () => {
      isWanted = false;
      clearTimeout(timer);
    };
  }, [text, take]);

  return { isAsking: text !== '' && asked === text && answered !== text, isAnswered: answered === text };
};
