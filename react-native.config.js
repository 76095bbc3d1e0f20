/** Android reaches receipt printers over classic Bluetooth, iPhones over Bluetooth LE: each builds only its own. */
module.exports = {
  dependencies: {
    'react-native-bluetooth-classic': { platforms: { ios: null } },
    'react-native-ble-plx': { platforms: { android: null } },
  },
};
