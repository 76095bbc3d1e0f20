/*
 * Serves SQLite's reads and writes from arrays of pages in memory, so that its synchronous calls
 * never wait for storage. `installPagesVfs` registers two sets of callbacks. `xOpen` finds or adds
 * a page file and enters it in `opened` under the address of SQLite's file structure; the file
 * callbacks look it up there until `xClose`. Writes replace pages and record their numbers in
 * `changed`, and `xSync` hands the file to `syncFile`.
 */
import type { Sqlite3Static } from '@sqlite.org/sqlite-wasm';
import { addFile, findFile, PAGE_SIZE, type PageFile, removeFile, syncFile } from './pageFiles';

/** SQLite's file system on top of the page files. It needs no locks, since only one window uses them. */

export const VFS_NAME = 'pages';

/** In milliseconds. */
const JULIAN_DAY_OF_1970 = 210_866_760_000_000;

/**
 * Returns false if the range goes past the last page. The rest is then filled with zeros, as
 * SQLite requires of a short read.
 */
const readPages = (file: PageFile, into: Uint8Array, offset: number): boolean => {
  let done = 0;
  while (done < into.length) {
    const at = offset + done;
    const page = file.pages[Math.floor(at / PAGE_SIZE)];
    if (!page) {
      into.fill(0, done);
      return false;
    }
    const start = at % PAGE_SIZE;
    // `subarray` stops at the end of the page, so a longer read continues with the next one. With
    // pages of 4096 bytes, 200 bytes at offset 4000 are read as 96 from page 0 and 104 from page
    // 1.
    const part = page.subarray(start, start + into.length - done);
    into.set(part, done);
    done += part.length;
  }
  return true;
};

/** Replaces a page instead of changing it, since the old one may be waiting to be saved. */
const writePages = (file: PageFile, from: Uint8Array, offset: number): void => {
  let done = 0;
  while (done < from.length) {
    const at = offset + done;
    const number = Math.floor(at / PAGE_SIZE);
    const start = at % PAGE_SIZE;
    const length = Math.min(PAGE_SIZE - start, from.length - done);
    const written = from.subarray(done, done + length);
    const isWhole = length === PAGE_SIZE;
    // `slice` copies, because `from` is a view of memory that SQLite reuses after the call. A
    // partial write starts from the old content, or from zeros for a new page.
    const page = isWhole ? written.slice() : (file.pages[number]?.slice() ?? new Uint8Array(PAGE_SIZE));
    if (!isWhole) page.set(written, start);
    // A write beyond the end first fills the gap with zero pages, also marked as changed, so the
    // array has no holes.
    while (file.pages.length < number) {
      file.changed.add(file.pages.length);
      file.pages.push(new Uint8Array(PAGE_SIZE));
    }
    file.pages[number] = page;
    file.changed.add(number);
    done += length;
  }
};

/** Raw C structures, which the library's types omit. */
type Struct = { pointer: number; dispose(): void } & Record<`$${string}`, unknown>;
interface Capi {
  sqlite3_io_methods: new () => Struct;
  sqlite3_vfs: new (pointer?: unknown) => Struct;
  sqlite3_file: (new (pointer: unknown) => Struct) & { structInfo: { sizeof: number } };
  sqlite3_vfs_find(name: string | null): unknown;
  SQLITE_IOERR_SHORT_READ: number;
  SQLITE_NOTFOUND: number;
  SQLITE_CANTOPEN: number;
}

