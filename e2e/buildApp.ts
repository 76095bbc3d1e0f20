import { bundle, type Platform } from '../tools/bundle';

/** Builds the app for use with the stand-in back office and returns the folder. */
export const buildForTests = (
  platform: Platform,
  settings: Readonly<Record<string, string>> = {},
): Promise<string> => {
  // With this machine's settings, the tests could send orders to a real back office.
  for (const name of Object.keys(process.env)) {
    if (name.startsWith('EXPO_PUBLIC_')) delete process.env[name];
  }
  Object.assign(process.env, settings, { EXPO_NO_DOTENV: '1' });
  return bundle(platform);
};

/** Passes the folder of the app to the workers, which inherit the environment. */
export default async (): Promise<void> => {
  process.env.WEB_ROOT = await buildForTests('web');
};
