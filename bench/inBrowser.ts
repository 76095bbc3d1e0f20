import { fork, spawn } from 'node:child_process';
import { copyFileSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { text } from 'node:stream/consumers';
import { buildPage } from '../e2e/buildPage';
import { installedBrowser } from '../tools/browser';

/** Where the page sends its result, as JSON. */
const listen = async () => {
  let receive = (_result: string): void => {};
  const received = new Promise<string>((resolve) => {
    receive = resolve;
  });
  const server = createServer(async (request, response) => {
    const sent = await text(request);
    response.writeHead(200, { 'Access-Control-Allow-Origin': '*' }).end();
    receive(sent);
  });
  await new Promise<void>((resolve) => server.listen(0, resolve));
  const { port } = server.address() as AddressInfo;
  return { address: `http://localhost:${port}`, received, close: () => server.close() };
};

/**
 * Runs the `measure` that a page exports, served by the large demo company. Nothing watches the browser:
 * what its developer tools do would count as the page's own work.
 */
export const measureInBrowser = async (folder: string, name: string): Promise<unknown> => {
  const browser = installedBrowser();
  if (!browser) throw new Error('There is no browser to measure in');
  const root = mkdtempSync(join(tmpdir(), 'bench-'));
  for (const [file, content] of await buildPage(`${folder}/${name}.ts`))
    writeFileSync(join(root, file), content);
  copyFileSync('public/kept-files.js', join(root, 'kept-files.js'));
  const { address, received, close } = await listen();
  writeFileSync(
    join(root, 'index.html'),
    `<script type="module">
      import { measure } from '/${name}.js';
      const result = await measure().catch(String);
      await fetch('${address}', { method: 'POST', body: JSON.stringify(result) });
    </script>`,
  );
  const office = fork('bench/largeOffice.ts', [root], { execArgv: ['--import', 'tsx'] });
  const url = await new Promise<string>((resolve) => office.once('message', (sent) => resolve(String(sent))));
  const options = ['--headless=new', '--no-sandbox', `--user-data-dir=${join(root, 'profile')}`];
  const window = spawn(browser, [...options, url], { stdio: 'ignore' });
  try {
    return JSON.parse(await received);
  } finally {
    close();
    office.kill();
    await new Promise((resolve) => window.once('exit', resolve).kill());
    rmSync(root, { recursive: true, force: true, maxRetries: 20, retryDelay: 200 });
  }
};
