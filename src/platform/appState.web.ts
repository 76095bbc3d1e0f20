import type { AppActivity } from './appState';

/** Reports when the app goes to the background and comes back. Returns the way to stop. */
export const watchAppState = (report: (state: AppActivity) => void): (() => void) => {
  const tell = () => report(document.visibilityState === 'visible' ? 'active' : 'background');
  document.addEventListener('visibilitychange', tell);
  return () => document.removeEventListener('visibilitychange', tell);
};
