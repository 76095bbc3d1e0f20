import { StyleSheet, View } from 'react-native';
import type { IconName } from '@/foundation/iconNames';
import { Button } from './Button';
import { Icon } from './Icon';
import { PlainText } from './PlainText';
import { pictures } from './pictures/appPictures';
import { LuImage } from './pictures/LuImage';
import { shade, space, type } from './theme';
import { useIsLow } from './useIsLow';

interface EmptyStateProps {
  text: string;
  /** One line that says what belongs here, or how to add it. */
  why?: string;
  picture?: keyof typeof pictures;
  /** Replaces the picture, for example for errors. */
  icon?: IconName;
  action?: { text: string; onPress: () => unknown };
}

/** Shown instead of the content of an empty list or page, with the reason and the next step. */
export const EmptyState = ({ text, why, picture = 'nodata', icon, action }: EmptyStateProps) => {
  // The next step must be visible in landscape, too.
  const hasPicture = !useIsLow() && !icon;
  return (
    <View style={styles.state}>
      {icon && <Icon name={icon} size={56} color={shade.quiet} />}
      {hasPicture && <LuImage source={pictures[picture]} maxHeight={150} />}
      <View style={styles.texts}>
        <PlainText style={[styles.text, why !== undefined && styles.heading]}>{text}</PlainText>
        {why && <PlainText style={styles.text}>{why}</PlainText>}
      </View>
      {action && (
        <Button kind="secondary" text={action.text} onPress={action.onPress} style={styles.action} />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  state: { alignItems: 'center', gap: space.m, padding: space.xl },
  texts: { maxWidth: 360, gap: space.xs },
  text: { ...type.body, color: shade.quiet, textAlign: 'center' },
  heading: { fontWeight: '600', color: shade.ink },
  // Must be visible on grey screens, too.
  action: { backgroundColor: shade.tint },
});
