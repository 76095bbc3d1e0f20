import type { SqlDatabase } from '@/platform/sqlTypes';

/**
 * When what is written gets saved. Each write is done whole or not at all; one that is not saved at once
 * leaves its transaction open, and the next that is saved takes it along.
 */
export class Transactions {
  private isOpen = false;
  /** How often something that waited to be saved was lost. */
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
      // On a full disk the engine has rolled back everything by itself; what refused the write is told instead.
      this.isOpen = false;
      if (onlyLast) this.losses += 1;
    }
  }
}
