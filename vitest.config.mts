import { readdirSync, readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { defineConfig } from 'vitest/config';

const testsOfTimes = (): string[] =>
  readdirSync('src', { recursive: true, encoding: 'utf8' })
    .filter((file) => file.endsWith('.test.ts'))
    .map((file) => `src/${file}`)
    .filter((file) => /\bDate\b/.test(readFileSync(file, 'utf8')));

/** The time zones in which the tests of times run too. Other tests only run in that of most users. */
const ZONES: Readonly<Record<string, string>> = { utc: 'UTC', west: 'America/New_York' };

/** Modes that test the app as bundled for a phone. */
const PHONES = ['android', 'ios'];

const testsOf = (mode: string): string[] => {
  if (mode === 'bench') return ['bench/**/*.bench.ts'];
  if (PHONES.includes(mode)) return ['e2e/phone/**/*.test.ts'];
  // Dates of the company are in its own time zone, but visit times are in the phone's.
  if (mode === 'west') return testsOfTimes().filter((file) => /^src\/(visits|stock)\//.test(file));
  if (mode in ZONES) return testsOfTimes();
  return ['src/**/*.test.ts', 'backoffice/**/*.test.ts', 'tools/**/*.test.ts'];
};

/**
 * `--mode bench` runs the benchmarks, `--mode utc` and `--mode west` the tests of times in other time zones,
 * `--mode android` and `--mode ios` the app as bundled for phones.
 */
export default defineConfig(({ mode }) => {
  // Set before the workers start, because threads share the process's time zone.
  process.env.TZ = ZONES[mode] ?? 'Asia/Kuala_Lumpur';
  return {
    resolve: {
      // The browser variants of platform files also run in Node.
      extensions: ['.web.ts', '.web.tsx', '.ts', '.tsx', '.mjs', '.js', '.json'],
      alias: { '@': fileURLToPath(new URL('./src', import.meta.url)) },
    },
    test: {
      include: testsOf(mode),
      pool: 'threads',
      fileParallelism: mode !== 'bench',
      // The machine may be busy with the browser tests and builds.
      testTimeout: 30_000,
      ...(PHONES.includes(mode) && {
        env: { PHONE: mode },
        globalSetup: 'e2e/phone/buildApp.ts',
        testTimeout: 900_000,
      }),
    },
  };
});
