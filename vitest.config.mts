import { fileURLToPath } from 'node:url';
import { defineConfig } from 'vitest/config';

/** `npm run bench` sets BENCH and runs the measurements instead of the tests. */
const include = process.env.BENCH
  ? ['bench/**/*.bench.ts']
  : ['src/**/*.test.ts', 'backoffice/**/*.test.ts', 'tools/**/*.test.ts'];

export default defineConfig({
  resolve: {
    // The browser's variants of the platform files run in Node as well.
    extensions: ['.web.ts', '.web.tsx', '.ts', '.tsx', '.mjs', '.js', '.json'],
    alias: { '@': fileURLToPath(new URL('./src', import.meta.url)) },
  },
  test: { include, env: { TZ: process.env.TZ ?? 'Asia/Kuala_Lumpur' } },
});
