import { once } from 'node:events';
import { createServer } from 'node:net';
import { networkInterfaces } from 'node:os';
import { demoLogins, startBackOffice } from '../backoffice/server';

const PORT = 8090;
/**
 * Counted after the first port: from 8090, the last attempt is 8100, and its error is thrown.
 */
const PORTS_TO_TRY = 10;

/** Calls `start` with one port after the other until it finds a free one. */
const onFreePort = async <Started>(
  first: number,
  start: (port: number) => Promise<Started>,
): Promise<Started> => {
  for (let port = first; ; port += 1) {
    try {
      // Without `await`, a rejection would skip the `catch` and no other port would be tried.
      return await start(port);
    } catch (error) {
      const taken = (error as NodeJS.ErrnoException).code === 'EADDRINUSE';
      if (!taken || port === first + PORTS_TO_TRY) throw error;
    }
  }
};

export const freePort = (first: number): Promise<number> =>
  onFreePort(first, async (port) => {
    const server = createServer().listen(port);
    // Rejects if the server emits an error instead, which is how a taken port reaches
    // `onFreePort`.
    await once(server, 'listening');
    server.close();
    return port;
  });

/** Starts the stand-in back office on the first free port and returns its address. */
export const serve = async (webRoot: string): Promise<string> => {
  const large = process.argv.includes('--large');
  const forPhones = process.argv.includes('--phones');
  const { url } = await onFreePort(Number(process.env.PORT ?? PORT), (port) =>
    startBackOffice({ port, webRoot, large, forPhones }),
  );
  return url;
};

export const networkAddress = (): string | undefined =>
  Object.values(networkInterfaces())
    .flat()
    .find((entry) => entry?.family === 'IPv4' && !entry.internal)?.address;

export const printLogins = (): void => {
  let company = '';
  for (const login of demoLogins) {
    // A heading is printed at each change of company, so a company's logins must be adjacent in
    // the list.
    if (login.company !== company) console.log(`\n${login.company}\n  user      password`);
    company = login.company;
    console.log(`  ${login.username.padEnd(10)}${login.password.padEnd(10)}${login.role}: ${login.hint}`);
  }
};
