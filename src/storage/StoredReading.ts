import type { Observed } from './engine/Store';
import { companyDBIfOpen, onActiveData } from './files/activeStore';
import { activeSalesperson } from './files/companyList';
import { keepEqual } from './keepEqual';
import type { CompanyStore } from './schema/tables';

/** Reads at once: what is read after an `await` is not followed. */
export type Read<R> = (db: CompanyStore) => R;

/** Commits in a row (a download, many lines) are followed at most once in so many milliseconds ... */
const SPACING = 100;
/** ... and a long reading takes at most a tenth of the time. */
const REST = 9;

/**
 * What one function reads of the active company's data, for whoever is logged in; it is read again only
 * when that changed.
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

  /** What was read last; nothing while the company's database is not open. */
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

  /** What is stored now. */
  latest(read: Read<R>): R | undefined {
    if (read === this.read && this.isCurrent()) return this.result;
    const db = companyDBIfOpen();
    const startedAt = Date.now();
    const observed = db?.observe(() => read(db));
    this.observed = observed && { ...observed, result: keepEqual(this.result, observed.result) };
    this.read = read;
    this.db = db;
    this.salesperson = activeSalesperson();
    this.doneAt = Date.now();
    this.took = this.doneAt - startedAt;
    return this.result;
  }

  /** Calls the listener when it is time to read again, until the answer is called. */
  watch(changed: () => void): () => void {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const look = (): void => {
      if (timer !== undefined || this.isCurrent()) return;
      const due = this.doneAt + Math.max(SPACING, REST * this.took);
      const readAgain = (): void => {
        timer = undefined;
        changed();
      };
      timer = setTimeout(readAgain, Math.max(0, due - Date.now()));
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
