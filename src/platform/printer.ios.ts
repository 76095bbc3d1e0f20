/*
 * Prints over Bluetooth LE through one shared manager. `connect` looks for a writable
 * characteristic and keeps it in `inlet`, together with a `chunkSize` that suits the connection.
 * `write` then sends base64 chunks to it one after the other, so it needs an earlier successful
 * `connect`. Errors pass through `troubled`, which gives them the reason that fits the step.
 */
import { fromByteArray } from 'base64-js';
import { BleManager, type Characteristic, type Service, State } from 'react-native-ble-plx';
import { inTime } from './inTime';
import {
  BLE_CHUNK,
  PRINTER_SERVICES,
  type PrinterDevice,
  PrinterError,
  type PrinterLink,
  troubled,
  writeInChunks,
} from './printerLink';

/** iPhones can only use printers with Bluetooth LE. */

const SEARCH_TIME = 6000;
const CONNECT_TIME = 10_000;

/** Created on first use, because the system then asks the user for Bluetooth. */
let manager: BleManager | undefined;
const bluetooth = (): BleManager => {
  manager ??= new BleManager();
  return manager;
};

/** A connection sometimes hangs without an error. */
const ANSWER_TIME = 10_000;

let inlet: Characteristic | undefined;
let chunkSize = BLE_CHUNK;

/** Bytes of each packet that aren't content. */
const PACKET_HEAD = 3;

/** The first state reported is usually "unknown". */
const knownState = (): Promise<State> =>
  new Promise((resolve) => {
    const subscription = bluetooth().onStateChange((state) => {
      // Both states are temporary, so the subscription stays until a definite one arrives.
      if (state === State.Unknown || state === State.Resetting) return;
      subscription.remove();
      resolve(state);
    }, true);
  });

/**
 * States that aren't listed, such as `PoweredOn`, let `start` succeed.
 */
const TROUBLES = {
  [State.PoweredOff]: 'off',
  [State.Unauthorized]: 'refused',
  [State.Unsupported]: 'unsupported',
} as const;

const isWritable = ({ isWritableWithResponse, isWritableWithoutResponse }: Characteristic): boolean =>
  isWritableWithResponse || isWritableWithoutResponse;

/** Known printer services come first. */
const rank = ({ uuid }: Service): number =>
  Number(!PRINTER_SERVICES.some((known) => known === uuid.toLowerCase()));

export const printer: PrinterLink = {
  start: async () => {
    const state = await troubled('unsupported', knownState);
    if (state in TROUBLES) throw new PrinterError(TROUBLES[state as keyof typeof TROUBLES]);
  },

  find: (onFound) =>
    troubled(
      'refused',
      () =>
        new Promise<PrinterDevice[]>((resolve, reject) => {
          // Keyed by id, so a device that is reported again replaces its entry instead of
          // appearing twice.
          const found = new Map<string, PrinterDevice>();
          const end = () => {
            bluetooth().stopDeviceScan();
            resolve([...found.values()]);
          };
          // The scan doesn't end by itself. The timer resolves with whatever was found, maybe
          // nothing, and does so even after `stopSearch`.
          const timer = setTimeout(end, SEARCH_TIME);
          bluetooth().startDeviceScan(null, null, (error, device) => {
            if (error) {
              clearTimeout(timer);
              reject(error);
            } else if (device?.name) {
              found.set(device.id, { name: device.name, address: device.id });
              onFound?.([...found.values()]);
            }
          });
        }),
    ),

  stopSearch: () => {
    // Without a manager no search can be running, and creating one here would ask the user for
    // Bluetooth.
    manager?.stopDeviceScan();
  },

  connect: (address) =>
    troubled('lost', async () => {
      // Cleared first, so that after a failed attempt `write` can't send to the printer used
      // before.
      inlet = undefined;
      if (!(await bluetooth().isDeviceConnected(address))) {
        await bluetooth().connectToDevice(address, { timeout: CONNECT_TIME });
      }
      const device = await bluetooth().discoverAllServicesAndCharacteristicsForDevice(address);
      // Other services are writable, too, for example to rename the printer.
      const services = (await device.services()).sort((one, other) => rank(one) - rank(other));
      // Once a characteristic is found, `??=` skips its right side, so services further down the
      // order aren't queried.
      for (const service of services) inlet ??= (await service.characteristics()).find(isWritable);
      if (!inlet) throw new PrinterError('none');
      // An MTU of 100 gives chunks of 97 bytes; one of 185 would give 182, which is capped at 180.
      chunkSize = Math.min(device.mtu - PACKET_HEAD, BLE_CHUNK);
    }),

  write: (bytes) =>
    troubled('lost', () =>
      writeInChunks(bytes, chunkSize, async (chunk) => {
        if (!inlet) throw new PrinterError('lost');
        const text = fromByteArray(chunk);
        const sent = inlet.isWritableWithResponse
          ? inlet.writeWithResponse(text)
          : inlet.writeWithoutResponse(text);
        try {
          await inTime(sent, ANSWER_TIME, 'The printer takes no data');
        } catch (error) {
          // The next attempt then connects anew.
          await bluetooth()
            .cancelDeviceConnection(inlet.deviceID)
            .catch(() => {});
          // Ends the loop in `writeInChunks`, so the remaining chunks aren't sent, and reaches the
          // caller as 'lost'.
          throw error;
        }
      }),
    ),
};
