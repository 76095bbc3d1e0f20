import type { ComponentProps } from 'react';
import { type ColorValue, StyleSheet, View } from 'react-native';
import { COLOR_RED, COLOR_SEMI_DARK } from '@/foundation/constants/colours';
import { Icon } from './Icon';
import { PlainText } from './PlainText';
import { shade } from './theme';

export interface CheckMarkProps {
  text?: string;
  active?: boolean;
  /** Shows a mixed state: the box stands for several values. */
  block?: boolean;
  rejected?: boolean;
  /** Colour of box and label when ticked; `disableColor` applies otherwise. */
  color?: ColorValue;
  disableColor?: ColorValue;
  fontSize?: number;
  /** Space between box and label. */
  margin?: number;
}

const iconOf = (
  { active, block, rejected, color }: CheckMarkProps,
  boxColour: ColorValue,
): ComponentProps<typeof Icon> => {
  if (block) return { name: 'indeterminate-check-box', size: 20, color: color || COLOR_SEMI_DARK };
  if (rejected) return { family: 'antdesign', name: 'exclamation-circle', size: 15, color: COLOR_RED };
  return { name: active ? 'check-box' : 'check-box-outline-blank', size: 20, color: boxColour };
};

/** A box with a label that can't be tapped, for rows that are tapped as a whole. */
export const CheckMark = (props: CheckMarkProps) => {
  const { text, active, color, disableColor, fontSize, margin } = props;
  const colour = active ? color || shade.accent : disableColor || COLOR_SEMI_DARK;
  return (
    <View style={styles.row}>
      <Icon {...iconOf(props, colour)} />
      <PlainText
        numberOfLines={2}
        style={[styles.label, { marginLeft: margin || 10, fontSize: fontSize || 16, color: colour }]}
      >
        {text}
      </PlainText>
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexShrink: 1, flexDirection: 'row', alignItems: 'center' },
  label: { flexShrink: 1 },
});
