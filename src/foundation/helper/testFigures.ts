/*
 * Runs a table of figures as tests under given switches, and clears switches and currency after
 * each test.
 */
import { afterEach, expect, test } from 'vitest';
import { clearFlags, type FeatureFlags, flags, runtime } from '@/foundation/state/flags';

/**
 * The figure is a function so that it is computed inside the test, once the switches are set.
 */
type Case = readonly [figure: () => unknown, expected: unknown];

const clear = (): void => {
  clearFlags();
  runtime.currency = undefined;
};
afterEach(clear);

/** Tests figures in Ringgit with these switches on. */
export const figures = (name: string, settings: FeatureFlags, cases: readonly Case[]): void => {
  test.each(cases)(`${name}: %s`, (figure, expected) => {
    Object.assign(flags, settings);
    runtime.currency = 'RM';
    expect(figure()).toBe(expected);
  });
};
