import type { AppActivity } from './appState';

/** Reports when the app moves to the background or returns. Returns a function that stops watching. */
export const watchAppState = (report: (state: AppActivity) => void): (() => void) => {
  const tell = () => report(document.visibilityState === 'visible' ? 'active' : 'background');
  document.addEventListener('visibilitychange', tell);
  return () => document.removeEventListener('visibilitychange', tell);
};
