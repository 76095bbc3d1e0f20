/** Common interface to receipt printers on all platforms. */

export interface PrinterDevice {
  /** "" if unknown. */
  readonly name: string;
  readonly address: string;
}

/** Why printing failed; each reason has its own solution. */
export type PrinterTrouble =
  /** The device has no Bluetooth. */
  | 'unsupported'
  /** Bluetooth is switched off. */
  | 'off'
  /** The user or the system denied access. */
  | 'refused'
  /** No printer was selected or found. */
  | 'none'
  /** The printer is out of range, off, connected to another phone, or doesn't respond. */
  | 'lost';

export class PrinterError extends Error {
  readonly trouble: PrinterTrouble;

  constructor(trouble: PrinterTrouble, cause?: unknown) {
    super(`printer: ${trouble}`, { cause });
    this.trouble = trouble;
  }
}

/** Several receipts that were printed together failed, maybe for different reasons. */
export class PrinterErrors extends Error {
  readonly errors: readonly [unknown, ...unknown[]];

  constructor(errors: PrinterErrors['errors']) {
    super(errors.map(String).join(', '));
    this.errors = errors;
  }
}

/** All methods fail with a `PrinterError`. */
export interface PrinterLink {
  readonly start: () => Promise<void>;
  /** `onFound` receives intermediate results. */
  readonly find: (
    onFound?: (printers: readonly PrinterDevice[]) => void,
  ) => Promise<readonly PrinterDevice[]>;
  readonly stopSearch: () => void;
  readonly connect: (address: string) => Promise<void>;
  /** Resolves when the printer has received all bytes. */
  readonly write: (bytes: Uint8Array) => Promise<void>;
}

/** Converts errors of `step` to a `PrinterError` with the given reason. */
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

/** Waits for each chunk, as printers lose data that arrives too fast. */
export const writeInChunks = async (
  bytes: Uint8Array,
  size: number,
  send: (chunk: Uint8Array) => Promise<unknown>,
): Promise<void> => {
  for (let at = 0; at < bytes.length; at += size) await send(bytes.slice(at, at + size));
};

/** Bluetooth LE services of common receipt printers. */
export const PRINTER_SERVICES = [
  '000018f0-0000-1000-8000-00805f9b34fb',
  'e7810a71-73ae-499d-8c15-faa9aef0c3f2',
  '49535343-fe7d-4ae5-8fa9-9fafd205e455',
  '0000ff00-0000-1000-8000-00805f9b34fb',
  '0000ffe0-0000-1000-8000-00805f9b34fb',
] as const;

export const BLE_CHUNK = 180;
