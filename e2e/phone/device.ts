import { cpSync, mkdirSync, mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

/** What outlives the app on a phone, and what its user, its surroundings and the test make of it. */

export type Os = 'android' | 'ios';

export interface Printer {
  readonly name: string;
  /** Whether it says that it has taken what is sent; many only take it. */
  readonly answers: boolean;
  readonly paper: number[];
}

export const newDevice = (os: Os, office: string) => {
  const folder = mkdtempSync(join(tmpdir(), 'phone-'));
  for (const name of ['documents', 'cache']) mkdirSync(join(folder, name));
  const faults: string[] = [];
  return {
    os,
    /** The address of the back office under test */
    office,
    folder,
    /** Protected storage, which no backup holds unless it is marked so */
    keychain: new Map<string, string>(),
    isOnline: true,
    /** Whether nothing more can be stored */
    isFull: false,
    /** Permissions that the user doesn't give, by the names of the system */
    refused: new Set<string>(),
    bluetooth: { isOn: true, printers: [] as Printer[] },
    photo: '/9j/4AAQSkZJRg==',
    statusBar: '',
    /** What the app gave to other apps: a file that is shared, a link, a letter */
    handedOver: [] as { to: string; what: string }[],
    handOver(to: string, what: string): void {
      this.handedOver.push({ to, what });
    },
    log: [] as string[],
    /** What no user should meet */
    faults,
    fault: (text: string): void => {
      if (!faults.includes(text)) faults.push(text);
    },
    /** Sets the phone up from what another one had stored, as from its backup. */
    restore: (backup: string): void => cpSync(backup, folder, { recursive: true }),
    discard: (): void => rmSync(folder, { recursive: true }),
  };
};

export type Device = ReturnType<typeof newDevice>;