export const installPagesVfs = (sqlite3: Sqlite3Static): void => {
  const { wasm } = sqlite3;
  const capi = sqlite3.capi as unknown as Capi;
  const opened = new Map<number, PageFile>();
  const fileOf = (pointer: unknown): PageFile => opened.get(Number(pointer)) as PageFile;
  // The view is made for each call, since WebAssembly memory that grows detaches earlier views.
  const heapAt = (pointer: unknown, length: number): Uint8Array =>
    wasm.heap8u().subarray(Number(pointer), Number(pointer) + length) as Uint8Array;

  // SQLite distinguishes callbacks by identity, so each must be a separate function.
  const io = new capi.sqlite3_io_methods();
  // Version 1 has no shared-memory methods, without which SQLite can use a write-ahead log only in
  // exclusive locking mode.
  io.$iVersion = 1;
  const ioMethods = {
    // Forgets only the handle. The pages stay, so the file can be opened again.
    xClose: (pointer: unknown) => {
      opened.delete(Number(pointer));
      return 0;
    },
    xRead: (pointer: unknown, into: unknown, length: number, offset: bigint) =>
      readPages(fileOf(pointer), heapAt(into, length), Number(offset)) ? 0 : capi.SQLITE_IOERR_SHORT_READ,
    xWrite: (pointer: unknown, from: unknown, length: number, offset: bigint) => {
      writePages(fileOf(pointer), heapAt(from, length), Number(offset));
      return 0;
    },
    xTruncate: (pointer: unknown, size: bigint) => {
      const file = fileOf(pointer);
      file.pages.length = Math.ceil(Number(size) / PAGE_SIZE);
      // Records a change even if no page is written after the truncation.
      file.changed.add(Math.max(0, file.pages.length - 1));
      return 0;
    },
    xSync: (pointer: unknown) => {
      syncFile(fileOf(pointer));
      return 0;
    },
    xFileSize: (pointer: unknown, into: number) => {
      // The size is a multiple of `PAGE_SIZE`: a new file with 10 bytes written counts as one full
      // page.
      wasm.poke64(into, BigInt(fileOf(pointer).pages.length * PAGE_SIZE));
      return 0;
    },
    xLock: () => 0,
    xUnlock: () => 0,
    xCheckReservedLock: (_pointer: unknown, into: number) => {
      wasm.poke32(into, 0);
      return 0;
    },
    // Tells SQLite that the request isn't handled here, so it goes on with its own default.
    xFileControl: () => capi.SQLITE_NOTFOUND,
    xSectorSize: () => PAGE_SIZE,
    xDeviceCharacteristics: () => 0,
  };

  const vfs = new capi.sqlite3_vfs();
  const standard = new capi.sqlite3_vfs(capi.sqlite3_vfs_find(null));
  // Version 2 is the first with `xCurrentTimeInt64`.
  vfs.$iVersion = 2;
  // SQLite allocates this much for each open file. The plain structure is enough, as everything
  // else is in `opened`.
  vfs.$szOsFile = capi.sqlite3_file.structInfo.sizeof;
  vfs.$mxPathname = 256;
  vfs.$xRandomness = standard.$xRandomness;
  standard.dispose();
  const vfsMethods = {
    xOpen: (_vfs: unknown, name: number, pointer: number, flags: number, flagsOut: number) => {
      const text = name ? (wasm.cstrToJs(name) ?? '') : '';
      const known = findFile(text);
      // A second connection would have its own copy of the pages.
      if (known && [...opened.values()].includes(known)) return capi.SQLITE_CANTOPEN;
      opened.set(Number(pointer), known ?? addFile(text));
      const file = new capi.sqlite3_file(pointer);
      // SQLite calls the file's callbacks through this pointer, so `io` must not be disposed of.
      file.$pMethods = io.pointer;
      file.dispose();
      wasm.poke32(flagsOut, flags);
      return 0;
    },
    xDelete: (_vfs: unknown, name: number) => {
      removeFile(wasm.cstrToJs(name) ?? '');
      return 0;
    },
    xAccess: (_vfs: unknown, name: number, _flags: number, into: number) => {
      // A file without pages counts as missing.
      wasm.poke32(into, findFile(wasm.cstrToJs(name) ?? '')?.pages.length ? 1 : 0);
      return 0;
    },
    // `cstrncpy` counts the terminating zero, so a result equal to `length` may mean a name cut
    // off.
    xFullPathname: (_vfs: unknown, name: number, length: number, into: number) =>
      wasm.cstrncpy(into, name, length) < length ? 0 : capi.SQLITE_CANTOPEN,
    xGetLastError: () => 0,
    xSleep: () => 0,
    xCurrentTimeInt64: (_vfs: unknown, into: number) => {
      wasm.poke64(into, BigInt(JULIAN_DAY_OF_1970 + Date.now()));
      return 0;
    },
  };

  // The library types these callbacks by their C signatures.
  const install = sqlite3.vfs.installVfs as unknown as (parts: object) => void;
  install({
    io: { struct: io, methods: ioMethods },
    vfs: { struct: vfs, methods: vfsMethods, name: VFS_NAME },
  });
};
