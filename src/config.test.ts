/*
 * Checks which hosts the three map addresses lead to, with and without keys.
 */
import { afterEach, expect, it, vi } from 'vitest';

afterEach(() => vi.unstubAllEnvs());

const OFFICE = 'https://office.example.com';

it.each([
  ['the map services with a key', 'secret', ['api.mapbox.com', 'api.mapbox.com', 'maps.googleapis.com']],
  ['the stand-in without a key', '', Array(3).fill('office.example.com')],
])('asks %s', async (_, key, hosts) => {
  // The settings are read while `config` is imported, so each case needs a fresh module, and the
  // stubs must be in place before the import.
  vi.resetModules();
  vi.stubEnv('EXPO_PUBLIC_BACK_OFFICE', OFFICE);
  vi.stubEnv('EXPO_PUBLIC_MAPBOX_KEY', key);
  vi.stubEnv('EXPO_PUBLIC_GOOGLE_MAPS_KEY', key);
  const { config } = await import('./config');
  const asked = [config.tileAddress, config.mapboxAddress, config.googleMapsAddress];
  expect(asked.map((address) => new URL(address).host)).toEqual(hosts);
});
