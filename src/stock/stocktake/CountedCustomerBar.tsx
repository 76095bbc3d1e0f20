/*
 * Draws two touch areas side by side, one for the customer and one for the product search. An
 * empty name switches the first to a prompt and another icon. The bar keeps no state and leaves
 * both taps to the parent.
 */
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/widgets/Icon';
import { Marquee } from '@/widgets/Marquee';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { shade, space } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';

interface CountedCustomerBarProps {
  /** Empty while none is chosen. */
  name: string;
  /**
   * Also called when a name is already shown, so a chosen customer can be tapped again.
   */
  onCustomer: () => void;
  onSearch: () => void;
}

/** Whose shelves are counted, and the way to the products. */
export const CountedCustomerBar = ({ name, onCustomer, onSearch }: CountedCustomerBarProps) => {
  const texts = useTexts();
  return (
    <View style={styles.bar}>
      <Touch onPress={onCustomer} style={[styles.button, styles.customer]}>
        <Icon name={name ? 'person' : 'person-add'} size={20} color="white" />
        <Marquee text={(name || texts.sel_cust).toUpperCase()} style={styles.text} />
      </Touch>
      <Touch onPress={onSearch} style={[styles.button, styles.search]}>
        <Icon name="search" size={22} color="white" />
        <PlainText numberOfLines={1} style={styles.text}>
          {texts.search.toUpperCase()}
        </PlainText>
      </Touch>
    </View>
  );
};

/**
 * With flex 2 and 1, the customer gets about two thirds of the width. `flexShrink` lets a long
 * text narrow instead of running out of its button.
 */
const styles = StyleSheet.create({
  bar: { flexDirection: 'row', gap: 1 },
  button: {
    height: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingHorizontal: 12,
    backgroundColor: shade.accent,
  },
  customer: { flex: 2 },
  search: { flex: 1, justifyContent: 'center' },
  text: { fontSize: 16, fontWeight: '700', color: 'white', flexShrink: 1 },
});
