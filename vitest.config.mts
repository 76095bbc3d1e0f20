import { readdirSync, readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { defineConfig } from 'vitest/config';

const testsOfTimes = (): string[] =>
  readdirSync('src', { recursive: true, encoding: 'utf8' })
    .filter((file) => file.endsWith('.test.ts'))
    .map((file) => `src/${file}`)
    .filter((file) => /\bDate\b/.test(readFileSync(file, 'utf8')));

/** Where the tests of times run, too; the others run where most users are. */
const ZONES: Readonly<Record<string, string>> = { utc: 'UTC', west: 'America/New_York' };

/** The modes that run the app itself, as it is bundled for a phone */
const PHONES = ['android', 'ios'];

const testsOf = (mode: string): string[] => {
  if (mode === 'bench') return ['bench/**/*.bench.ts'];
  if (PHONES.includes(mode)) return ['e2e/phone/**/*.test.ts'];
  // The company's bare days are those of its own zone; a visit's times are the phone's, wherever it is.
  if (mode === 'west') return testsOfTimes().filter((file) => /^src\/(visits|stock)\//.test(file));
  if (mode in ZONES) return testsOfTimes();
  return ['src/**/*.test.ts', 'backoffice/**/*.test.ts', 'tools/**/*.test.ts'];
};

/**
 * `--mode bench` runs the measurements, `--mode utc` and `--mode west` the tests of times in other time zones,
 * `--mode android` and `--mode ios` the app as it is bundled for phones.
 */
export default defineConfig(({ mode }) => {
  // Before the workers start: threads share the process's time zone.
  process.env.TZ = ZONES[mode] ?? 'Asia/Kuala_Lumpur';
  return {
    resolve: {
      // The browser's variants of the platform files run in Node as well.
      extensions: ['.web.ts', '.web.tsx', '.ts', '.tsx', '.mjs', '.js', '.json'],
      alias: { '@': fileURLToPath(new URL('./src', import.meta.url)) },
    },
    test: {
      include: testsOf(mode),
      pool: 'threads',
      fileParallelism: mode !== 'bench',
      // The machine may be busy with the browser and the bundles.
      testTimeout: 30_000,
      ...(PHONES.includes(mode) && {
        env: { PHONE: mode },
        globalSetup: 'e2e/phone/buildApp.ts',
        testTimeout: 900_000,
      }),
    },
  };
});
