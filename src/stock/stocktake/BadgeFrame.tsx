/*
 * Draws its content between two small badges that overlap its upper and lower edge.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { PlainText } from '@/widgets/PlainText';
import { shade, space } from '@/widgets/theme';

interface BadgeFrameProps {
  /** Without text the space stays reserved, so that adjacent frames align. */
  top?: string;
  bottom?: string;
  children: ReactNode;
}

/**
 * Only undefined leaves the badge bare; an empty string still shows a coloured one.
 */
const Count = ({ text, colour }: { text: string | undefined; colour: string }) => (
  <View style={[styles.badge, text !== undefined && { backgroundColor: colour }]}>
    {text !== undefined && (
      <PlainText numberOfLines={1} style={styles.text}>
        {text}
      </PlainText>
    )}
  </View>
);

/** Shows two counts at the right edge of its content. */
export const BadgeFrame = ({ top, bottom, children }: BadgeFrameProps) => (
  <View>
    <Count text={top} colour={shade.danger} />
    {children}
    <Count text={bottom} colour={shade.good} />
  </View>
);

/**
 * Also the least width and, halved, the corner radius: a short text sits in a circle, a longer one
 * stretches it sideways.
 */
const HEIGHT = 20;

/**
 * Margins of -7 leave a badge 20 - 14 = 6 high in the layout, so it reaches over the content.
 * `zIndex` keeps it on top, and touches pass through it.
 */
const styles = StyleSheet.create({
  badge: {
    zIndex: 1,
    alignSelf: 'flex-end',
    height: HEIGHT,
    minWidth: HEIGHT,
    marginVertical: -7,
    paddingHorizontal: space.s,
    borderRadius: HEIGHT / 2,
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  text: { fontSize: 12, lineHeight: 16, fontWeight: '700', color: 'white' },
});
