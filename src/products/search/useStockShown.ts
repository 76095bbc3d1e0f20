import { useState } from 'react';
import { PREF_SHOW_STOCKQTY } from '@/foundation/constants/keys';
import { PREF_SHOW_STOCKQTY_ONCLICK } from '@/foundation/constants/preferenceValues';
import { v3db_getPref } from '@/storage/access/preferences';

/** Whether stock figures show, and what a tap on them does for people who like to see them on demand. */
export const useStockShown = (): { isShown: boolean; toggle?: () => void } => {
  const [isOnTap] = useState(() => v3db_getPref(PREF_SHOW_STOCKQTY) === PREF_SHOW_STOCKQTY_ONCLICK);
  const [isShown, setIsShown] = useState(!isOnTap);
  return { isShown, toggle: isOnTap ? () => setIsShown(!isShown) : undefined };
};
