/*
 * Lays out two buttons side by side, one for the customer and one for the product search, and
 * leaves both actions to the caller. Window width decides the font size and `useIsLow` the height
 * of the bar.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Icon } from './Icon';
import { Marquee } from './Marquee';
import { PlainText } from './PlainText';
import { Touch } from './Touch';
import { NARROW, shade, space } from './theme';
import { useIsLow } from './useIsLow';
import { useTexts } from './useTexts';

/**
 * The customer's name also selects the look of its button: an empty one gives the icon for adding
 * a person and the text `sel_cust`.
 */
interface CustomerSearchBarProps {
  /** Empty until a customer is chosen. */
  customer: string;
  /** Label of the product search. */
  search: string;
  /**
   * Background of both buttons; their texts and icons stay white.
   */
  colour?: string;
  onCustomer: () => void;
  onSearch: () => void;
}

/** Shows the selected customer beside the button that opens the product search. */
export const CustomerSearchBar = (props: CustomerSearchBarProps) => {
  const { customer, search, colour = shade.accent, onCustomer, onSearch } = props;
  const texts = useTexts();
  // Both texts must fit on narrow phones.
  const fontSize = useWindowDimensions().width < NARROW ? 13 : 15;
  const height = useIsLow() ? 44 : 52;
  return (
    <View style={[styles.bar, { height }]}>
      <Touch onPress={onCustomer} style={[styles.customer, { backgroundColor: colour }]}>
        <Icon name={customer ? 'person' : 'person-add'} size={20} color="white" />
        <Marquee text={(customer || texts.sel_cust).toUpperCase()} style={[styles.text, { fontSize }]} />
      </Touch>
      <Touch onPress={onSearch} style={[styles.search, { backgroundColor: colour }]}>
        <Icon name="search" size={22} color="white" />
        <PlainText numberOfLines={1} style={[styles.text, { fontSize }]}>
          {search.toUpperCase()}
        </PlainText>
      </Touch>
    </View>
  );
};

/**
 * `as const` keeps 'row' and 'center' as literal types, which the style types require.
 */
const button = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: space.xs,
  paddingHorizontal: 12,
} as const;

/**
 * `button` is spread first so that the later `gap` and `paddingHorizontal` replace its values. The
 * search button takes at least 36% of the width, and the customer button fills the rest.
 */
const styles = StyleSheet.create({
  bar: { flexDirection: 'row', gap: 1 },
  customer: { ...button, flex: 1, gap: space.s },
  search: { ...button, minWidth: '36%', justifyContent: 'center', paddingHorizontal: space.s },
  text: { fontWeight: '700', color: 'white', flexShrink: 1 },
});
