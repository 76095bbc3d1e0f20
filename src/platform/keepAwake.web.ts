/** Keeps the screen on until the returned function is called. */
export const keepAwake = (): (() => void) => {
  let released = false;
  let lock: WakeLockSentinel | undefined;

  // The browser releases the lock whenever the page is hidden.
  const take = async () => {
    if (released || document.visibilityState !== 'visible' || !navigator.wakeLock) return;
    try {
      lock = await navigator.wakeLock.request('screen');
      if (released) await lock.release();
    } catch {
      // The browser may refuse, for example on low battery. The screen then turns off as usual.
    }
  };

  take();
  document.addEventListener('visibilitychange', take);
  return () => {
    released = true;
    document.removeEventListener('visibilitychange', take);
    lock?.release();
  };
};
