/*
 * Asks for permission, then reads the details of the contacts and turns them into plain records,
 * where a missing text becomes "".
 */
import { Contact, ContactField, requestPermissionsAsync } from 'expo-contacts';

export interface PhoneContact {
  fullName: string;
  nickname: string;
  givenName: string;
  department: string;
  company: string;
  phones: readonly string[];
  /** Address of a thumbnail; "" if there is none. */
  thumbnail: string;
}

/**
 * Must cover the properties that the mapping below takes from each contact.
 */
const FIELDS = [
  ContactField.FULL_NAME,
  ContactField.NICKNAME,
  ContactField.GIVEN_NAME,
  ContactField.DEPARTMENT,
  ContactField.COMPANY,
  ContactField.PHONES,
  ContactField.THUMBNAIL,
] as const;

/** Returns no contacts if the user refuses. Rejects if reading fails. */
export const readContacts = async (): Promise<PhoneContact[]> => {
  const { granted } = await requestPermissionsAsync();
  if (!granted) return [];
  const contacts = await Contact.getAllDetails(FIELDS);
  // An empty or missing number becomes an empty list, which flatMap drops, so "123" and null give
  // just "123".
  return contacts.map(({ fullName, nickname, givenName, department, company, phones, thumbnail }) => ({
    fullName: fullName ?? '',
    nickname: nickname ?? '',
    givenName: givenName ?? '',
    department: department ?? '',
    company: company ?? '',
    phones: phones.flatMap(({ number }) => number || []),
    thumbnail: thumbnail ?? '',
  }));
};
