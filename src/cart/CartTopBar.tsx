import { StyleSheet, View } from 'react-native';
import type { ChosenCustomer } from '@/documents/workingDocument';
import { Icon } from '@/widgets/Icon';
import { Marquee } from '@/widgets/Marquee';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { space } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { customerText } from './cartContent';

interface CartTopBarProps {
  customer: ChosenCustomer;
  colour: string;
  onCustomer: () => void;
  onSearch: () => void;
}

/** For whom the document is, and the way to the products. */
export const CartTopBar = ({ customer, colour, onCustomer, onSearch }: CartTopBarProps) => {
  const texts = useTexts();
  const name = customerText(customer);
  return (
    <View style={styles.bar}>
      <Touch onPress={onCustomer} style={[styles.customer, { backgroundColor: colour }]}>
        <Icon name={name ? 'person' : 'person-add'} size={20} color="white" />
        <Marquee text={(name || texts.sel_cust).toUpperCase()} style={styles.text} />
      </Touch>
      <Touch onPress={onSearch} style={[styles.search, { backgroundColor: colour }]}>
        <Icon name="search" size={22} color="white" />
        <PlainText numberOfLines={1} style={[styles.text, styles.searchText]}>
          {texts.lumosearch.toUpperCase()}
        </PlainText>
      </Touch>
    </View>
  );
};

const button = {
  height: 52,
  flexDirection: 'row',
  alignItems: 'center',
  gap: space.xs,
  paddingHorizontal: 12,
} as const;

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', gap: 1 },
  customer: { ...button, flex: 1, gap: space.s },
  search: { ...button, width: '36%', justifyContent: 'center', paddingHorizontal: space.xs },
  text: { fontSize: 16, fontWeight: '700', color: 'white', flexShrink: 1 },
  searchText: { fontSize: 15 },
});
