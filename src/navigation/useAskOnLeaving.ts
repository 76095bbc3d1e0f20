import { NavigationContext, usePreventRemove } from '@react-navigation/native';
import { useContext, useEffect, useState } from 'react';
import { watchWork } from '@/server/watchWork';
import { useLatest } from '@/widgets/useLatest';
import { show } from './go';
import type { StackName } from './routes';
import { KeepScreen } from './shownArea';

/** For each screen with unsaved changes: shows it and asks. */
const unsaved = new Set<() => Promise<boolean>>();

/** Asks about all unsaved changes before the user logs out. Returns false if something is still to be saved. */
export const mayLeaveAll = async (): Promise<boolean> => {
  for (const mayLeave of unsaved) if (!(await mayLeave())) return false;
  return true;
};

/**
 * Asks for confirmation before the screen closes if it has unsaved changes, and keeps them while another area is
 * shown. A logout closes the screen at once.
 */
export const useAskOnLeaving = (hasUnsaved: boolean, mayLeave: () => Promise<boolean>): void => {
  const navigation = useContext(NavigationContext);
  const [isStillAtWork] = useState(watchWork);
  const keep = useContext(KeepScreen);
  useEffect(() => keep(hasUnsaved), [keep, hasUnsaved]);
  const showAndAsk = useLatest((): Promise<boolean> => {
    const stack = navigation?.getState().key;
    const place = navigation
      ?.getParent()
      ?.getState()
      .routes.find(({ state }) => state?.key === stack);
    if (place) show(place.name as StackName);
    return mayLeave();
  });
  useEffect(() => {
    if (hasUnsaved) unsaved.add(showAndAsk);
    return () => {
      unsaved.delete(showAndAsk);
    };
  }, [hasUnsaved, showAndAsk]);
  usePreventRemove(hasUnsaved, async ({ data }) => {
    if (!isStillAtWork() || (await mayLeave())) navigation?.dispatch(data.action);
  });
};
