/*
 * Offers two ways to get the customer's last prices from the header: an icon that loads them at
 * once and a toggle for doing so automatically. Both only report to the parent, which owns the
 * setting.
 */
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/widgets/Icon';
import { IconButton } from '@/widgets/IconButton';
import { Toggle } from '@/widgets/Toggle';
import { corner, shade, space, TOUCH } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';

interface PriceHistorySwitchProps {
  /**
   * The toggle is controlled, so it stays in its new position only if the parent passes the
   * changed value back.
   */
  value: boolean;
  onChange: (isOn: boolean) => void;
  /** Loads the prices once, whether or not the switch is on. */
  onIconPress: () => void;
}

/** Turns on prefilling with the customer's last prices. */
export const PriceHistorySwitch = ({ value, onChange, onIconPress }: PriceHistorySwitchProps) => {
  const texts = useTexts();
  return (
    <View style={styles.box}>
      <IconButton
        name="flash-on"
        aria-label={texts.view_price_history}
        size={22}
        width={TOUCH - space.s}
        color={shade.accent}
        onClick={onIconPress}
      />
      <Icon name="history" size={18} color={shade.quiet} />
      <Toggle
        aria-label={texts.price_history}
        value={value}
        onValueChange={onChange}
        trackColor={{ true: shade.accent, false: shade.quiet }}
        style={styles.toggle}
      />
    </View>
  );
};

/**
 * The scale makes the toggle look smaller, but its box in the layout keeps the full size.
 */
const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingRight: space.xs,
    borderRadius: corner.m,
    backgroundColor: shade.ground,
  },
  toggle: { transform: [{ scale: 0.7 }] },
});
