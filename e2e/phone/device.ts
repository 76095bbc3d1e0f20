import { cpSync, mkdirSync, mkdtempSync } from 'node:fs';
import { dirname, join } from 'node:path';

/** The state of a phone outside the app: storage, settings, connections and printers. */

export type Os = 'android' | 'ios';

export interface Printer {
  readonly name: string;
  isOn: boolean;
  /** Whether an iPhone's connection to it hangs, which no error reports. */
  hangs: boolean;
  /** Whether the printer confirms what it receives. Many don't. */
  answers: boolean;
  /** The longest packet over Bluetooth LE, of which three bytes aren't content. */
  readonly mtu: number;
  readonly paper: number[];
}

const newPrinter = (): Printer => ({
  name: 'BT Printer 58',
  isOn: true,
  hangs: false,
  answers: true,
  mtu: 23,
  paper: [],
});

export interface PushMessage {
  readonly notificationId: string;
  readonly title?: string;
  readonly additionalData?: object;
}

const newPush = (id = '') => ({
  /** The phone's id at the push service, which is kept in the system's own settings for the app. */
  id,
  shown: [] as string[],
  /** Delivers a message while the app is open. */
  receive: (_message: PushMessage): void => {},
});

/** Secure storage. */
type Keychain = Map<string, { readonly value: string; readonly staysHere: boolean }>;

/** The data from which another phone can be restored. */
export interface Backup {
  readonly folder: string;
  readonly keychain: Keychain;
  readonly pushId: string;
}

/** Creates a phone whose files are in a new folder of `place`. */
export const newDevice = (os: Os, office: string, place: string, backup?: Backup) => {
  const folder = mkdtempSync(join(place, 'phone-'));
  if (backup) cpSync(backup.folder, folder, { recursive: true });
  for (const name of ['documents', 'cache']) mkdirSync(join(folder, name), { recursive: true });
  const faults: string[] = [];
  const handedOver: { to: string; what: string }[] = [];
  return {
    os,
    /** How long the phone is busy after a key or tap, in ms. */
    busyFor: () => 0,
    /** The address of the back office under test. */
    office,
    folder,
    keychain: new Map(backup?.keychain) as Keychain,
    push: newPush(backup?.pushId),
    /** The content of the file that the user chooses. */
    chosenFile: '',
    isOnline: true,
    /** Whether the finger on the sensor is the owner's; `undefined` on phones without a sensor. */
    isOwnFinger: undefined as boolean | undefined,
    /** The link that started the app. The system keeps it for later starts. */
    startLink: null as string | null,
    /** Whether the storage is full. */
    isFull: false,
    /** Permissions that the user denies, by their system names. */
    refused: new Set<string>(),
    /** Android permissions that the app has asked for and got. */
    granted: new Set<string>(),
    bluetooth: {
      /** Some tablets have none. */
      isThere: true,
      isOn: true,
      /** Whether the user lets the app turn Bluetooth on. */
      isAllowed: true,
      printers: [newPrinter()] as const,
    },
    statusBar: '',
    /** The number of pending requests. */
    requests: 0,
    /** Whether the app has requested a restart, which takes the system a moment. */
    isRestarting: false,
    /** Content passed to other apps: shared files, links and emails. */
    handedOver,
    handOver: (to: string, what: string): void => {
      handedOver.push({ to, what });
    },
    /** Errors that users must never see. */
    faults,
    fault: (text: string): void => {
      if (!faults.includes(text)) faults.push(text);
    },
  };
};

export type Device = ReturnType<typeof newDevice>;

/**
 * An iPhone's backup includes the app's files, and keychain items that aren't bound to the device. An Android
 * phone's only includes the settings that packages keep with the system.
 */
export const backUp = ({ os, folder, keychain, push }: Device): Backup => {
  const copy = mkdtempSync(join(dirname(folder), 'backup-'));
  if (os === 'android') return { folder: copy, keychain: new Map(), pushId: push.id };
  cpSync(folder, copy, { recursive: true });
  const carried = [...keychain].filter(([, { staysHere }]) => !staysHere);
  return { folder: copy, keychain: new Map(carried), pushId: push.id };
};
