import { startBackOffice } from '../backoffice/server';

/** The stand-in with the large company, in a process of its own: its work must not count as the app's. */
startBackOffice({ port: 0, webRoot: process.argv[2] ?? '', large: true }).then(({ url }) =>
  process.send?.(url),
);
