/*
 * Starts child processes and gathers both of their output streams in one text. A command that
 * fails or isn't found still resolves, so callers must check `ok`.
 */
import { type SpawnOptions, spawn } from 'node:child_process';

export interface Outcome {
  readonly ok: boolean;
  readonly output: string;
}

/** Runs a command silently and returns its output. `onOutput` receives the output as it arrives. */
export const runCommand = (
  command: string,
  args: readonly string[],
  options: SpawnOptions = {},
  onOutput?: (text: string) => void,
): Promise<Outcome> =>
  new Promise((resolve) => {
    // `stdio` comes last so that `options` can't replace the pipes read below. Without input, a
    // command can't wait for an answer.
    const child = spawn(command, args, { ...options, stdio: ['ignore', 'pipe', 'pipe'] });
    let output = '';
    const collect = (text: Buffer): void => {
      output += text;
      onOutput?.(String(text));
    };
    child.stdout?.on('data', collect);
    child.stderr?.on('data', collect);
    child.on('error', (error) => resolve({ ok: false, output: `${output}${error}` }));
    // Unlike `exit`, `close` comes after the streams have ended, so no output is lost. After an
    // `error`, this second `resolve` has no effect.
    child.on('close', (code) => resolve({ ok: code === 0, output }));
  });

/** Runs the command of an installed package. */
export const run = (
  script: string,
  args: readonly string[],
  env: Record<string, string> = {},
  onOutput?: (text: string) => void,
): Promise<Outcome> =>
  runCommand(
    process.execPath,
    [`node_modules/${script}`, ...args],
    { env: { ...process.env, NO_COLOR: '1', ...env } },
    onOutput,
  );
