import { Contact, ContactField, requestPermissionsAsync } from 'expo-contacts';

export interface PhoneContact {
  fullName: string;
  nickname: string;
  givenName: string;
  department: string;
  company: string;
  phones: readonly string[];
  /** The address of a small picture; "" without one. */
  thumbnail: string;
}

const FIELDS = [
  ContactField.FULL_NAME,
  ContactField.NICKNAME,
  ContactField.GIVEN_NAME,
  ContactField.DEPARTMENT,
  ContactField.COMPANY,
  ContactField.PHONES,
  ContactField.THUMBNAIL,
] as const;

/** Whom the phone's owner knows. Rejects when they can't be read. */
export const readContacts = async (): Promise<PhoneContact[]> => {
  const { granted } = await requestPermissionsAsync();
  if (!granted) return [];
  const contacts = await Contact.getAllDetails(FIELDS);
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
