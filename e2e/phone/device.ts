import { cpSync, mkdirSync, mkdtempSync } from 'node:fs';
import { dirname, join } from 'node:path';

/** What outlives the app on a phone, and what its user, its surroundings and the test make of it. */

export type Os = 'android' | 'ios';

export interface Printer {
  readonly name: string;
  isOn: boolean;
  /** Whether it says that it has taken what is sent; many only take it. */
  answers: boolean;
  readonly paper: number[];
}

const newPrinter = (): Printer => ({ name: 'BT Printer 58', isOn: true, answers: true, paper: [] });

/** Protected storage */
type Keychain = Map<string, { readonly value: string; readonly staysHere: boolean }>;

/** What a phone's owner can set up another one from */
export interface Backup {
  readonly folder: string;
  readonly keychain: Keychain;
}

/** Keeps its files in a new folder of `place`. */
export const newDevice = (os: Os, office: string, place: string, backup?: Backup) => {
  const folder = mkdtempSync(join(place, 'phone-'));
  if (backup) cpSync(backup.folder, folder, { recursive: true });
  for (const name of ['documents', 'cache']) mkdirSync(join(folder, name), { recursive: true });
  const faults: string[] = [];
  const handedOver: { to: string; what: string }[] = [];
  return {
    os,
    /** The address of the back office under test */
    office,
    folder,
    keychain: new Map(backup?.keychain) as Keychain,
    isOnline: true,
    /** The link that started the app; the system keeps it for later starts */
    startLink: null as string | null,
    /** Whether nothing more can be stored */
    isFull: false,
    /** Permissions that the user doesn't give, by the names of the system */
    refused: new Set<string>(),
    bluetooth: {
      isOn: true,
      /** Whether the user lets the app turn it on */
      isAllowed: true,
      printers: [newPrinter()] as const,
    },
    statusBar: '',
    /** Requests that wait for an answer */
    requests: 0,
    /** Whether the app has asked to be started anew, which takes the system a moment */
    isRestarting: false,
    /** What the app gave to other apps: a file that is shared, a link, a letter */
    handedOver,
    handOver: (to: string, what: string): void => {
      handedOver.push({ to, what });
    },
    /** What no user should meet */
    faults,
    fault: (text: string): void => {
      if (!faults.includes(text)) faults.push(text);
    },
  };
};

export type Device = ReturnType<typeof newDevice>;

/** Of the keychain, an iPhone's backup holds what isn't bound to the device, and an Android phone's holds nothing. */
export const backUp = ({ os, folder, keychain }: Device): Backup => {
  const copy = mkdtempSync(join(dirname(folder), 'backup-'));
  cpSync(folder, copy, { recursive: true });
  const carried = os === 'ios' ? [...keychain].filter(([, { staysHere }]) => !staysHere) : [];
  return { folder: copy, keychain: new Map(carried) };
};
