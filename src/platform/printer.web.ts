import {
  BLE_CHUNK,
  PRINTER_SERVICES,
  PrinterError,
  type PrinterLink,
  troubled,
  writeInChunks,
} from './printerLink';

/** What is used of the browser's Bluetooth, which TypeScript has no types of. */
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
/** Whose inlet it is. */
let connected = '';

/** The browser shows its own list, and only in answer to a tap. */
const chooseDevice = async (): Promise<BrowserDevice> => {
  try {
    const options = { acceptAllDevices: true, optionalServices: [...PRINTER_SERVICES] };
    const device = await bluetooth().requestDevice(options);
    devices.set(device.id, device);
    return device;
  } catch (error) {
    const isClosed = error instanceof Error && error.name === 'NotFoundError';
    throw error instanceof PrinterError ? error : new PrinterError(isClosed ? 'none' : 'refused', error);
  }
};

/** After the page was loaded again the browser may have forgotten the printer. */
const deviceAt = async (address: string): Promise<BrowserDevice> => {
  const allowed = (await bluetooth().getDevices?.()) ?? [];
  return devices.get(address) ?? allowed.find(({ id }) => id === address) ?? (await chooseDevice());
};

export const printer: PrinterLink = {
  start: async () => {
    const { getAvailability } = bluetooth();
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
      const target = inlet;
      if (!target) throw new PrinterError('lost');
      // Back in its place once all is taken: a printer that went silent is connected to anew.
      inlet = undefined;
      await writeInChunks(bytes, BLE_CHUNK, (chunk) =>
        target.properties.write
          ? target.writeValueWithResponse(chunk)
          : target.writeValueWithoutResponse(chunk),
      );
      inlet = target;
    }),
};
