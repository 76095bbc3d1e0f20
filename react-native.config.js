/**
 * Receipt printers use classic Bluetooth on Android and Bluetooth LE on iPhones. Each platform only includes
 * its own package.
 */
module.exports = {
  dependencies: {
    'react-native-bluetooth-classic': { platforms: { ios: null } },
    'react-native-ble-plx': { platforms: { android: null } },
  },
};
