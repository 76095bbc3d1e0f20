import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import type { Device } from '../device';
import type { Foreign, World } from '../world';
import { filesModule } from './files';
import { fetchModule } from './network';

/** Expo's native modules, as far as the app hangs on what they do. */
export const expoModules = (world: World, device: Device): Record<string, Foreign> => {
  const permission = (name: string) => async () => {
    const granted = !device.refused.has(name);
    return { granted, status: granted ? 'granted' : 'denied', canAskAgain: true, expires: 'never' };
  };
  const place = {
    coords: { latitude: 3.139, longitude: 101.6869, accuracy: 5, altitude: 0, heading: 0, speed: 0 },
    timestamp: Date.now(),
  };
  const picked = async () => ({
    canceled: false,
    assets: [
      { uri: 'file:///picked.jpg', width: 4000, height: 3000, mimeType: 'image/jpeg', base64: device.photo },
    ],
  });
  return {
    FileSystem: filesModule(world, device),
    ExpoFetchModule: fetchModule(world, device),
    ExpoSecureStore: {
      getValueWithKeyAsync: async (key: string) => device.keychain.get(key) ?? null,
      setValueWithKeyAsync: async (value: string, key: string) => {
        device.keychain.set(key, value);
      },
      deleteValueWithKeyAsync: async (key: string) => {
        device.keychain.delete(key);
      },
    },
    ExponentImagePicker: { launchImageLibraryAsync: picked },
    ExpoLocation: {
      requestForegroundPermissionsAsync: permission('location'),
      getForegroundPermissionsAsync: permission('location'),
      getCurrentPositionAsync: async () => place,
      getLastKnownPositionAsync: async () => null,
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
      hasHardwareAsync: async () => false,
      isEnrolledAsync: async () => false,
      supportedAuthenticationTypesAsync: async () => [],
    },
    ExpoCamera: {
      requestCameraPermissionsAsync: permission('camera'),
      getCameraPermissionsAsync: permission('camera'),
      ViewPrototypes: {
        ExpoCamera: {
          takePicture: async () => ({
            uri: 'file:///taken.jpg',
            width: 4000,
            height: 3000,
            base64: device.photo,
          }),
        },
      },
    },
    ExpoFontLoader: { getLoadedFonts: () => [], loadAsync: async () => {} },
    ExpoAsset: { downloadAsync: async (address: string) => address },
    ExponentConstants: { executionEnvironment: 'bare', manifest: '{}', statusBarHeight: 24 },
    ExpoPushTokenManager: {
      getDevicePushTokenAsync: async () => {
        throw new Error('Default FirebaseApp is not initialized in this process');
      },
    },
  };
};

/** Modules that are there, and whose work nobody waits for. */
export const QUIET_EXPO =
  /^(ExpoApplication|ExpoClipboard|ExpoContacts\w*|ExpoDomWebViewModule|ExpoFontUtils|ExpoKeepAwake|ExpoLinearGradient|ExpoSplashScreen|Expo(Background|Badge|Notification)\w*|NotificationsServerRegistrationModule)$/;
