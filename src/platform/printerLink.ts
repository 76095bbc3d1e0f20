/** The way to receipt printers, which differs from system to system. */

export interface PrinterDevice {
  /** "" when it has none. */
  readonly name: string;
  readonly address: string;
}

/** Why there is no printing: each has its own way on. */
export type PrinterTrouble =
  /** Nothing here speaks Bluetooth. */
  | 'unsupported'
  /** Bluetooth is switched off. */
  | 'off'
  /** The user or the system doesn't allow it. */
  | 'refused'
  /** No printer was chosen or found. */
  | 'none'
  /** It is out of reach, switched off, busy with another phone, or it went silent. */
  | 'lost';

export class PrinterError extends Error {
  readonly trouble: PrinterTrouble;

  constructor(trouble: PrinterTrouble, cause?: unknown) {
    super(`printer: ${trouble}`, { cause });
    this.trouble = trouble;
  }
}

/** Whatever fails, fails with a `PrinterError`. */
export interface PrinterLink {
  readonly start: () => Promise<void>;
  /** `onFound` gets what is known before the search is over. */
  readonly find: (
    onFound?: (printers: readonly PrinterDevice[]) => void,
  ) => Promise<readonly PrinterDevice[]>;
  readonly stopSearch: () => void;
  readonly connect: (address: string) => Promise<void>;
  /** Resolves when the printer has taken all of it. */
  readonly write: (bytes: Uint8Array) => Promise<void>;
}

/** Runs a step of the connection; its failure means the trouble that is given. */
export const troubled = async <Result>(
  trouble: PrinterTrouble,
  step: () => Promise<Result>,
): Promise<Result> => {
  try {
    return await step();
  } catch (error) {
    throw error instanceof PrinterError ? error : new PrinterError(trouble, error);
  }
};

/** Radio packets are small; what is sent faster than it is taken gets lost. */
export const writeInChunks = async (
  bytes: Uint8Array,
  size: number,
  send: (chunk: Uint8Array) => Promise<unknown>,
): Promise<void> => {
  for (let at = 0; at < bytes.length; at += size) await send(bytes.slice(at, at + size));
};

/** The services under which receipt printers take their bytes over Bluetooth LE. */
export const PRINTER_SERVICES = [
  '000018f0-0000-1000-8000-00805f9b34fb',
  'e7810a71-73ae-499d-8c15-faa9aef0c3f2',
  '49535343-fe7d-4ae5-8fa9-9fafd205e455',
  '0000ff00-0000-1000-8000-00805f9b34fb',
  '0000ffe0-0000-1000-8000-00805f9b34fb',
] as const;

export const BLE_CHUNK = 180;
