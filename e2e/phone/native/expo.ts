/*
 * Builds the objects that stand in for Expo's native modules, keyed by module name. Most answers
 * are read from `device` at the moment of the call, so a change to the device shows in the next
 * answer. What leaves the app, such as shared files, goes to `device.handOver`. Files, network and
 * pictures come from the neighbouring modules.
 */
import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import type { Device } from '../device';
import type { Foreign, World } from '../world';
import { filesModule } from './files';
import { fetchModule } from './network';
import { pictureTools, takenPicture } from './photos';

/**
 * The app gets this number from the module and hands it back when it stores a value, so the two
 * places here must use the same constant.
 */
const THIS_DEVICE = 1;

/** Simulates those of Expo's native modules whose results the app uses. */
export const expoModules = (world: World, device: Device): Record<string, Foreign> => {
  // Requesting and reading a permission share this function, so asking changes nothing. A refused
  // name gives `canAskAgain: false` on iOS and `true` on Android.
  const permission = (name: string) => async () => {
    const granted = !device.refused.has(name);
    const status = granted ? 'granted' : 'denied';
    // iOS asks only once.
    return { granted, status, canAskAgain: granted || device.os === 'android', expires: 'never' };
  };
  // Created once per call of `expoModules`, so later positions carry the same timestamp.
  const place = {
    coords: { latitude: 3.139, longitude: 101.6869, accuracy: 5, altitude: 0, heading: 0, speed: 0 },
    timestamp: Date.now(),
  };
  return {
    FileSystem: filesModule(world, device),
    ExpoFetchModule: fetchModule(world, device),
    ExpoSecureStore: {
      AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY: THIS_DEVICE,
      // A missing key gives null, not undefined.
      getValueWithKeyAsync: async (key: string) => device.keychain.get(key)?.value ?? null,
      setValueWithKeyAsync: async (value: string, key: string, { keychainAccessible }: Foreign) => {
        // `staysHere` is true only if the app asked for device-only access. Any other setting, or
        // none, gives false.
        device.keychain.set(key, { value, staysHere: keychainAccessible === THIS_DEVICE });
      },
      deleteValueWithKeyAsync: async (key: string) => {
        device.keychain.delete(key);
      },
    },
    ExponentImagePicker: {
      launchImageLibraryAsync: async (options: Foreign) => ({ assets: [takenPicture(options)] }),
    },
    ExpoImageManipulator: pictureTools(world),
    ExpoLocation: {
      requestForegroundPermissionsAsync: permission('location'),
      getForegroundPermissionsAsync: permission('location'),
      getCurrentPositionAsync: async () => place,
      // Without a last known position, the app gets a place from `getCurrentPositionAsync` only,
      // as watching reports nothing either.
      getLastKnownPositionAsync: async () => null,
      watchPositionImplAsync: async () => {},
      removeWatchAsync: async () => {},
    },
    ExpoNetwork: {
      getNetworkStateAsync: async () => ({
        type: device.isOnline ? 'WIFI' : 'NONE',
        isConnected: device.isOnline,
        isInternetReachable: device.isOnline,
      }),
    },
    ExpoPrint: {
      printToFileAsync: async ({ html }: { html: string }) => {
        const file = join(device.folder, 'cache', 'printed.pdf');
        // The file holds the HTML itself despite its name, so its text can be read back. The
        // `cache` folder must already exist.
        writeFileSync(file, html);
        return { uri: String(pathToFileURL(file)), numberOfPages: 1 };
      },
    },
    ExpoSharing: { shareAsync: async (uri: string) => device.handOver('share', uri) },
    ExpoMailComposer: {
      isAvailableAsync: async () => true,
      composeAsync: async ({ subject }: { subject: string }) => {
        device.handOver('mail', subject);
        return { status: 'sent' };
      },
    },
    ExpoLocalAuthentication: {
      // `isOwnFinger` has three states: undefined means no sensor, false a finger that fails, true
      // one that succeeds.
      hasHardwareAsync: async () => device.isOwnFinger !== undefined,
      isEnrolledAsync: async () => device.isOwnFinger !== undefined,
      // `FINGERPRINT` is declared further down. That works because it is read when the app calls
      // this, after the module has loaded.
      supportedAuthenticationTypesAsync: async () => (device.isOwnFinger === undefined ? [] : [FINGERPRINT]),
      authenticateAsync: async () =>
        device.isOwnFinger ? { success: true } : { success: false, error: 'authentication_failed' },
    },
    ExpoCamera: {
      requestCameraPermissionsAsync: permission('camera'),
      getCameraPermissionsAsync: permission('camera'),
      ViewPrototypes: {
        ExpoCamera: {
          takePicture: async (options: Foreign) => takenPicture(options),
        },
      },
    },
    ExpoFontLoader: { getLoadedFonts: () => [], loadAsync: async () => {} },
    ExpoAsset: { downloadAsync: async (address: string) => address },
    ExponentConstants: { executionEnvironment: 'bare', manifest: '{}', statusBarHeight: 24 },
  };
};

/** As the module numbers the sensors. */
const FINGERPRINT = 1;

/** Modules that must exist, but whose results aren't used. */
export const QUIET_EXPO =
  /^(ExpoApplication|ExpoClipboard|ExpoContacts\w*|ExpoDomWebViewModule|ExpoFontUtils|ExpoKeepAwake|ExpoLinearGradient|ExpoSplashScreen)$/;
