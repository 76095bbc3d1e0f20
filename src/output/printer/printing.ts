/**
 * The only module to import dynamically for printing. It is loaded on demand because its table of Chinese
 * characters is large. Code shared by two dynamic imports would end up in the main bundle.
 */
export { BluetoothPrinter } from './BluetoothPrinter';
export { demo } from './calibration';
