import { bundle } from './bundle';
import { forgetSettings } from './forgetSettings';
import { networkAddress, printLogins, serve } from './serve';

const start = async (): Promise<void> => {
  // Must precede `bundle`, because both its hash and the export depend on these settings.
  forgetSettings();
  console.log('Building the app. The first time, this takes a minute…');
  const url = await serve(await bundle('web'));
  const nearby = process.argv.includes('--phones') ? networkAddress() : undefined;
  console.log(`\nVentora runs at ${url}`);
  if (nearby) console.log(`On a phone in the same network: ${url.replace('localhost', nearby)}`);
  printLogins();
  console.log('\nPress Ctrl+C to stop.');
};

start().catch((error) => {
  console.error(error instanceof Error ? error.message : error);
  process.exit(1);
});
