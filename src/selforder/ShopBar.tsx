import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/widgets/IconButton';
import { PlainText } from '@/widgets/PlainText';
import { shade, space, TOUCH, type } from '@/widgets/theme';

interface ShopBarProps {
  title: string;
  /** Omitted on the first screen of a tab. */
  onBack?: () => void;
  /** The screen's icon buttons. */
  children?: ReactNode;
}

/** The common props of those buttons. */
export const barButton = { size: 24, width: TOUCH, color: shade.ink } as const;

/** The header of the screens for customers who place their own orders. */
export const ShopBar = ({ title, onBack, children }: ShopBarProps) => (
  <View style={styles.bar}>
    {onBack && <IconButton {...barButton} name="arrow-back" onClick={onBack} />}
    <View style={styles.heading}>
      <PlainText role="heading" numberOfLines={1} style={styles.title}>
        {title}
      </PlainText>
      <View style={styles.divider} />
    </View>
    {children}
  </View>
);

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 64,
    paddingHorizontal: space.xs,
    backgroundColor: shade.paper,
  },
  heading: { flex: 1, gap: space.xs, paddingHorizontal: space.s },
  title: { ...type.heading, color: shade.ink },
  divider: { width: 40, height: 3, backgroundColor: shade.accent },
});
