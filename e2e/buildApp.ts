import { bundle } from '../tools/bundle';

/** Builds the app and tells the workers, by what they inherit, where it lies. */
export default async (): Promise<void> => {
  // With this machine's settings, the roads might send their orders to a real back office.
  for (const name of Object.keys(process.env)) {
    if (name.startsWith('EXPO_PUBLIC_')) delete process.env[name];
  }
  process.env.EXPO_NO_DOTENV = '1';
  process.env.WEB_ROOT = await bundle('web');
};
