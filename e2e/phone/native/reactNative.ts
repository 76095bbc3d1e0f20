/*
 * Builds React Native's native modules by name for the device's system. Fixed facts are handed out
 * through `getConstants`, while permissions and links are looked up in `device` at each call. What
 * the app does to the phone goes back there: granted permissions, the status bar's style, opened
 * links and reported errors. Timers and error handling use the app's own globals from `g`.
 */
import { readFileSync } from 'node:fs';
import type { Device } from '../device';
import { WINDOW } from '../screen';
import type { Foreign, World } from '../world';

/** Simulates those of React Native's native modules whose results the app uses. */

/** React Native's default feature flags. */
const featureFlags = (): Record<string, () => unknown> => {
  const file = 'node_modules/react-native/src/private/featureflags/ReactNativeFeatureFlags.js';
  // Takes the defaults from the installed package, so they match its version. The path is
  // relative, so the tests must run from the project's folder.
  const flags = readFileSync(file, 'utf8').matchAll(/createNativeFlagGetter\('(\w+)', ([\w.]+)\)/g);
  // The default is source text that must also be valid JSON: `false` becomes a function that
  // returns false.
  return Object.fromEntries([...flags].map(([, name, value = '']) => [name, () => JSON.parse(value)]));
};

const constants = (value: object) => ({ getConstants: () => value });

const platformConstants = (device: Device) => {
  const shared = { isTesting: false, reactNativeVersion: { major: 0, minor: 86, patch: 3 } };
  return device.os === 'android'
    ? {
        ...shared,
        Version: 34,
        Release: '14',
        Model: 'Test',
        Brand: 'Test',
        Manufacturer: 'Test',
        uiMode: 'normal',
      }
    : {
        ...shared,
        osVersion: '18.0',
        systemName: 'iOS',
        interfaceIdiom: 'phone',
        forceTouchAvailable: false,
      };
};

const dimensions = (device: Device) => {
  const { width, height, scale } = WINDOW;
  if (device.os === 'ios') return { window: WINDOW, screen: WINDOW };
  // Android reports physical pixels, which React Native divides by the scale again. A width of 400
  // at scale 2 is sent as 800. iOS gets the window as it is.
  const pixels = { ...WINDOW, densityDpi: 420, width: width * scale, height: height * scale };
  return { windowPhysicalPixels: pixels, screenPhysicalPixels: pixels };
};

export const reactNativeModules = (
  { g }: World,
  device: Device,
  elements: object,
): Record<string, Foreign> => {
  // Serves as `IntentAndroid` and as `LinkingManager`, so links behave alike on both systems.
  const links = {
    // Reading the link doesn't clear it. The app has to remember by itself that it has used one.
    getInitialURL: async () => device.startLink,
    canOpenURL: async () => true,
    openURL: async (address: string) => device.handOver('link', address),
    openSettings: async () => device.handOver('settings', 'permissions'),
  };
  // Animations end at once, except for endless ones.
  const animated = {
    startAnimatingNode: (_id: number, _node: number, { toValue, iterations }: Foreign, end: Foreign) => {
      // Reports the end from a timer, after the call that started the animation has returned.
      // Endless animations have -1 iterations and don't end, since a loop waiting for its end
      // would start again.
      if (iterations !== -1) g.setTimeout(() => end({ finished: true, value: toValue }));
    },
    getValue: (_node: number, report: (value: number) => void) => report(0),
  };
  // A granted permission is also recorded in `device.granted`, where the simulated Bluetooth looks
  // for it. A refused one is not.
  const answer = (permission: string) => {
    if (device.refused.has(permission)) return 'denied';
    device.granted.add(permission);
    return 'granted';
  };
  return {
    PlatformConstants: constants(platformConstants(device)),
    DeviceInfo: constants({ Dimensions: dimensions(device), isEdgeToEdge: device.os === 'android' }),
    NativeAnimatedModule: animated,
    NativeAnimatedTurboModule: animated,
    AppState: {
      ...constants({ initialAppState: 'active' }),
      getCurrentAppState: (report: Foreign) => report({ app_state: 'active' }),
    },
    SourceCode: constants({ scriptURL: 'file:///main.jsbundle' }),
    I18nManager: constants({ isRTL: false, doLeftAndRightSwapInRTL: true, localeIdentifier: 'en_MY' }),
    StatusBarManager: {
      ...constants({ HEIGHT: 24, DEFAULT_BACKGROUND_COLOR: 0 }),
      setStyle: (style: string) => {
        // Keeps the style last set, so it can be compared with what the screen needs.
        device.statusBar = style;
      },
    },
    Appearance: { getColorScheme: () => 'light' },
    SettingsManager: constants({ settings: {} }),
    NativeDOMCxx: elements,
    NativeReactNativeFeatureFlagsCxx: featureFlags(),
    NativeMicrotasksCxx: {
      queueMicrotask: (work: () => void) => {
        // An error in a microtask would otherwise be uncaught in the test process. This way the
        // app's own error handler gets it, as on a phone.
        queueMicrotask(() => {
          try {
            work();
          } catch (error) {
            g.ErrorUtils.reportFatalError(error);
          }
        });
      },
    },
    NativeIdleCallbacksCxx: {
      // Idle work runs from a timer and is told each time that 50 ms remain, so work that checks
      // the remaining time doesn't stop early.
      requestIdleCallback: (work: Foreign) =>
        g.setTimeout(() => work({ didTimeout: false, timeRemaining: () => 50 })),
      cancelIdleCallback: g.clearTimeout,
    },
    ExceptionsManager: {
      // Errors that React Native reports count as faults of the device.
      reportException: ({ message }: { message: string }) => device.fault(message),
    },
    PermissionsAndroid: {
      shouldShowRequestPermissionRationale: async () => false,
      checkPermission: async (name: string) => !device.refused.has(name),
      requestPermission: async (name: string) => answer(name),
      // Each name is answered on its own, so one result can hold both `granted` and `denied`.
      requestMultiplePermissions: async (names: readonly string[]) =>
        Object.fromEntries([...names].map((name) => [name, answer(name)])),
    },
    IntentAndroid: links,
    LinkingManager: links,
    ImageLoader: {
      // The two systems return the size in different shapes: a pair on iOS, an object on Android.
      getSize: async () => (device.os === 'ios' ? [300, 100] : { width: 300, height: 100 }),
    },
    RNViewShot: {
      /** A black picture. */
      captureRef: async (_view: number, { format, width, height }: Foreign) =>
        format === 'raw'
          ? `${width}:${height}|${Buffer.alloc(4 * width * height, '000000ff', 'hex').toString('base64')}`
          : 'file:///captured.jpg',
    },
  };
};

/** Modules whose functions do nothing, apart from those above. */
export const QUIET = [
  ...['AccessibilityInfo', 'AccessibilityManager', 'AppState', 'DeviceEventManager', 'FileReaderModule'],
  ...['ImageLoader', 'IntentAndroid', 'KeyboardObserver', 'LinkingManager', 'NativeAnimatedModule'],
  ...['NativeAnimatedTurboModule', 'Networking', 'RNCSafeAreaContext', 'RNCWebViewModule'],
  ...['RNGestureHandlerModule', 'RNSModule', 'RNSVGRenderableModule', 'RNSVGSvgViewModule', 'SoundManager'],
  ...['StatusBarManager', 'UIManager', 'Vibration'],
];
