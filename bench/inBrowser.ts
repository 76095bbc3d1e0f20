import { spawn } from 'node:child_process';
import { copyFileSync, mkdtempSync, writeFileSync } from 'node:fs';
import { rm } from 'node:fs/promises';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { text } from 'node:stream/consumers';
import { buildPage } from '../e2e/buildPage';
import { browserPath } from '../tools/browser';
import { startOffice } from './startOffice';

/** Receives the page's results as JSON. */
const listen = async () => {
  let receive = (_result: string): void => {};
  const next = () =>
    new Promise<string>((resolve) => {
      receive = resolve;
    });
  const server = createServer(async (request, response) => {
    const sent = await text(request);
    response.writeHead(200, { 'Access-Control-Allow-Origin': '*' }).end();
    receive(sent);
  });
  await new Promise<void>((resolve) => server.listen(0, resolve));
  const { port } = server.address() as AddressInfo;
  return { address: `http://localhost:${port}`, next, close: () => server.close() };
};

/**
 * Runs the `measure` function of a page with the large demo company, each round in a new browser profile. No
 * developer tools are attached, because they would distort the result.
 */
export const measureInBrowser = async <Result>(name: string, rounds: number): Promise<Result[]> => {
  const browser = browserPath();
  if (!browser) throw new Error('No browser is installed');
  const root = mkdtempSync(join(tmpdir(), 'bench-'));
  for (const [file, content] of await buildPage(`bench/${name}.ts`)) writeFileSync(join(root, file), content);
  copyFileSync('public/kept-files.js', join(root, 'kept-files.js'));
  const { address, next, close } = await listen();
  writeFileSync(
    join(root, 'index.html'),
    `<script type="module">
      import { measure } from '/${name}.js';
      const result = await measure().catch(String);
      await fetch('${address}', { method: 'POST', body: JSON.stringify(result) });
    </script>`,
  );
  const { url, stop } = await startOffice(root);
  const results: Result[] = [];
  try {
    for (let round = 0; round < rounds; round += 1) {
      const received = next();
      const options = ['--headless=new', '--no-sandbox', `--user-data-dir=${join(root, `profile-${round}`)}`];
      const window = spawn(browser, [...options, url], { stdio: 'ignore' });
      const result: Result | string = JSON.parse(await received);
      await new Promise((resolve) => window.once('exit', resolve).kill());
      if (typeof result === 'string') throw new Error(result);
      results.push(result);
    }
    return results;
  } finally {
    close();
    stop();
    // The browser's processes may still be writing. Unlike `rmSync`, this also retries with files added in
    // the meantime.
    await rm(root, { recursive: true, force: true, maxRetries: 20, retryDelay: 200 });
  }
};
