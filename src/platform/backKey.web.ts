const GUARD = 'stay';

/** Windows over the screens listen at the document, the menu at its body: only the topmost of them is to hear. */
const closeTopmost = (): void => {
  const isCovered = document.querySelector('[aria-modal]') !== null;
  (isCovered ? document : document.body).dispatchEvent(new KeyboardEvent('keyup', { key: 'Escape' }));
};

const onKey = (event: KeyboardEvent): void => {
  if (event.key !== 'Escape' || !event.isTrusted) return;
  event.stopImmediatePropagation();
  closeTopmost();
};

/** Browsers skip an entry that was added before the user did anything. */
const addGuard = (): void => {
  if (history.state !== GUARD) history.pushState(GUARD, '');
};

const onBack = (): void => {
  if (history.state === GUARD) return;
  history.forward();
  closeTopmost();
};

/**
 * The browser's way back does what the phone's back key does: it closes what lies open over the screens, and
 * never leaves the app. It leads from a second entry of the history to the first, and there at once forward.
 */
export const ignoreBackKey = (): (() => void) => {
  window.addEventListener('keyup', onKey, { capture: true });
  window.addEventListener('click', addGuard, { capture: true });
  window.addEventListener('popstate', onBack);
  return () => {
    window.removeEventListener('keyup', onKey, { capture: true });
    window.removeEventListener('click', addGuard, { capture: true });
    window.removeEventListener('popstate', onBack);
  };
};
