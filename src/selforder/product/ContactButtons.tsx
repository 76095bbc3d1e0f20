/*
 * Turns the entries of the `app_contacts` flag into a column of buttons. An entry's key selects
 * the way to open it from `CONTACTS`, and its value is both the button's text and the address or
 * number to open.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { flags } from '@/foundation/state/flags';
import { Button } from '@/widgets/Button';
import { space } from '@/widgets/theme';
import { CONTACTS } from './contacts';

interface ContactButtonsProps {
  /** The initial text of an email. */
  content?: string;
  /** Called with the contact that was opened. */
  eventHandler?: (contact: { type: string; ref: string }) => void;
  style?: StyleProp<ViewStyle>;
}

/** A button for each of the company's contacts. */
export const ContactButtons = ({ content = '', eventHandler, style }: ContactButtonsProps) => (
  <View style={[styles.buttons, style]}>
    {Object.entries(flags.app_contacts ?? {}).map(([type, value]) => {
      // A plain lookup would also find inherited names such as "constructor"; types without an own
      // entry get no button.
      const contact = Object.hasOwn(CONTACTS, type) ? CONTACTS[type] : undefined;
      const ref = String(value ?? '');
      if (!contact || ref === '') return null;
      const open = async () => {
        // A contact that couldn't be opened isn't passed to `eventHandler`.
        if (await contact.open(ref, content)) eventHandler?.({ type, ref });
      };
      return <Button key={type} isName kind="secondary" icon={contact.icon} text={ref} onPress={open} />;
    })}
  </View>
);

const styles = StyleSheet.create({ buttons: { gap: space.s } });
