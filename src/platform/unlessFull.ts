import { isDeviceFull } from './isDeviceFull';

/**
 * Runs a write that the user didn't ask for, such as reserving a number when a screen opens. On a full device,
 * it is left out: the screen can still be read, and the app shows a warning. Returns undefined in that case.
 */
export const unlessFull = <Result>(write: () => Result): Result | undefined => {
  try {
    return write();
  } catch (error) {
    if (!isDeviceFull(error)) throw error;
    return undefined;
  }
};
