import { useState } from 'react';
import { PREF_SHOW_STOCKQTY_ONCLICK } from '@/foundation/constants/preferenceValues';
import { readPreference } from '@/storage/access/userPreferences';

/** Whether stock figures are visible, and the function to toggle them for users who show them on a tap. */
export const useStockShown = (): { isShown: boolean; toggle?: () => void } => {
  const [isOnTap] = useState(() => readPreference('stockQuantity') === PREF_SHOW_STOCKQTY_ONCLICK);
  const [isShown, setIsShown] = useState(!isOnTap);
  return { isShown, toggle: isOnTap ? () => setIsShown(!isShown) : undefined };
};
