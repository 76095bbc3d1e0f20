import { cpSync, rmSync } from 'node:fs';
import { bundle } from './bundle';

/** Builds the app for a web server, with this machine's settings. */

const FOLDER = 'dist';

const build = async (): Promise<void> => {
  console.log('Building the app. The first time, this takes a minute…');
  const built = await bundle('web');
  rmSync(FOLDER, { recursive: true, force: true });
  cpSync(built, FOLDER, { recursive: true });
  console.log(`The files for the web server are in ${FOLDER}.`);
};

build().catch((error) => {
  console.error(error instanceof Error ? error.message : error);
  process.exit(1);
});
