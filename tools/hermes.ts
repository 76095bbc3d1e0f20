import { type Outcome, runCommand } from './run';

const COMPILERS: Partial<Record<NodeJS.Platform, string>> = {
  linux: 'linux64-bin/hermesc',
  darwin: 'osx-bin/hermesc',
  win32: 'win64-bin/hermesc.exe',
};

/** Checks that the phones' script engine supports a script. The compiler reports any errors. */
export const compileForHermes = (script: string): Promise<Outcome> =>
  runCommand(`node_modules/hermes-compiler/hermesc/${COMPILERS[process.platform]}`, [
    ...['-emit-binary', '-O0', '-w', '-out', '/dev/null'],
    script,
  ]);
