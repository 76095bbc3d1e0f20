import { NavigationContext, usePreventRemove } from '@react-navigation/native';
import { useContext } from 'react';

/** Keeps the screen open while something in it would be lost, until the user has said that he may leave. */
export const useAskOnLeaving = (hasUnsaved: boolean, mayLeave: () => Promise<boolean>): void => {
  const navigation = useContext(NavigationContext);
  usePreventRemove(hasUnsaved, async ({ data }) => {
    if (await mayLeave()) navigation?.dispatch(data.action);
  });
};
