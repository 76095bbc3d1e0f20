import { AppState } from 'react-native';

export type AppActivity = 'active' | 'background' | 'inactive';

/** Reports when the app goes to the background and comes back. Returns the way to stop. */
export const watchAppState = (report: (state: AppActivity) => void): (() => void) => {
  const subscription = AppState.addEventListener('change', (state) => {
    if (state === 'active' || state === 'background' || state === 'inactive') report(state);
  });
  return () => subscription.remove();
};
