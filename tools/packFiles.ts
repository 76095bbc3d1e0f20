import { existsSync, readdirSync } from 'node:fs';
import { copyFile, readFile, writeFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants } from 'node:zlib';

/** Files with a hash in their name. Full icon fonts are left out, because they are rarely needed. */
const WORTH_PACKING = /[0-9a-f]{32}\.(js|css|wasm)$/;

const pack = async (file: string): Promise<void> => {
  const content = await readFile(file);
  const params = {
    [constants.BROTLI_PARAM_QUALITY]: constants.BROTLI_MAX_QUALITY,
    [constants.BROTLI_PARAM_SIZE_HINT]: content.length,
  };
  await writeFile(`${file}.br`, await promisify(brotliCompress)(content, { params }));
};

/** Adds compressed copies of a build's code, reusing those of earlier builds. */
export const packFiles = async (build: string): Promise<void> => {
  const builds = dirname(build);
  // Unfinished builds have a dot in their name.
  const earlier = readdirSync(builds).flatMap((name) => (name.includes('.') ? [] : join(builds, name)));
  const packOnce = (name: string): Promise<void> => {
    const packed = `${name}.br`;
    const known = earlier.find((other) => existsSync(join(other, packed)));
    return known ? copyFile(join(known, packed), join(build, packed)) : pack(join(build, name));
  };
  const names = readdirSync(build, { recursive: true, encoding: 'utf8' });
  await Promise.all(names.filter((name) => WORTH_PACKING.test(name)).map(packOnce));
};
