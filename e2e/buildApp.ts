import { bundle, type Platform } from '../tools/bundle';
import { forgetSettings } from '../tools/forgetSettings';

/** Builds the app for use with the stand-in back office and returns the folder. */
export const buildForTests = (
  platform: Platform,
  settings: Readonly<Record<string, string>> = {},
): Promise<string> => {
  forgetSettings();
  Object.assign(process.env, settings);
  return bundle(platform);
};

/** Passes the folder of the app to the workers, which inherit the environment. */
export default async (): Promise<void> => {
  process.env.WEB_ROOT = await buildForTests('web');
};
