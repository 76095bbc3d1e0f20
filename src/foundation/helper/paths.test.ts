/*
 * Checks that different picture addresses get different local paths inside one folder, and that
 * photo names follow the clock.
 */
import { expect, test, vi } from 'vitest';
import { runtime } from '@/foundation/state/flags';
import { get_device_file_path, getPath, getTakenPhotoFilename } from './paths';

test('each picture gets its own path inside the folder', () => {
  const addresses = [
    'https://one.example/images/p1.jpg',
    'https://two.example/images/p1.jpg',
    'https://one.example/images/..%2F..%2Fcompany.realm',
    'https://one.example/images/..',
    'https://one.example/images/咖啡.png',
  ];
  // The first two addresses differ only in their host, so the hash alone keeps them apart.
  const places = addresses.map(get_device_file_path);
  expect(new Set(places).size).toBe(addresses.length);
  // No slash may follow the folder: `..%2F` becomes `.._2F`, which leads nowhere.
  for (const place of places) expect(place).toMatch(/^@dir\/Downloads\/Images\/\w+-[\w.]*$/);
  // Query and fragment are cut off before hashing.
  expect(get_device_file_path(`${addresses[0]}?size=2#top`)).toBe(places[0]);
  expect(get_device_file_path('')).toBe('');
  expect(getPath(places[0] ?? '')).not.toContain('@dir');
});

test('photo names consist of user and local time, without leading zeros', () => {
  runtime.username = 'AMY';
  // Months count from 0 here, so 2 is March and appears as 3 in the name.
  vi.useFakeTimers({ now: new Date(2024, 2, 5, 9, 7, 3) });
  expect(getTakenPhotoFilename()).toBe('AMY_5_3_2024_9_7_3');
  vi.useRealTimers();
});
