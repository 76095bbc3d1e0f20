import type { SqlDatabase } from '@/platform/sqlTypes';

/**
 * Controls when writes are saved. Each is atomic. One that isn't saved at once leaves the transaction open,
 * and the next `save` commits it, too.
 */
export class Transactions {
  private isOpen = false;
  /** How many times unsaved writes were lost. */
  losses = 0;

  constructor(private readonly database: SqlDatabase) {}

  run<R>(work: () => R): R {
    const joins = this.isOpen;
    this.database.exec(joins ? 'SAVEPOINT whole' : 'BEGIN IMMEDIATE');
    this.isOpen = true;
    try {
      const result = work();
      if (joins) this.database.exec('RELEASE whole');
      return result;
    } catch (error) {
      this.takeBack(joins);
      throw error;
    }
  }

  save(): void {
    if (!this.isOpen) return;
    try {
      this.database.exec('COMMIT');
      this.isOpen = false;
    } catch (error) {
      this.losses += 1;
      this.takeBack(false);
      throw error;
    }
  }

  private takeBack(onlyLast: boolean): void {
    try {
      this.database.exec(onlyLast ? 'ROLLBACK TO whole; RELEASE whole' : 'ROLLBACK');
      this.isOpen = onlyLast;
    } catch {
      // On a full disk SQLite has already rolled back everything. The caller throws the original error.
      this.isOpen = false;
      if (onlyLast) this.losses += 1;
    }
  }
}
