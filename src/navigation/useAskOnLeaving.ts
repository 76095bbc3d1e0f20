import { NavigationContext, usePreventRemove } from '@react-navigation/native';
import { useContext } from 'react';

/** Asks for confirmation before the screen closes if it has unsaved changes. */
export const useAskOnLeaving = (hasUnsaved: boolean, mayLeave: () => Promise<boolean>): void => {
  const navigation = useContext(NavigationContext);
  usePreventRemove(hasUnsaved, async ({ data }) => {
    if (await mayLeave()) navigation?.dispatch(data.action);
  });
};
