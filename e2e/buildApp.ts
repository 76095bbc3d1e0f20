import { bundle, type Platform } from '../tools/bundle';

/** Builds the app to run against the stand-in; returns the folder. */
export const buildForTests = (platform: Platform): Promise<string> => {
  // With this machine's settings, the roads might send their orders to a real back office.
  for (const name of Object.keys(process.env)) {
    if (name.startsWith('EXPO_PUBLIC_')) delete process.env[name];
  }
  process.env.EXPO_NO_DOTENV = '1';
  return bundle(platform);
};

/** Tells the workers, by what they inherit, where the app lies. */
export default async (): Promise<void> => {
  process.env.WEB_ROOT = await buildForTests('web');
};
