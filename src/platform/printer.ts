import { fromByteArray } from 'base64-js';
import Bluetooth from 'react-native-bluetooth-classic';
import { PrinterError, type PrinterLink, troubled, writeInChunks } from './printerLink';

/** Most receipt printers offer a serial port over classic Bluetooth. */

const CHUNK = 1024;
let connected = '';

export const printer: PrinterLink = {
  start: async () => {
    const isOn = await troubled('unsupported', () => Bluetooth.isBluetoothEnabled());
    if (!isOn && !(await troubled('off', () => Bluetooth.requestBluetoothEnabled()))) {
      throw new PrinterError('off');
    }
  },

  find: () =>
    troubled('refused', async () => {
      const paired = await Bluetooth.getBondedDevices();
      // A search that can't run leaves the printers that the phone knows already.
      const near = await Bluetooth.startDiscovery().catch(() => []);
      const all = new Map([...near, ...paired].map(({ address, name }) => [address, { address, name }]));
      return [...all.values()].map(({ address, name }) => ({
        address,
        name: name === address ? '' : (name ?? ''),
      }));
    }),

  stopSearch: () => {
    Bluetooth.cancelDiscovery().catch(() => {});
  },

  connect: (address) =>
    troubled('lost', async () => {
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
