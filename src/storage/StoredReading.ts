import type { Observed } from './engine/Store';
import { onActiveData, openedActiveDB } from './files/activeStore';
import { keepEqual } from './keepEqual';
import type { CompanyStore } from './schema/tables';

/** Reads at once: what is read after an `await` is not followed. */
export type Read<R> = (db: CompanyStore) => R;

/** Commits in a row (a download, many lines) are read together after so many milliseconds. */
const SPACING = 100;
/** A reading that takes longer than a frame rests so many times as long, while others write. */
const FRAME = 16;
const REST = 9;

/** What one function reads of the active company's data; it is read again only when that changed. */
export class StoredReading<R> {
  private read: Read<R> | undefined;
  private db: CompanyStore | undefined;
  private observed: Observed<R> | undefined;
  private took = 0;
  private doneAt = Number.NEGATIVE_INFINITY;

  get hasRead(): boolean {
    return this.read !== undefined;
  }

  /** What was read last; nothing while the company's database is not open. */
  get result(): R | undefined {
    return this.observed?.result;
  }

  private isCurrent(): boolean {
    return this.db === openedActiveDB() && (this.observed?.isCurrent() ?? this.db === undefined);
  }

  /** What is stored now. A long reading may be given as it was a moment ago; `watch` follows up. */
  latest(read: Read<R>): R | undefined {
    const isResting = this.db === openedActiveDB() && Date.now() < this.restsUntil();
    if (read === this.read && (isResting || this.isCurrent())) return this.result;
    const db = openedActiveDB();
    const startedAt = Date.now();
    const observed = db?.observe(() => read(db));
    this.observed = observed && { ...observed, result: keepEqual(this.result, observed.result) };
    this.read = read;
    this.db = db;
    this.doneAt = Date.now();
    this.took = this.doneAt - startedAt;
    return this.result;
  }

  private restsUntil(): number {
    return this.took > FRAME ? this.doneAt + REST * this.took : this.doneAt;
  }

  /** Calls the listener when it is time to read again, until the answer is called. */
  watch(changed: () => void): () => void {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const look = (): void => {
      if (timer !== undefined || this.isCurrent()) return;
      const due = Math.max(this.doneAt + SPACING, this.restsUntil());
      timer = setTimeout(
        () => {
          timer = undefined;
          changed();
        },
        Math.max(0, due - Date.now()),
      );
    };
    // Something may have been written since it was read.
    look();
    const stop = onActiveData(look);
    return () => {
      stop();
      clearTimeout(timer);
    };
  }
}
