import { runNext } from './runNext';

/** React's scheduler. If there is a `setImmediate` while it is loaded, it uses that instead of a `MessageChannel`. */

const scope: { setImmediate?: unknown } = globalThis;

scope.setImmediate = runNext;
module.exports = require('scheduler');
// Gesture Handler would use it, too, and attach gestures at another moment.
delete scope.setImmediate;
