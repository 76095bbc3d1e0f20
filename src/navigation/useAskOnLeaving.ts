import { NavigationContext, usePreventRemove } from '@react-navigation/native';
import { useContext, useEffect, useState } from 'react';
import { watchWork } from '@/server/watchWork';
import { KeepScreen } from './shownArea';

/**
 * Asks for confirmation before the screen closes if it has unsaved changes, and keeps them while another area is
 * shown. A logout closes the screen at once.
 */
export const useAskOnLeaving = (hasUnsaved: boolean, mayLeave: () => Promise<boolean>): void => {
  const navigation = useContext(NavigationContext);
  const [isStillAtWork] = useState(watchWork);
  const keep = useContext(KeepScreen);
  useEffect(() => keep(hasUnsaved), [keep, hasUnsaved]);
  usePreventRemove(hasUnsaved, async ({ data }) => {
    if (!isStillAtWork() || (await mayLeave())) navigation?.dispatch(data.action);
  });
};
