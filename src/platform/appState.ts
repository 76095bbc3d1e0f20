import { AppState } from 'react-native';

export type AppActivity = 'active' | 'background' | 'inactive';

/** Reports when the app moves to the background or returns. Returns a function that stops watching. */
export const watchAppState = (report: (state: AppActivity) => void): (() => void) => {
  const subscription = AppState.addEventListener('change', (state) => {
    if (state === 'active' || state === 'background' || state === 'inactive') report(state);
  });
  return () => subscription.remove();
};
