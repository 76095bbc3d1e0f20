import { basename } from 'node:path';
import { build } from 'esbuild';

/** The files of a small page that runs a part of the app without its screens, by name. */
export const buildPage = async (entry: string): Promise<ReadonlyMap<string, Uint8Array>> => {
  const { outputFiles } = await build({
    entryPoints: [entry],
    outdir: '.',
    write: false,
    bundle: true,
    format: 'esm',
    resolveExtensions: ['.web.ts', '.ts', '.mjs', '.js'],
    loader: { '.wasm': 'file' },
    alias: { 'expo-asset': './e2e/plainAsset.ts' },
    define: { 'process.env': '{}' },
  });
  return new Map(outputFiles.map(({ path, contents }) => [basename(path), contents]));
};
