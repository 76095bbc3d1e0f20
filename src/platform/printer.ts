import { fromByteArray } from 'base64-js';
import Bluetooth, { type BluetoothDevice } from 'react-native-bluetooth-classic';
import { type PrinterDevice, PrinterError, type PrinterLink, troubled, writeInChunks } from './printerLink';

/** Most receipt printers provide a serial port over classic Bluetooth. */

const CHUNK = 1024;
/** The system's search takes 12 seconds. */
const SEARCH_TIME = 15_000;
let connected = '';

const printerOf = ({ address, name }: BluetoothDevice): PrinterDevice => ({
  address,
  name: name === address ? '' : (name ?? ''),
});

/** Returns nothing if the search can't start or never ends, for example because the screen was locked. */
const search = (): Promise<readonly BluetoothDevice[]> => {
  const late = new Promise<[]>((resolve) => setTimeout(resolve, SEARCH_TIME, []));
  return Promise.race([Bluetooth.startDiscovery().catch(() => []), late]);
};

export const printer: PrinterLink = {
  start: async () => {
    // The system's request to turn it on would end the app.
    if (!(await Bluetooth.isBluetoothAvailable())) throw new PrinterError('unsupported');
    const isOn = await troubled('unsupported', () => Bluetooth.isBluetoothEnabled());
    if (!isOn && !(await troubled('off', () => Bluetooth.requestBluetoothEnabled()))) {
      throw new PrinterError('off');
    }
  },

  find: (onFound) =>
    troubled('refused', async () => {
      const paired = (await Bluetooth.getBondedDevices()).map(printerOf);
      onFound?.(paired);
      const near = (await search()).map(printerOf);
      return [...new Map([...near, ...paired].map((found) => [found.address, found])).values()];
    }),

  stopSearch: () => {
    Bluetooth.cancelDiscovery().catch(() => {});
  },

  connect: (address) =>
    troubled('lost', async () => {
      // A running search slows down the connection.
      await Bluetooth.cancelDiscovery().catch(() => {});
      if (!(await Bluetooth.isDeviceConnected(address).catch(() => false))) {
        await Bluetooth.connectToDevice(address, { delimiter: '' });
      }
      connected = address;
    }),

  write: (bytes) =>
    troubled('lost', () =>
      writeInChunks(bytes, CHUNK, async (chunk) => {
        const isTaken = await Bluetooth.writeToDevice(connected, fromByteArray(chunk), 'base64');
        if (!isTaken) throw new PrinterError('lost');
      }),
    ),
};
