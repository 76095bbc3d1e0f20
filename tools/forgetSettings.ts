/**
 * Ignores this machine's settings from here on, `.env` files included. With them, the app could send orders to a
 * real back office.
 */
export const forgetSettings = (): void => {
  for (const name of Object.keys(process.env)) {
    if (name.startsWith('EXPO_PUBLIC_')) delete process.env[name];
  }
  process.env.EXPO_NO_DOTENV = '1';
};
