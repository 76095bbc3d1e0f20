import { spawn } from 'node:child_process';
import { forgetSettings } from './forgetSettings';
import { freePort, printLogins, serve } from './serve';

/** Runs the stand-in back office and Expo's development server, with live updates in the open page. */

const dev = async (): Promise<void> => {
  // Must come before the child is started, which inherits the environment. Of the `EXPO_PUBLIC_`
  // settings, it then gets just the office's address.
  forgetSettings();
  const office = await serve('public');
  const port = String(await freePort(Number(process.env.DEV_PORT ?? 8081)));
  printLogins();
  console.log(`\nThe app: http://localhost:${port}`);
  console.log(`All shared controls: http://localhost:${port}/#gallery`);
  console.log(`Records received by the stand-in back office: ${office}/office\n`);
  const expo = spawn(process.execPath, ['node_modules/expo/bin/cli', 'start', '--web', '--port', port], {
    env: { ...process.env, EXPO_PUBLIC_BACK_OFFICE: office, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' },
    stdio: 'inherit',
  });
  // The code is null if a signal ended the child; that counts as success.
  expo.on('close', (code) => process.exit(code ?? 0));
};

dev().catch((error) => {
  console.error(error instanceof Error ? error.message : error);
  process.exit(1);
});
