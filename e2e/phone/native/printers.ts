import type { Device, Printer } from '../device';
import type { Foreign } from '../world';

/** Printers within reach: over classic Bluetooth for Android, over Bluetooth LE for iPhones. */

const printerAt = (device: Device, address: string): Printer => {
  const printer = device.bluetooth.printers.find(({ name }) => name === address);
  if (!device.bluetooth.isOn) throw new Error('Bluetooth is not enabled');
  if (!printer) throw new Error(`Unable to connect to ${address}`);
  return printer;
};

const print = (printer: Printer, base64: string): void => {
  printer.paper.push(...Buffer.from(base64, 'base64'));
};

export const classicBluetooth = (device: Device) => {
  const { bluetooth } = device;
  const known = ({ name }: Printer) => ({ name, address: name, bonded: true });
  return {
    isBluetoothEnabled: async () => bluetooth.isOn,
    requestBluetoothEnabled: async () => {
      bluetooth.isOn = !device.refused.has('bluetooth');
      return bluetooth.isOn;
    },
    getBondedDevices: async () => bluetooth.printers.map(known),
    startDiscovery: async () => [],
    cancelDiscovery: async () => true,
    isDeviceConnected: async () => false,
    connectToDevice: async (address: string) => known(printerAt(device, address)),
    writeToDevice: async (address: string, base64: string) => {
      print(printerAt(device, address), base64);
      return true;
    },
    addListener: () => {},
    removeListeners: () => {},
  };
};

const SERVICE = { id: 1, uuid: '000018f0-0000-1000-8000-00805f9b34fb', isPrimary: true };

export const lowEnergyBluetooth = (device: Device, emit: (event: string, data: Foreign) => void) => {
  const { bluetooth } = device;
  const known = ({ name }: Printer) => ({ id: name, name });
  const state = () => (bluetooth.isOn ? 'PoweredOn' : 'PoweredOff');
  const inlet = (printer: Printer) => ({
    ...{ id: 2, uuid: '00002af1-0000-1000-8000-00805f9b34fb', serviceID: 1, serviceUUID: SERVICE.uuid },
    deviceID: printer.name,
    isWritableWithResponse: printer.answers,
    isWritableWithoutResponse: true,
  });
  return {
    ScanEvent: 'ScanEvent',
    StateChangeEvent: 'StateChangeEvent',
    DisconnectionEvent: 'DisconnectionEvent',
    createClient: async () => {},
    state: async () => state(),
    startDeviceScan: async () => {
      for (const printer of bluetooth.printers) emit('ScanEvent', [null, known(printer)]);
    },
    stopDeviceScan: async () => {},
    isDeviceConnected: async () => false,
    connectToDevice: async (id: string) => known(printerAt(device, id)),
    discoverAllServicesAndCharacteristicsForDevice: async (id: string) => known(printerAt(device, id)),
    servicesForDevice: async (deviceID: string) => [{ ...SERVICE, deviceID }],
    characteristicsForService: async () => bluetooth.printers.map(inlet),
    addListener: () => {},
    removeListeners: () => {},
  };
};
