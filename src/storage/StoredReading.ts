import type { Observed } from './engine/Store';
import { companyDBIfOpen, onActiveData } from './files/activeStore';
import { activeSalesperson } from './files/companyList';
import { keepEqual } from './keepEqual';
import type { CompanyStore } from './schema/tables';

/** Must be synchronous: reads after an `await` are not tracked. */
export type Read<R> = (db: CompanyStore) => R;

/** Minimum time between two reads in ms, so that a burst of commits (a download, say) causes few. */
const SPACING = 100;
/**
 * The pause after a read is this many times its duration, so that slow reads take at most a tenth of the
 * time.
 */
const REST = 9;

/**
 * The result of one read function on the active company's data. It is computed again only when the data, the
 * company or the salesperson changed.
 */
export class StoredReading<R> {
  private read: Read<R> | undefined;
  private db: CompanyStore | undefined;
  private salesperson: number | undefined;
  private observed: Observed<R> | undefined;
  private took = 0;
  private doneAt = Number.NEGATIVE_INFINITY;

  get hasRead(): boolean {
    return this.read !== undefined;
  }

  /** `undefined` while the company's database is closed. */
  get result(): R | undefined {
    return this.observed?.result;
  }

  private isCurrent(): boolean {
    return (
      this.db === companyDBIfOpen() &&
      this.salesperson === activeSalesperson() &&
      (this.observed?.isCurrent() ?? this.db === undefined)
    );
  }

  /** The current result: reads again only if something changed. */
  latest(read: Read<R>): R | undefined {
    if (read === this.read && this.isCurrent()) return this.result;
    const db = companyDBIfOpen();
    const startedAt = performance.now();
    const observed = db?.observe(() => read(db));
    this.observed = observed && { ...observed, result: keepEqual(this.result, observed.result) };
    this.read = read;
    this.db = db;
    this.salesperson = activeSalesperson();
    this.doneAt = performance.now();
    this.took = this.doneAt - startedAt;
    return this.result;
  }

  /** Calls `changed` when the result is out of date. Returns a function that stops watching. */
  watch(changed: () => void): () => void {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const look = (): void => {
      if (timer !== undefined || this.isCurrent()) return;
      const due = this.doneAt + Math.max(SPACING, REST * this.took);
      const readAgain = (): void => {
        timer = undefined;
        changed();
      };
      timer = setTimeout(readAgain, Math.max(0, due - performance.now()));
    };
    // A commit may have happened between the render and this call.
    look();
    const stop = onActiveData(look);
    return () => {
      stop();
      clearTimeout(timer);
    };
  }
}
