import { mkdirSync } from 'node:fs';
import { type Outcome, runCommand } from './run';

const COMPILERS: Partial<Record<NodeJS.Platform, string>> = {
  linux: 'linux64-bin/hermesc',
  darwin: 'osx-bin/hermesc',
  win32: 'win64-bin/hermesc.exe',
};

// The compiler replaces the file that it writes to, so this must never be a device such as /dev/null.
const COMPILED = '.cache/checked.hbc';

/** Checks that the phones' script engine supports a script. The compiler reports any errors. */
export const compileForHermes = (script: string): Promise<Outcome> => {
  mkdirSync('.cache', { recursive: true });
  return runCommand(`node_modules/hermes-compiler/hermesc/${COMPILERS[process.platform]}`, [
    ...['-emit-binary', '-O0', '-w', '-out', COMPILED],
    script,
  ]);
};
