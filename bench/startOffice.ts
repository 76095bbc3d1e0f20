import { fork } from 'node:child_process';

/** Starts the stand-in back office with the large company, by default that of this revision. */
export const startOffice = async (
  webRoot: string,
  folder = '.',
): Promise<{ url: string; stop: () => void }> => {
  const office = fork('bench/largeOffice.ts', [webRoot], { cwd: folder, execArgv: ['--import', 'tsx'] });
  const url = await new Promise<string>((resolve) => office.once('message', (sent) => resolve(String(sent))));
  return { url, stop: () => office.kill() };
};
