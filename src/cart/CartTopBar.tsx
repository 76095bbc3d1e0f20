import { StyleSheet, useWindowDimensions, View } from 'react-native';
import type { ChosenCustomer } from '@/documents/workingDocument';
import { Icon } from '@/widgets/Icon';
import { Marquee } from '@/widgets/Marquee';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { space } from '@/widgets/theme';
import { useIsLow } from '@/widgets/useIsLow';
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
  const fontSize = useWindowDimensions().width < NARROW ? 13 : 15;
  const height = useIsLow() ? 44 : 52;
  return (
    <View style={[styles.bar, { height }]}>
      <Touch onPress={onCustomer} style={[styles.customer, { backgroundColor: colour }]}>
        <Icon name={name ? 'person' : 'person-add'} size={20} color="white" />
        <Marquee text={(name || texts.sel_cust).toUpperCase()} style={[styles.text, { fontSize }]} />
      </Touch>
      <Touch onPress={onSearch} style={[styles.search, { backgroundColor: colour }]}>
        <Icon name="search" size={22} color="white" />
        <PlainText numberOfLines={1} style={[styles.text, { fontSize }]}>
          {texts.lumosearch.toUpperCase()}
        </PlainText>
      </Touch>
    </View>
  );
};

/** Both texts have to fit. */
const NARROW = 360;

const button = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: space.xs,
  paddingHorizontal: 12,
} as const;

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', gap: 1 },
  customer: { ...button, flex: 1, gap: space.s },
  search: { ...button, minWidth: '36%', justifyContent: 'center', paddingHorizontal: space.s },
  text: { fontWeight: '700', color: 'white', flexShrink: 1 },
});
