import type { PhoneContact } from './contacts';

/** Browsers don't give access to the contacts. */
export const readContacts = async (): Promise<PhoneContact[]> => [];
