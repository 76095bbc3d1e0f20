import { readdirSync } from 'node:fs';
import { basename, join } from 'node:path';
import { build } from 'esbuild';

const workers = (): string[] =>
  readdirSync('src', { recursive: true, encoding: 'utf8' })
    .filter((file) => file.endsWith('.worker.ts'))
    .map((file) => join('src', file));

/** The app's bundler wants worker names without an extension, but this one needs it. */
const NAMED_WORKER = /\.worker(?=", location\.href)/g;

/** Builds a small page that runs a part of the app without its screens. Returns its files by name. */
export const buildPage = async (entry: string): Promise<ReadonlyMap<string, Uint8Array>> => {
  const { outputFiles } = await build({
    entryPoints: [entry, ...workers()],
    entryNames: '[name]',
    outdir: '.',
    write: false,
    bundle: true,
    format: 'esm',
    resolveExtensions: ['.web.ts', '.ts', '.mjs', '.js'],
    loader: { '.wasm': 'file' },
    alias: { 'expo-asset': './e2e/plainAsset.ts' },
    define: { 'process.env': '{}' },
  });
  return new Map(
    outputFiles.map(({ path, contents, text }) => [
      basename(path),
      path.endsWith('.js') ? new TextEncoder().encode(text.replace(NAMED_WORKER, '$&.js')) : contents,
    ]),
  );
};
