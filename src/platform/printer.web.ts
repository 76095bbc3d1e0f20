/*
 * Prints through Web Bluetooth. `find` opens the browser's chooser and remembers the chosen device
 * in `devices`. `connect` looks it up there, opens its GATT server and keeps the first writable
 * characteristic in `inlet`, to which `write` sends its chunks. `inlet` also tells whether the
 * link is usable: it is empty during a write and after a failed one, which makes the next
 * `connect` start over.
 */
import {
  BLE_CHUNK,
  PRINTER_SERVICES,
  PrinterError,
  type PrinterLink,
  troubled,
  writeInChunks,
} from './printerLink';

/** The parts of the Web Bluetooth API used here, for which TypeScript has no types. */
interface Inlet {
  readonly properties: { readonly write: boolean; readonly writeWithoutResponse: boolean };
  readonly writeValueWithResponse: (value: Uint8Array) => Promise<void>;
  readonly writeValueWithoutResponse: (value: Uint8Array) => Promise<void>;
}

interface Server {
  readonly connected: boolean;
  readonly connect: () => Promise<Server>;
  readonly getPrimaryServices: () => Promise<
    readonly { getCharacteristics: () => Promise<readonly Inlet[]> }[]
  >;
}

interface BrowserDevice {
  readonly id: string;
  readonly name?: string;
  readonly gatt: Server;
}

interface BrowserBluetooth {
  readonly getAvailability?: () => Promise<boolean>;
  readonly getDevices?: () => Promise<readonly BrowserDevice[]>;
  readonly requestDevice: (options: object) => Promise<BrowserDevice>;
}

const bluetooth = (): BrowserBluetooth => {
  const offered = (navigator as { bluetooth?: BrowserBluetooth }).bluetooth;
  if (!offered) throw new PrinterError('unsupported');
  return offered;
};

const devices = new Map<string, BrowserDevice>();
let inlet: Inlet | undefined;
/** Address of the printer that `inlet` belongs to. */
let connected = '';

/** Browsers show their own list of devices, and only after a tap. */
const chooseDevice = async (): Promise<BrowserDevice> => {
  try {
    // All devices are listed, but the page may later access only the services named here, so
    // `connect` can't find a characteristic in others.
    const options = { acceptAllDevices: true, optionalServices: [...PRINTER_SERVICES] };
    const device = await bluetooth().requestDevice(options);
    devices.set(device.id, device);
    return device;
  } catch (error) {
    // Browsers report this name when the user closes the list without a choice. A missing
    // Bluetooth API keeps its own reason, 'unsupported'.
    const isClosed = error instanceof Error && error.name === 'NotFoundError';
    throw error instanceof PrinterError ? error : new PrinterError(isClosed ? 'none' : 'refused', error);
  }
};

/** After a reload, the browser may have forgotten the printer. */
const deviceAt = async (address: string): Promise<BrowserDevice> => {
  const allowed = (await bluetooth().getDevices?.()) ?? [];
  // Devices chosen since the page was loaded come first, then those the browser still allows. The
  // user is asked only if neither has the address.
  return devices.get(address) ?? allowed.find(({ id }) => id === address) ?? (await chooseDevice());
};

export const printer: PrinterLink = {
  start: async () => {
    const { getAvailability } = bluetooth();
    // Taken out of its object, the method has lost its `this`, which browsers insist on, so `call`
    // supplies it.
    if (getAvailability && !(await getAvailability.call(bluetooth()))) throw new PrinterError('off');
  },

  find: async () => {
    const { id, name = '' } = await chooseDevice();
    return [{ address: id, name }];
  },

  stopSearch: () => {},

  connect: (address) =>
    troubled('lost', async () => {
      const { gatt } = await deviceAt(address);
      // An open connection alone isn't enough: after a failed write `inlet` is empty, and the
      // characteristic is looked up again.
      if (gatt.connected && inlet && connected === address) return;
      inlet = undefined;
      const server = await gatt.connect();
      for (const service of await server.getPrimaryServices()) {
        const characteristics = await service.getCharacteristics();
        inlet ??= characteristics.find(
          ({ properties }) => properties.write || properties.writeWithoutResponse,
        );
      }
      if (!inlet) throw new PrinterError('none');
      connected = address;
    }),

  write: (bytes) =>
    troubled('lost', async () => {
      // Kept locally because `inlet` is emptied while sending. A second write that starts
      // meanwhile fails with 'lost' instead of mixing its bytes into this one.
      const target = inlet;
      if (!target) throw new PrinterError('lost');
      // Restored only after everything was written, so that an unresponsive printer is connected again.
      inlet = undefined;
      await writeInChunks(bytes, BLE_CHUNK, (chunk) =>
        target.properties.write
          ? target.writeValueWithResponse(chunk)
          : target.writeValueWithoutResponse(chunk),
      );
      inlet = target;
    }),
};
