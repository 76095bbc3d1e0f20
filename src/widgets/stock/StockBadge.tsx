import { LinearGradient } from 'expo-linear-gradient';
import { type ColorValue, type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import type { IconName } from '@/foundation/iconNames';
import { flags, isOn } from '@/foundation/state/flags';
import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';
import { Icon } from '../Icon';
import { PlainText } from '../PlainText';
import { roboto } from '../theme';

export interface StockBadgeProps {
  quantity?: number | string | null;
  /** Shown after the figure. */
  text?: string;
  /** Shows nothing for a missing figure, instead of 0. */
  empty?: boolean;
  /** For figures that aren't stock, so the company's setting to hide stock doesn't apply. */
  isShownAlways?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** Shown until the user asks for the figure. */
export const HIDDEN_STOCK = '--.--';

const own = {
  en: { available: 'AVAILABLE', none: 'NO STOCK' },
  zh: { available: '有货', none: '缺货' },
} as const;

interface StockBadgeLook extends StockBadgeProps {
  colours: readonly [ColorValue, ColorValue];
  suffix: string;
  icon?: IconName;
  figureStyle?: StyleProp<TextStyle>;
}

/** A stock figure. If the company hides its figures, shows only whether there is stock. */
export const StockBadge = ({
  quantity,
  text,
  empty,
  style,
  colours,
  isShownAlways = false,
  suffix,
  icon,
  figureStyle,
}: StockBadgeLook) => (
  <LinearGradient
    colors={colours}
    start={START}
    end={END}
    style={[styles.box, icon ? styles.withIcon : undefined, style]}
  >
    {icon && <Icon name={icon} size={16} color="white" />}
    {!isShownAlways && isOn(flags.app_mirror_quantity) && quantity !== HIDDEN_STOCK ? (
      <PlainText style={styles.text}>
        {inCurrentLanguage(own)[Number(quantity) > 0 ? 'available' : 'none']}
      </PlainText>
    ) : (
      <PlainText style={[styles.text, empty ? styles.centred : figureStyle]}>
        <PlainText style={styles.figure}>{quantity || (empty ? '' : '0')}</PlainText>
        {` ${text || suffix}`}
      </PlainText>
    )}
  </LinearGradient>
);

const START = { x: 0, y: 0.5 };
const END = { x: 1, y: 0.3 };

const styles = StyleSheet.create({
  box: { borderRadius: 3, paddingHorizontal: 5, paddingVertical: 1 },
  withIcon: { flexDirection: 'row', alignItems: 'center' },
  text: { color: 'white', fontWeight: 'bold', fontSize: 12, textAlign: 'left' },
  centred: { textAlign: 'center' },
  figure: { fontSize: 15, fontFamily: roboto },
});
