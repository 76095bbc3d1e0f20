/*
 * Maps the app's file addresses to real files below `device.folder`. Entries keep just their `uri`
 * and work out the path anew on each use, so the checks for legal characters and for the app's own
 * folder run before the disk is touched. What needs room on the disk calls `needSpace` first,
 * while deleting and moving also work on a full phone.
 */
import * as fs from 'node:fs';
import { basename, dirname, join } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';
import type { Device } from '../device';
import type { World } from '../world';

/** What `java.net.URI` accepts. Android's file system refuses other addresses and paths. */
const LEGAL =
  /^\w+:\/\/[\w.:-]*([\w.!~*'();:@&=+$,/-]|%[\da-f]{2}|[^\0-\xa0])*(\?([\w.!~*'();:@&=+$,/?[\]-]|%[\da-f]{2}|[^\0-\xa0])*)?$/i;

/** Simulates `expo-file-system` in the phone's folder. */
export const filesModule = ({ g }: World, device: Device) => {
  const needSpace = (): void => {
    if (device.isFull) throw new Error('write failed: ENOSPC (No space left on device)');
  };

  const needLegal = (address: string): void => {
    if (device.os === 'android' && !LEGAL.test(address)) throw new Error(`Illegal character in ${address}`);
  };

  class Entry extends g.expo.SharedObject {
    constructor(public uri: string) {
      super();
    }
    /** As on a phone, the app can't access files outside its folder. */
    get isOwn(): boolean {
      needLegal(this.uri);
      // The slash at the end keeps out a sibling with the same beginning: with the folder
      // `/tmp/p1`, `/tmp/p10/x` isn't the app's own.
      return fileURLToPath(this.uri).startsWith(`${device.folder}/`);
    }
    get path(): string {
      if (!this.isOwn) throw new Error(`Missing permission for ${this.uri}`);
      return fileURLToPath(this.uri);
    }
    validatePath() {}
    get exists() {
      // An address outside the folder gives false instead of the error that `path` throws. An
      // illegal one still throws on Android.
      return this.isOwn && fs.existsSync(this.path);
    }
    delete() {
      // Removes a directory with its content, and throws if nothing is there.
      fs.rmSync(this.path, { recursive: true });
    }
    async move(target: Entry, { overwrite = false } = {}) {
      // Moving `cache/a.jpg` to an existing directory `documents` gives `documents/a.jpg`.
      // Otherwise the target's own path becomes the new path.
      const path =
        target instanceof FileSystemDirectory && target.exists
          ? join(target.path, basename(this.path))
          : target.path;
      if (fs.existsSync(path) && !overwrite) throw new Error(`Destination already exists: ${path}`);
      fs.renameSync(this.path, path);
      // The moved entry follows its file, so the app can go on using the same object.
      this.uri = String(pathToFileURL(path));
    }
  }

  class FileSystemDirectory extends Entry {
    create({ idempotent = false, intermediates = false } = {}) {
      if (this.exists && !idempotent) throw new Error('Directory already exists');
      // With `recursive`, Node accepts a directory that already exists, which `idempotent` needs.
      // It also creates missing parents.
      fs.mkdirSync(this.path, { recursive: idempotent || intermediates });
    }
    listAsRecords() {
      return fs.readdirSync(this.path, { withFileTypes: true }).map((entry) => ({
        isDirectory: entry.isDirectory(),
        uri: String(pathToFileURL(join(this.path, entry.name))),
      }));
    }
  }

  class FileSystemFile extends Entry {
    get size() {
      return this.exists ? fs.statSync(this.path).size : null;
    }
    create({ intermediates = false } = {}) {
      needSpace();
      if (intermediates) fs.mkdirSync(dirname(this.path), { recursive: true });
      // The flag `wx` makes this fail if the file exists, so creating can't empty it.
      fs.writeFileSync(this.path, '', { flag: 'wx' });
    }
    write(content: string | Uint8Array, { encoding }: { encoding?: BufferEncoding } = {}) {
      needSpace();
      // The encoding matters for strings only: with `base64` the decoded bytes are written,
      // without one the text as UTF-8.
      fs.writeFileSync(this.path, typeof content === 'string' ? Buffer.from(content, encoding) : content);
    }
    async text() {
      return fs.readFileSync(this.path, 'utf8');
    }
    async base64() {
      return fs.readFileSync(this.path, 'base64');
    }
  }

  const pickFileAsync = async () => {
    if (!device.chosenFile) throw new Error('File picking was cancelled by the user');
    const file = join(device.folder, 'cache', 'chosen');
    fs.writeFileSync(file, device.chosenFile);
    return new FileSystemFile(String(pathToFileURL(file)));
  };

  return {
    documentDirectory: `${pathToFileURL(join(device.folder, 'documents'))}/`,
    cacheDirectory: `${pathToFileURL(join(device.folder, 'cache'))}/`,
    bundleDirectory: 'file:///app/',
    FileSystemDirectory,
    FileSystemFile,
    pickFileAsync,
    downloadFileAsync: async (address: string, target: Entry) => {
      needSpace();
      needLegal(address);
      const { pathname, search } = new URL(address);
      const answer = await fetch(`${device.office}${pathname}${search}`);
      // Checked before writing, so a refused download leaves the target as it was.
      if (!answer.ok) throw new Error(`response has status: ${answer.status}`);
      fs.writeFileSync(target.path, Buffer.from(await answer.arrayBuffer()));
      return target.uri;
    },
  };
};
