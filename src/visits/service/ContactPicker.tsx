/*
 * Lets the user pick one of the phone's contacts from a searchable list. The contacts are read
 * once on mount, and if that fails, a message is shown over an empty list. Picking a contact just
 * reports it, so closing the picker is up to the parent.
 */
import { useEffect, useState } from 'react';
import { Image, StyleSheet } from 'react-native';
import { tell } from '@/foundation/messages';
import { type PhoneContact, readContacts } from '@/platform/contacts';
import { messageOf } from '@/platform/messageOf';
import { InitialAvatar } from '@/widgets/InitialAvatar';
import { ListRow } from '@/widgets/ListRow';
import { ScreenModal } from '@/widgets/ScreenModal';
import { SearchableList } from '@/widgets/SearchableList';
import { jobText } from '../schedules/jobTexts';

interface ContactPickerProps {
  onContact: (contact: PhoneContact) => void;
  onDismiss: () => void;
}

const SIZE = 50;
const MANY = 100;

/**
 * An empty name falls through to the next one, which `??` would not do. Names may repeat, so the
 * list's keys also contain the row's index.
 */
const nameOf = ({ fullName, nickname, givenName }: PhoneContact): string => fullName || nickname || givenName;

/** Only contacts with a phone number can be found. */
const wordsOf = (contact: PhoneContact): string => {
  const { fullName, nickname, givenName, department, company, phones } = contact;
  // The line breaks keep the fields apart, so that the end of one and the start of the next don't
  // form a word.
  return phones.length > 0 ? [fullName, nickname, givenName, department, company].join('\n') : '';
};

export default function ContactPicker({ onContact, onDismiss }: ContactPickerProps) {
  // Undefined until the contacts are read, as opposed to an empty list.
  const [contacts, setContacts] = useState<readonly PhoneContact[]>();
  useEffect(() => {
    readContacts().then(setContacts, (error) => {
      // Ends the waiting state, which would otherwise last after a failure.
      setContacts([]);
      void tell(messageOf(error));
    });
  }, []);
  return (
    <ScreenModal open title={jobText('contacts')} onClose={onDismiss}>
      <SearchableList
        keepsRows
        rows={contacts}
        keyOf={(contact, index) => `${index} ${nameOf(contact)}`}
        textOf={wordsOf}
        emptyText={jobText('no_contacts')}
        initialNumToRender={MANY}
        maxToRenderPerBatch={MANY}
        renderRow={(contact) => (
          <ListRow
            title={nameOf(contact)}
            start={
              contact.thumbnail ? (
                <Image source={{ uri: contact.thumbnail }} style={styles.picture} />
              ) : (
                <InitialAvatar text={contact.fullName} size={SIZE} />
              )
            }
            onPress={() => onContact(contact)}
          />
        )}
      />
    </ScreenModal>
  );
}

/**
 * A radius of 25 on a square of 50 makes the picture round.
 */
const styles = StyleSheet.create({ picture: { width: SIZE, height: SIZE, borderRadius: SIZE / 2 } });
