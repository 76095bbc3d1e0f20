/*
 * Wraps an icon in a square touch area and passes `onClick` and `onLongClick` on as the press
 * handlers of `Touch`.
 */
import { type ColorValue, type FlexAlignType, StyleSheet } from 'react-native';
import type { AnyIconName } from '@/foundation/iconNames';
import { iconName } from './controlNames';
import { Icon } from './Icon';
import { Touch, type TouchProps } from './Touch';

interface IconButtonProps extends Omit<TouchProps, 'children'> {
  name: AnyIconName;
  color?: ColorValue;
  size?: number;
  /** Width and height of the touch area. */
  width?: number;
  iconType?: string;
  alignment?: FlexAlignType;
  onClick?: () => void;
  onLongClick?: () => void;
}

/**
 * The label derived from the icon comes before `others`, so a caller's `aria-label` replaces it.
 * Even an undefined one would, so leave the property out when there is no label.
 */
export const IconButton = ({
  name,
  color,
  size,
  width,
  iconType,
  alignment,
  onClick,
  onLongClick,
  style,
  ...others
}: IconButtonProps) => {
  // Zero counts as not given, here and for `size`.
  const side = width || 70;
  const square = { width: side, height: side, alignItems: alignment || 'center' } as const;
  return (
    <Touch
      aria-label={iconName(name)}
      {...others}
      onPress={onClick}
      onLongPress={onLongClick}
      style={[styles.area, square, style]}
    >
      <Icon family={iconType} name={name} size={size || 40} color={color || 'black'} />
    </Touch>
  );
};

/**
 * Centres the icon vertically; `alignment` places it horizontally.
 */
const styles = StyleSheet.create({ area: { justifyContent: 'center' } });
