/*
 * Offers the same simulated printers through two Bluetooth modules, and both add what they print
 * to the printer's `paper`. Classic Bluetooth remembers connections, so the app must connect
 * before it writes. Bluetooth LE keeps no connection: the app creates the client and waits for its
 * state, and connecting merely checks that the printer can be reached. Printers are read from
 * `bluetooth` on each call, so a printer may be switched off between two calls.
 */
import type { Device, Printer } from '../device';
import type { Foreign } from '../world';

/** Printers in range, over classic Bluetooth on Android and Bluetooth LE on iPhones. */

const print = (printer: Printer | undefined, base64: string): void => {
  // Appends single bytes, so a job sent in several parts ends up as one sequence.
  printer?.paper.push(...Buffer.from(base64, 'base64'));
};

export const classicBluetooth = ({ bluetooth, granted, fault }: Device) => {
  // The name doubles as the address, so two printers need different names.
  const known = ({ name }: Printer) => ({ name, address: name });
  const connected = new Set<Printer>();
  const printerAt = (address: string) => bluetooth.printers.find(({ name }) => name === address);
  let endSearch = (_found: readonly object[]): void => {};
  // `requestPermission` in `PermissionsAndroid` adds names to `granted`, so the app has to ask
  // before it connects.
  const needBluetooth = (): void => {
    if (!bluetooth.isOn) throw new Error('Bluetooth mAdapter is not enabled');
    if (!granted.has('android.permission.BLUETOOTH_CONNECT')) throw new Error('Need BLUETOOTH_CONNECT');
  };
  return {
    isBluetoothAvailable: async () => bluetooth.isThere,
    isBluetoothEnabled: async () => bluetooth.isThere && bluetooth.isOn,
    /** The system's own dialog. */
    requestBluetoothEnabled: async () => {
      if (!bluetooth.isThere) fault('The app ends: no activity can turn on Bluetooth');
      bluetooth.isOn = bluetooth.isAllowed;
      return bluetooth.isOn;
    },
    getBondedDevices: async () => {
      needBluetooth();
      return bluetooth.printers.map(known);
    },
    /** Takes 12 seconds unless the app cancels it. If the screen locks, its end isn't reported. */
    startDiscovery: async () => {
      needBluetooth();
      // Stays pending until `cancelDiscovery` resolves it with an empty list. The app learns of
      // printers from `getBondedDevices` instead.
      return new Promise((resolve) => {
        endSearch = resolve;
      });
    },
    cancelDiscovery: async () => {
      needBluetooth();
      endSearch([]);
      return true;
    },
    isDeviceConnected: async (address: string) => {
      needBluetooth();
      const printer = printerAt(address);
      // A printer that was switched off stays in `connected`, but counts as connected only while
      // it is on.
      return printer?.isOn && connected.has(printer);
    },
    connectToDevice: async (address: string) => {
      needBluetooth();
      const printer = printerAt(address);
      if (!printer?.isOn) throw new Error(`Connection to ${address} failed.`);
      connected.add(printer);
      return known(printer);
    },
    writeToDevice: async (address: string, base64: string) => {
      needBluetooth();
      const printer = printerAt(address);
      if (!printer?.isOn || !connected.has(printer)) throw new Error(`Not connected to ${address}`);
      print(printer, base64);
      return true;
    },
    addListener: () => {},
    removeListeners: () => {},
  };
};

/** Besides the characteristic for printing, each printer has one for its name. */
const NAME = { id: 1, uuid: '00001800-0000-1000-8000-00805f9b34fb' };
/**
 * The ids 1 and 2 number both a service and its single characteristic, so
 * `characteristicsForService` and `writeCharacteristic` understand the same numbers.
 */
const PAPER = { id: 2, uuid: '000018f0-0000-1000-8000-00805f9b34fb' };

export const lowEnergyBluetooth = ({ bluetooth }: Device, emit: (event: string, data: Foreign) => void) => {
  const known = ({ name, mtu }: Printer) => ({ id: name, name, mtu });
  // The system reports the Bluetooth state with a delay.
  let isKnown = false;
  // Gives `Unknown` until the timer in `createClient` has run, and then follows the current state
  // of `bluetooth`.
  const state = () => {
    if (!isKnown) return 'Unknown';
    if (!bluetooth.isThere) return 'Unsupported';
    return bluetooth.isOn ? 'PoweredOn' : 'PoweredOff';
  };
  // Checks the state before the printer: 103 while the state is unknown, 102 if Bluetooth is off
  // or missing, 200 if the printer is off or not there. The codes travel as JSON in the error's
  // message.
  const need = (id: string): Printer => {
    const refuse = (errorCode: number): never => {
      throw new Error(JSON.stringify({ errorCode, reason: null }));
    };
    if (state() !== 'PoweredOn') refuse(isKnown ? 102 : 103);
    const printer = bluetooth.printers.find(({ name }) => name === id);
    return printer?.isOn ? printer : refuse(200);
  };
  // The characteristic's UUID is derived from its service: `000018f0-…` becomes `00002af0-…`.
  const placeIn = (service: typeof NAME, printer: Printer) => ({
    id: service.id,
    uuid: service.uuid.replace('000018', '00002a'),
    serviceID: service.id,
    serviceUUID: service.uuid,
    deviceID: printer.name,
    isWritableWithResponse: service === NAME || printer.answers,
    isWritableWithoutResponse: service === PAPER,
  });
  return {
    ScanEvent: 'ScanEvent',
    StateChangeEvent: 'StateChangeEvent',
    DisconnectionEvent: 'DisconnectionEvent',
    createClient: async () => {
      // For these 50 ms `need` refuses with 103, so an app that connects at once after creating
      // the client fails.
      setTimeout(() => {
        isKnown = true;
        emit('StateChangeEvent', state());
      }, 50);
    },
    state: async () => state(),
    startDeviceScan: async () => {
      // Printers that are switched off are reported too. Connecting to them then fails.
      for (const printer of bluetooth.printers) emit('ScanEvent', [null, known(printer)]);
    },
    stopDeviceScan: async () => {},
    isDeviceConnected: async () => false,
    connectToDevice: async (id: string) => known(need(id)),
    cancelDeviceConnection: async (id: string) => known(need(id)),
    discoverAllServicesAndCharacteristicsForDevice: async (id: string) => known(need(id)),
    servicesForDevice: async (deviceID: string) => [NAME, PAPER].map((service) => ({ ...service, deviceID })),
    characteristicsForService: async (id: number) =>
      bluetooth.printers.slice(0, 1).map((printer) => placeIn(id === NAME.id ? NAME : PAPER, printer)),
    writeCharacteristic: async (id: number, base64: string, waits: boolean) => {
      // The call names no printer, so the first one in the list gets the data, just as
      // `characteristicsForService` describes the first one.
      const [printer] = bluetooth.printers;
      // If a printer never responds, a write with a response never resolves.
      if (printer?.hangs || (waits && id === PAPER.id && !printer?.answers)) return new Promise(() => {});
      // The system drops what is too long, without an error.
      const isTaken = printer && Buffer.from(base64, 'base64').length <= printer.mtu - 3;
      // With an `mtu` of 23, 20 bytes are printed and 21 are dropped, yet both writes resolve
      // alike.
      if (id === PAPER.id && isTaken) print(printer, base64);
      return printer && placeIn(id === NAME.id ? NAME : PAPER, printer);
    },
    addListener: () => {},
    removeListeners: () => {},
  };
};
