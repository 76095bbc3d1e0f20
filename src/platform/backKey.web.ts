const GUARD = 'stay';

/** Dialogs listen on the document, the menu on the body. Only the topmost one must receive the key. */
const closeTopmost = (): void => {
  const isCovered = document.querySelector('[aria-modal]') !== null;
  (isCovered ? document : document.body).dispatchEvent(new KeyboardEvent('keyup', { key: 'Escape' }));
};

const onKey = (event: KeyboardEvent): void => {
  if (event.key !== 'Escape' || !event.isTrusted) return;
  event.stopImmediatePropagation();
  closeTopmost();
};

/** Browsers skip history entries that were added without a user action. */
const addGuard = (): void => {
  if (history.state !== GUARD) history.pushState(GUARD, '');
};

const onBack = (): void => {
  if (history.state === GUARD) return;
  history.forward();
  closeTopmost();
};

/**
 * Makes the browser's back button work like the phone's back key: it closes dialogs and menus but never
 * leaves the app. A second history entry absorbs the step back, and the app returns to it immediately.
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
