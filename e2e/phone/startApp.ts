/*
 * Starts a bundle in a simulated JavaScript world and returns the handles for driving and ending
 * it. Tables of simulated modules are turned into lookups, which are installed as the globals
 * through which React Native and Expo find their native side. Then the bundle runs and its main
 * component is started. Log texts that count as errors go to the device as faults.
 */
import type { Device } from './device';
import { expoModules, QUIET_EXPO } from './native/expo';
import { motionModules } from './native/motion';
import { classicBluetooth, lowEnergyBluetooth } from './native/printers';
import { pushModule } from './native/push';
import { QUIET, reactNativeModules } from './native/reactNative';
import { sqliteModule } from './native/sqlite';
import { openScreen } from './screen';
import { type Foreign, openWorld } from './world';

/** The prefix of errors that the app has logged and handled. */
const REPORTED = "'[VTv2]";

/** Runs the app's bundle on a phone, with simulated native modules. */
export const startApp = (device: Device, bundle: string) => {
  device.isRestarting = false;
  const world = openWorld((level, text) => {
    if (level > 2 || text.startsWith(REPORTED)) device.fault(text);
  });
  const { g, adopt, run } = world;
  const screen = openScreen(world, device.os, device.fault);
  // Events sent before the bundle has set up its emitter are dropped without an error.
  const emit = (event: string, data: Foreign) => g.__rctDeviceEventEmitter?.emit(event, adopt(data));
  const { module: sqlite, closeAll } = sqliteModule(world, device);

  const wrap = (own: Foreign, isQuiet: boolean): Foreign =>
    new Proxy(own, {
      get: (target, key) => {
        // `then` must stay undefined on modules without one, or a promise resolved with the module
        // would call it as if it were a promise.
        if (key in target || typeof key === 'symbol' || key === 'then') return target[key];
        if (key === 'getConstants') return () => new g.Object();
        if (!isQuiet) return;
        // A capital first letter is taken for a class, any other name for a method that resolves
        // to null.
        return /^[A-Z]/.test(key) ? class extends g.expo.SharedObject {} : () => g.Promise.resolve(null);
      },
    });

  const modulesOf = (
    table: Record<string, Foreign>,
    isQuiet: (name: string) => boolean,
    base: () => Foreign,
  ) => {
    // Modules are made on first request and then kept, so repeated lookups share one object and
    // its state.
    const made = new Map<string, Foreign>();
    return (name: string | symbol): Foreign => {
      // An unknown name gives null, so that the app sees the module as not installed.
      if (typeof name === 'symbol' || !(name in table || isQuiet(name))) return null;
      if (!made.has(name)) {
        made.set(name, wrap(Object.assign(base(), adopt(table[name] ?? {})), isQuiet(name)));
      }
      return made.get(name);
    };
  };

  const reactNative = modulesOf(
    {
      ...reactNativeModules(world, device, screen.elements),
      ...motionModules(world),
      RNBluetoothClassic: classicBluetooth(device),
      BlePlx: lowEnergyBluetooth(device, emit),
      OneSignal: pushModule(device),
    },
    (name) => QUIET.includes(name),
    () => new g.Object(),
  );
  const expo = modulesOf(
    { ...expoModules(world, device), ExpoSQLite: sqlite },
    (name) => QUIET_EXPO.test(name),
    () => new g.expo.NativeModule(),
  );
  g.__turboModuleProxy = reactNative;
  g.nativeModuleProxy = new Proxy({}, { get: (_none, name) => reactNative(name) });
  g.RN$Bridgeless = true;
  g.RN$registerCallableModule = () => {};
  // Makes animations run in the app's own context.
  g.jest = {};
  Object.assign(g.expo, {
    modules: new Proxy({}, { get: (_none, name) => expo(name) ?? undefined }),
    getViewConfig: () => adopt({ validAttributes: {}, directEventTypes: {} }),
    uuidv4: () => crypto.randomUUID(),
    reloadAppAsync: adopt(async () => {
      // Only sets a flag on the device; nothing is restarted here. The next `startApp` clears it.
      device.isRestarting = true;
    }),
  });

  // The globals above must be in place by now, since the bundle may look up modules while it is
  // being evaluated.
  run(bundle);
  g.RN$AppRegistry.runApplication('main', adopt({ rootTag: 11, initialProps: {}, fabric: true }), 1);

  return {
    emit,
    tell: screen.tell,
    keys: screen.keys,
    thread: world.thread,
    views: screen.views,
    still: screen.still,
    /** Ends the app as the system would. */
    end: async () => {
      // The world ends before the databases close, so that the app doesn't meet a closed database
      // while it is still ending.
      await world.end();
      closeAll();
    },
  };
};
