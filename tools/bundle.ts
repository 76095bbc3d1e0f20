/*
 * Exports the app with Expo's command line into a cache folder named after the platform and a hash
 * of the inputs, so an unchanged app isn't built again. `bundle` computes the hash first and
 * returns a matching folder at once. Otherwise it exports to a temporary folder, finishes web
 * builds there and only then renames it, so a folder under its final name is complete.
 */
import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, renameSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { withContentPolicy } from './contentPolicy';
import { packFiles } from './packFiles';
import { packIcons } from './packIcons';
import { run } from './run';

export type Platform = 'web' | 'android' | 'ios';

const BUILDS = '.cache/builds';
const SOURCES = [
  'src',
  'assets',
  'public',
  'index.ts',
  'app.json',
  'babel.config.js',
  'metro.config.js',
  'tools/contentPolicy.ts',
  'tools/iconNames.js',
  'tools/minify.js',
  'tools/packFiles.ts',
  'tools/packIcons.ts',
];
const DAY = 86_400_000;
/** The phone tests run the bundles in Node, which can't read Hermes bytecode. */
const READABLE = ['--no-bytecode', '--no-minify'];

const filesIn = (path: string): string[] => {
  // A missing path adds no files, so optional sources need no special case.
  if (!existsSync(path)) return [];
  if (!statSync(path).isDirectory()) return [path];
  return readdirSync(path, { recursive: true, encoding: 'utf8' })
    .map((name) => join(path, name))
    .filter((file) => !/\.test\.tsx?$/.test(file) && statSync(file).isFile())
    .sort();
};

/** A hash of everything that affects a build. */
const fingerprint = (): string => {
  const hash = createHash('sha256');
  const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
  // Sorted, since the order of the variables would otherwise change the hash.
  hash.update(JSON.stringify(settings.sort()));
  const settingFiles = process.env.EXPO_NO_DOTENV
    ? []
    : readdirSync('.').filter((name) => name.startsWith('.env'));
  // The path is hashed with the content, so renaming a file also leads to a new build.
  for (const file of [...SOURCES, ...settingFiles, 'package-lock.json'].flatMap(filesIn)) {
    hash.update(`\n${file}\n`).update(readFileSync(file));
  }
  return hash.digest('hex').slice(0, 16);
};

const removeOldBuilds = (): void => {
  for (const name of readdirSync(BUILDS)) {
    const build = join(BUILDS, name);
    // The age counts from the folder's last change, not its last use. This also clears leftovers
    // of interrupted builds.
    if (Date.now() - statSync(build).mtimeMs > DAY) rmSync(build, { recursive: true, force: true });
  }
};

/** Builds the app for a platform, unless there is a build of the same sources. Returns the folder. */
export const bundle = async (platform: Platform): Promise<string> => {
  const build = join(BUILDS, `${platform}-${fingerprint()}`);
  if (existsSync(build)) return build;
  // The process id keeps simultaneous builds of the same sources apart.
  const unfinished = `${build}.${process.pid}`;
  const { ok, output } = await run(
    'expo/bin/cli',
    ['export', '--platform', platform, '--output-dir', unfinished, ...(platform === 'web' ? [] : READABLE)],
    { CI: '1', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', NODE_ENV: 'production' },
  );
  if (!ok) {
    rmSync(unfinished, { recursive: true, force: true });
    throw new Error(output);
  }
  if (platform === 'web') {
    const page = join(unfinished, 'index.html');
    const fonts = await packIcons(unfinished);
    writeFileSync(page, withContentPolicy(readFileSync(page, 'utf8')).replace('</head>', `${fonts}</head>`));
    await packFiles(unfinished);
  }
  // Another process may have finished the same build meanwhile. Its folder stays, as it may be in
  // use already.
  if (existsSync(build)) rmSync(unfinished, { recursive: true });
  else renameSync(unfinished, build);
  removeOldBuilds();
  return build;
};
