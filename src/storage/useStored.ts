import { NavigationContext } from '@react-navigation/native';
import { type DependencyList, useCallback, useContext, useEffect, useReducer, useRef, useState } from 'react';
import { type Read, StoredReading } from './StoredReading';

/**
 * Reads from the active company's database and follows its changes:
 * `useStored((db) => db.from('order_table').count())`. It reads again after commits to the tables involved, and
 * renders only when the result differs; equal rows stay the same objects. A screen in the background updates when
 * it gets focus. Returns `undefined` while the database is closed.
 * `read` runs at every render, since it may use values of the component. For a slow one, list these values as for
 * `useEffect`: `useStored((db) => listCustomers(db, shown), [shown])`. The linter reports missing ones.
 */
export const useStored = <R>(read: Read<R>, values?: DependencyList): R | undefined => {
  const [reading] = useState(() => new StoredReading<R>());
  const [, render] = useReducer((renders: number) => renders + 1, 0);
  const navigation = useContext(NavigationContext);
  // biome-ignore lint/correctness/useExhaustiveDependencies: checked where useStored is called
  const current = useCallback(read, values as DependencyList);
  const isInView = navigation?.isFocused() ?? true;
  const result = isInView || !reading.hasRead ? reading.latest(current) : reading.result;

  // The last committed result: React may discard a render.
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
        // It fails again during the render, where the screen's error boundary catches it.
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
