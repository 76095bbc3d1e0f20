import { useEffect, useState } from 'react';
import { v3api_searchCustomerListBySalesman } from '@/server/rest/customerLists';

/** How long the user must have stopped typing, in ms. */
const PAUSE = 700;

/**
 * Asks the back office for customers with this text in them, who then are on the device. A failed search counts as answered, so that the customers at hand can be shown.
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
