/**
 * The one door to printing, for `import('./printing')`: it loads when somebody prints, since the letters of
 * Chinese printers are many. What two late files both need would load at the start.
 */
export { BluetoothPrinter } from './BluetoothPrinter';
export { demo } from './calibration';
