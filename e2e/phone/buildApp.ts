/*
 * Bundles the app for the platform named in PHONE, compiles the bundle for Hermes and leaves its
 * path in PHONE_SCRIPT; a failed compilation stops the run with the compiler's output.
 */
import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import type { TestProject } from 'vitest/node';
import { compileForHermes } from '../../tools/hermes';
import { buildForTests } from '../buildApp';

/** Builds the app once for all tests and provides the path of its script. */
export default async ({ config }: TestProject): Promise<void> => {
  const { PHONE } = config.env;
  // With another value nothing is built and PHONE_SCRIPT stays as it was.
  if (PHONE !== 'android' && PHONE !== 'ios') return;
  const build = await buildForTests(PHONE, { EXPO_PUBLIC_PUSH_APP_ID: 'test-app' });
  const folder = join(build, '_expo/static/js', PHONE);
  const script = join(folder, readdirSync(folder)[0] ?? '');
  const { ok, output } = await compileForHermes(script);
  if (!ok) throw new Error(output);
  process.env.PHONE_SCRIPT = script;
};
