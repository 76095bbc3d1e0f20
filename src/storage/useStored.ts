import { NavigationContext } from '@react-navigation/native';
import { type DependencyList, useCallback, useContext, useEffect, useReducer, useRef, useState } from 'react';
import { type Read, StoredReading } from './StoredReading';

/**
 * What is stored, as it is now: `useStored((db) => db.from('order_table').count())`. It is read during the
 * first render and after commits that changed a table it was read from; the component renders again only
 * when the result differs, and equal rows stay the same objects. A screen behind another one catches up
 * when it comes into view. Nothing (undefined) while the active company's database is not open.
 *
 * A reading is repeated at every render, since it may use values of the component. One that takes long names
 * them, as for `useEffect`, and is repeated only when one of them changed:
 * `useStored((db) => listCustomers(db, shown), [shown])`. The linter finds a value that is missing.
 */
export const useStored = <R>(read: Read<R>, values?: DependencyList): R | undefined => {
  const [reading] = useState(() => new StoredReading<R>());
  const [, render] = useReducer((renders: number) => renders + 1, 0);
  const navigation = useContext(NavigationContext);
  // biome-ignore lint/correctness/useExhaustiveDependencies: checked where useStored is called
  const current = useCallback(read, values as DependencyList);
  const isInView = navigation?.isFocused() ?? true;
  const result = isInView || !reading.hasRead ? reading.latest(current) : reading.result;

  // React renders now and then without showing what came of it.
  const shown = useRef(result);
  useEffect(() => {
    shown.current = result;
  });

  useEffect(() => {
    const follow = (): void => {
      if (navigation?.isFocused() === false) return;
      try {
        if (reading.latest(current) === shown.current) return;
      } catch {
        // It fails again while rendering, where the screen's error boundary takes it.
      }
      render();
    };
    const stopWatching = reading.watch(follow);
    const stopFocus = navigation?.addListener('focus', follow);
    return () => {
      stopWatching();
      stopFocus?.();
    };
  }, [reading, navigation, current]);
  return result;
};
