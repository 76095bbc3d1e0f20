import { report } from '@/platform/report';

type Areas = typeof import('./areas');

let areas: Areas | undefined;

/** Loads the screens behind the login: a new visitor gets the login form before them. False without a connection. */
export const loadAreas = async (): Promise<boolean> => {
  try {
    areas ??= await import('./areas');
    return true;
  } catch (error) {
    report(error, 'loading the screens');
    return false;
  }
};

/** Nobody is let in before they are there. */
export const loadedAreas = (): Areas => {
  if (!areas) throw new Error('The screens are not loaded yet');
  return areas;
};
