/*
 * Clears the device store before each of 2,000 numbers, as if each came from a new device.
 */
import { expect, it } from 'vitest';
import { deviceStore } from '@/platform/deviceStore';
import { deviceNumber } from './deviceNumber';

it('is constant on a device and unique among devices', () => {
  const numbers = Array.from({ length: 2000 }, () => {
    deviceStore.clear();
    const number = deviceNumber();
    expect(deviceNumber()).toBe(number);
    return number;
  });
  // Comparing the misfits with an empty list makes a failure show them.
  expect(numbers.filter((number) => !/^[B-I]\d{9}$/.test(number))).toEqual([]);
  expect(new Set(numbers).size).toBe(numbers.length);
});
