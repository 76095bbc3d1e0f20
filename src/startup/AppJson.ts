import manifest from '../../app.json';

/** The app's name for the system, its users and the server. */
export const AppJson = {
  name: 'VTv2',
  displayName: 'VTv2',
  version: manifest.expo.version,
} as const;
