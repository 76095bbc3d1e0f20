import { report } from '@/platform/report';

type Areas = typeof import('./areas');

let areas: Areas | undefined;

/**
 * Loads the screens behind the login, so that new users see the login form sooner. Resolves with false when
 * that fails.
 */
export const loadAreas = async (): Promise<boolean> => {
  try {
    areas ??= await import('./areas');
    return true;
  } catch (error) {
    report(error, 'loading the screens');
    return false;
  }
};

/** Throws unless `loadAreas` has succeeded. */
export const loadedAreas = (): Areas => {
  if (!areas) throw new Error('The screens are not loaded yet');
  return areas;
};
