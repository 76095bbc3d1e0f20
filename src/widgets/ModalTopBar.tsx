/*
 * Lays out a modal's top row as three parts: an optional close button, a title that takes the
 * remaining width, and the caller's actions. It holds no state, so closing and each action are
 * left to the handlers passed in.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { IconName } from '@/foundation/iconNames';
import { IconButton } from './IconButton';
import { PlainText } from './PlainText';
import { Touch } from './Touch';
import { shade, space, TOUCH, type } from './theme';

interface ModalTopBarProps {
  /**
   * Without a title the empty text is still rendered, because its `flex: 1` is what pushes the
   * actions to the right edge.
   */
  title?: string;
  /**
   * Without it there is no button on the left, and the title gets extra left padding to keep it
   * off the edge.
   */
  onClose?: () => void;
  /** "close", or "arrow-back" for a page that was opened from another. */
  icon?: IconName;
  /** Actions on the right. */
  children?: ReactNode;
}

interface BarButtonProps {
  text: string;
  disabled?: boolean;
  onPress: () => void;
}

/** A text button for the bar. */
export const BarButton = ({ text, disabled = false, onPress }: BarButtonProps) => (
  <Touch disabled={disabled} onPress={onPress} style={styles.button}>
    <PlainText style={[styles.buttonText, disabled && styles.off]}>{text}</PlainText>
  </Touch>
);

/** The bar at the top of a modal, with a close button, title and actions. */
export const ModalTopBar = ({ title, onClose, icon = 'close', children }: ModalTopBarProps) => (
  <View style={styles.bar}>
    <View style={styles.side}>
      {onClose && <IconButton name={icon} size={24} width={TOUCH} color={shade.ink} onClick={onClose} />}
    </View>
    <PlainText role="heading" numberOfLines={2} style={[styles.title, !onClose && styles.first]}>
      {title}
    </PlainText>
    <View style={styles.side}>{children}</View>
  </View>
);

/**
 * The bar's height is fixed while the title may wrap to two lines, so a larger title font has to
 * be checked against these 56 points.
 */
const styles = StyleSheet.create({
  bar: {
    height: 56,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: space.xs,
    backgroundColor: shade.paper,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: shade.line,
  },
  side: { flexDirection: 'row' },
  button: { height: TOUCH, paddingHorizontal: space.s + space.xs, justifyContent: 'center' },
  buttonText: { ...type.button, color: shade.accent },
  off: { color: shade.line },
  title: { ...type.title, flex: 1, color: shade.ink },
  first: { paddingLeft: space.s + space.xs },
});
