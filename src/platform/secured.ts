/** What protected storage notes in the device store begins so; it is copied nowhere. */
export const SECURED = '@secured';
