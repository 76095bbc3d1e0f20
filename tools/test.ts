import { existsSync, readFileSync, rmSync } from 'node:fs';
import { prepareBrowser } from './browser';
import { bundle, type Platform } from './bundle';
import { type Outcome, run } from './run';

/** Everything that proves the app, from types to whole roads in a browser; ends with one line of figures. */

interface Count {
  readonly passed: number;
  readonly failed: number;
}

const total = { passed: 0, failed: 0 };

const report = async (what: string, work: () => Promise<Outcome & Count>): Promise<void> => {
  const start = Date.now();
  const { ok, output, passed, failed } = await work();
  // A run that ends badly counts, even when it names no test.
  const failures = ok ? failed : Math.max(failed, 1);
  total.passed += passed;
  total.failed += failures;
  const seconds = ((Date.now() - start) / 1000).toFixed(1);
  console.log(`${failures ? '✗' : '✓'} ${what}: ${passed} passed, ${failures} failed (${seconds} s)`);
  if (failures) console.log(output);
};

const one = ({ ok, output }: Outcome) => ({ ok, output, passed: ok ? 1 : 0, failed: ok ? 0 : 1 });

const check = (what: string, script: string, args: readonly string[]) =>
  report(what, async () => one(await run(script, args)));

const bundles = (platform: Platform) =>
  report(`${platform} bundle`, () =>
    bundle(platform).then(
      () => one({ ok: true, output: '' }),
      (error) => one({ ok: false, output: String(error) }),
    ),
  );

/** Reads the counts of a test runner from the JSON report that it writes. */
const counted = async (
  file: string,
  runner: () => Promise<Outcome>,
  count: (json: never) => Count,
): Promise<Outcome & Count> => {
  rmSync(file, { force: true });
  const outcome = await runner();
  if (!existsSync(file)) return { ...outcome, ok: false, passed: 0, failed: 1 };
  return { ...outcome, ...count(JSON.parse(readFileSync(file, 'utf8')) as never) };
};

const unitTests = (what: string, mode: string) =>
  report(what, () => {
    const file = `.cache/${mode}.json`;
    const reporters = ['--reporter=dot', '--reporter=json', `--outputFile=${file}`];
    const args = ['run', '--mode', mode, '--silent=passed-only', ...reporters];
    return counted(
      file,
      () => run('vitest/vitest.mjs', args),
      (json: { numPassedTests: number; numFailedTests: number }) => ({
        passed: json.numPassedTests,
        failed: json.numFailedTests,
      }),
    );
  });

const roads = () =>
  report('roads in the browser', () => {
    const file = '.cache/roads.json';
    return counted(
      file,
      () =>
        run('@playwright/test/cli.js', ['test', '--reporter=line,json'], {
          PLAYWRIGHT_JSON_OUTPUT_FILE: file,
        }),
      (json: { stats: { expected: number; unexpected: number; flaky: number } }) => ({
        passed: json.stats.expected,
        failed: json.stats.unexpected + json.stats.flaky,
      }),
    );
  });

const test = async (): Promise<void> => {
  prepareBrowser();
  // Side by side, but no more at once than the roads' clocks bear.
  await Promise.all([
    roads(),
    (async () => {
      await check('types', 'typescript/bin/tsc', []);
      await check('lint, format and import cycles', '@biomejs/biome/bin/biome', ['check']);
      await unitTests('unit tests', 'test');
      await unitTests('unit tests of times, in UTC', 'utc');
      await bundles('android');
      await bundles('ios');
    })(),
  ]);
  console.log(`\n${total.passed} passed, ${total.failed} failed`);
  process.exitCode = total.failed ? 1 : 0;
};

test();
