import type { PhoneContact } from './contacts';

/** Browsers don't let a page read the contacts. */
export const readContacts = async (): Promise<PhoneContact[]> => [];
