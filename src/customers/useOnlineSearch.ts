import { useEffect, useState } from 'react';
import { v3api_searchCustomerListBySalesman } from '@/server/rest/customerLists';

/** How long the user must have stopped typing, in ms. */
const PAUSE = 700;

/**
 * Searches for customers at the back office and stores the results on the device. A failed search counts as
 * answered, so that local matches are shown.
 */
export const useOnlineSearch = (text: string) => {
  const [asked, setAsked] = useState('');
  const [answered, setAnswered] = useState('');

  useEffect(() => {
    if (!text) return;
    let isWanted = true;
    const search = async () => {
      setAsked(text);
      await v3api_searchCustomerListBySalesman(text, () => isWanted);
      if (isWanted) setAnswered(text);
    };
    const timer = setTimeout(search, PAUSE);
    return () => {
      isWanted = false;
      clearTimeout(timer);
    };
  }, [text]);

  return { isAsking: text !== '' && asked === text && answered !== text, isAnswered: answered === text };
};
