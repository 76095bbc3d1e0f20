import { useEffect, useRef } from 'react';

/** Returns a function that tells whether the component is still there, for replies that arrive late. */
export const useIsOpen = (): (() => boolean) => {
  const isOpen = useRef(true);
  useEffect(
    () => () => {
      isOpen.current = false;
    },
    [],
  );
  return () => isOpen.current;
};
