import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { prepareBrowser } from './browser';
import { type Outcome, run } from './run';

/** Runs all checks, from types to end-to-end tests, and ends with a summary line. */

interface Count {
  readonly passed: number;
  readonly failed: number;
  /** The number of tests that only passed on a retry. */
  readonly shaky?: number;
}

const total = { passed: 0, failed: 0 };

/** A step without counts is one test. A step that fails counts as at least one failure. */
const step = async (what: string, work: () => Promise<Outcome & Partial<Count>>): Promise<void> => {
  const start = Date.now();
  const { ok, output, passed = ok ? 1 : 0, failed: named = 0, shaky = 0 } = await work();
  const failed = ok ? named : Math.max(named, 1);
  total.passed += passed;
  total.failed += failed;
  const seconds = ((Date.now() - start) / 1000).toFixed(1);
  console.log(
    failed ? `✗ ${what}: ${failed} of ${passed + failed}` : `✓ ${what}: ${passed}`,
    `(${seconds} s)`,
  );
  if (shaky) console.log(`! ${shaky} only passed on a retry`);
  if (failed || shaky) console.log(output);
};

/** Runs tests that write a JSON report and reads the counts from it. */
const counted = async (
  runTests: (reportFile: string) => Promise<Outcome>,
  count: (report: never) => Count,
): Promise<Outcome & Partial<Count>> => {
  const folder = mkdtempSync(join(tmpdir(), 'ventora-'));
  const file = join(folder, 'report.json');
  const outcome = await runTests(file);
  try {
    return { ...outcome, ...count(JSON.parse(readFileSync(file, 'utf8')) as never) };
  } catch (error) {
    return { ok: false, output: `${outcome.output}\n${error}` };
  } finally {
    rmSync(folder, { recursive: true });
  }
};

const unitTests = (mode: string) => () =>
  counted(
    (file) =>
      run('vitest/vitest.mjs', [
        ...['run', '--mode', mode, '--silent=passed-only'],
        ...['--reporter=dot', '--reporter=json', `--outputFile=${file}`],
      ]),
    (report: { numPassedTests: number; numFailedTests: number }) => ({
      passed: report.numPassedTests,
      failed: report.numFailedTests,
    }),
  );

const browserTests = () =>
  counted(
    (file) =>
      run('@playwright/test/cli.js', ['test', '--reporter=line,json'], { PLAYWRIGHT_JSON_OUTPUT_FILE: file }),
    ({ stats }: { stats: { expected: number; unexpected: number; flaky: number } }) => ({
      passed: stats.expected + stats.flaky,
      failed: stats.unexpected,
      shaky: stats.flaky,
    }),
  );

const test = async (): Promise<void> => {
  await prepareBrowser();
  // The end-to-end tests take longest and use half of the cores. All other steps run in sequence beside them.
  await Promise.all([
    step('end-to-end tests in the browser', browserTests),
    (async () => {
      await step('types', () => run('typescript/bin/tsc', []));
      await step('lint, format and import cycles', () => run('@biomejs/biome/bin/biome', ['check']));
      await step('imports between folders', () => run('tsx/dist/cli.mjs', ['tools/floors.ts']));
      await step('unused files, exports and packages', () => run('knip/bin/knip.js', []));
      await step('unit tests', unitTests('test'));
      await step('unit tests of times, in UTC', unitTests('utc'));
      await step('unit tests of times, in New York', unitTests('west'));
      await step('the app on Android', unitTests('android'));
      await step('the app on iOS', unitTests('ios'));
    })(),
  ]);
  console.log(`\n${total.passed} passed, ${total.failed} failed`);
  process.exitCode = total.failed ? 1 : 0;
};

test();
