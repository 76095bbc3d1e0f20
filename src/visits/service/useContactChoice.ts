/*
 * Holds whether the contact list is open, and turns a picked contact into a name and one phone
 * number for the caller.
 */
import { useState } from 'react';
import { choose } from '@/foundation/messages';
import type { PhoneContact } from '@/platform/contacts';

interface SitePerson {
  readonly sitePic: string;
  readonly siteContact: string;
}

/** Fills in the contact person and phone number from the phone's contacts. */
export const useContactChoice = (onPerson: (person: SitePerson) => void) => {
  const [isOpen, setOpen] = useState(false);
  const take = async ({ fullName, phones }: PhoneContact): Promise<void> => {
    const ways = phones.map((text) => ({ text }));
    const way = ways.length > 1 ? await choose(fullName, ways) : ways[0];
    // A contact without numbers gives `undefined` here, so the list stays open and `onPerson`
    // isn't called.
    if (!way) return;
    setOpen(false);
    onPerson({ sitePic: fullName, siteContact: way.text });
  };
  return { isOpen, open: () => setOpen(true), close: () => setOpen(false), take };
};
