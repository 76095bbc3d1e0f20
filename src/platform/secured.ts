/** Prefix of the secure store's keys in the device store. They must not be copied elsewhere. */
export const SECURED = '@secured';
