import { existsSync, mkdirSync, renameSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { runCommand } from '../tools/run';

const BUILD = `require('./tools/bundle').bundle('web').then((build) => fs.renameSync(build, 'web'))`;

/** Checks out an earlier revision and builds its web app into its folder `web`. Returns the folder. */
export const checkOut = async (revision: string): Promise<string> => {
  const folder = join('.cache/revisions', revision);
  if (existsSync(folder)) return folder;
  const unfinished = `${folder}.${process.pid}`;
  mkdirSync(unfinished, { recursive: true });
  const steps = [
    `git -C ../../.. archive ${revision} | tar -x`,
    'node tools/packages.mjs',
    `NODE_ENV=production node --import tsx -e "${BUILD}"`,
  ];
  for (const step of steps) {
    const { ok, output } = await runCommand(step, [], { cwd: unfinished, shell: true });
    if (!ok) throw new Error(output);
  }
  // Builds of this revision would search them for modules.
  rmSync(join(unfinished, 'node_modules'), { recursive: true });
  renameSync(unfinished, folder);
  return folder;
};
