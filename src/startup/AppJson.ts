import manifest from '../../app.json';

/** What the app calls itself towards the system, its users and the back office. */
export const AppJson = {
  name: 'VTv2',
  displayName: 'VTv2',
  version: manifest.expo.version,
} as const;
