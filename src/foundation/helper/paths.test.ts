import { expect, test, vi } from 'vitest';
import { runtime } from '@/foundation/state/flags';
import { get_device_file_path, getPath, getTakenPhotoFilename } from './paths';

test.each([
  ['https://shop.example/images/p1.jpg?size=2#top', '@dir/Downloads/Images/p1.jpg'],
  ['p1.jpg', '@dir/Downloads/Images/p1.jpg'],
  ['', ''],
])('the picture of "%s" is kept at "%s"', (address, path) => {
  expect(get_device_file_path(address)).toBe(path);
  expect(getPath(path)).not.toContain('@dir');
});

test('a photo is named by user and local time, without leading zeros', () => {
  runtime.username = 'AMY';
  vi.useFakeTimers({ now: new Date(2024, 2, 5, 9, 7, 3) });
  expect(getTakenPhotoFilename()).toBe('AMY_5_3_2024_9_7_3');
  vi.useRealTimers();
});
