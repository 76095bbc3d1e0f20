/*
 * Shows the customer's name in a bar that can be tapped, or a prompt to choose one while the name
 * is empty. It keeps no state: the caller passes the customer and decides what a tap does.
 */
import { StyleSheet } from 'react-native';
import type { ChosenCustomer } from '@/documents/workingDocument';
import { Icon } from '@/widgets/Icon';
import { Marquee } from '@/widgets/Marquee';
import { Touch } from '@/widgets/Touch';
import { shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';

interface CustomerBarProps {
  customer: ChosenCustomer;
  onPress: () => void;
}

/** The customer being visited. A tap opens the customer list. */
export const CustomerBar = ({ customer, onPress }: CustomerBarProps) => {
  const texts = useTexts();
  return (
    <Touch onPress={onPress} style={styles.bar}>
      <Icon name="person" size={24} color="white" />
      <Marquee text={customer.cust_name.toUpperCase() || texts.sel_cust} style={styles.name} />
      <Icon name="chevron-right" size={24} color="white" />
    </Touch>
  );
};

/**
 * `textTransform` also puts the prompt in capitals, since only the customer's name passes through
 * `toUpperCase`.
 */
const styles = StyleSheet.create({
  bar: {
    height: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingHorizontal: space.m,
    backgroundColor: shade.accent,
  },
  name: { ...type.title, textTransform: 'uppercase', color: 'white' },
});
