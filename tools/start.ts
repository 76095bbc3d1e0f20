import { demoLogins, startBackOffice } from '../backoffice/server';
import { bundle } from './bundle';

const FIRST_PORT = 8090;

const start = async (): Promise<void> => {
  console.log('Building the app (a minute the first time)…');
  const webRoot = await bundle('web');
  const port = Number(process.env.PORT ?? FIRST_PORT);
  const { url } = await startBackOffice({ port, webRoot, large: process.argv.includes('--large') });
  console.log(`\nVentora runs at ${url}\n`);
  console.table(demoLogins);
  console.log('Ctrl+C ends it.');
};

start().catch((error) => {
  console.error(error instanceof Error ? error.message : error);
  process.exit(1);
});
