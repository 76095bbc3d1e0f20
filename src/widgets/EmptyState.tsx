import { StyleSheet, View } from 'react-native';
import { Button } from './Button';
import { Icon } from './Icon';
import { PlainText } from './PlainText';
import { pictures } from './pictures/appPictures';
import { LuImage } from './pictures/LuImage';
import { shade, space, type } from './theme';

interface EmptyStateProps {
  text: string;
  picture?: keyof typeof pictures;
  /** Of a fault, in place of the picture. */
  icon?: string;
  /** What the user can do about it. */
  action?: { text: string; onPress: () => unknown };
}

/** What a list or page shows in place of its content: why there is none, and what to do. */
export const EmptyState = ({ text, picture = 'nodata', icon, action }: EmptyStateProps) => (
  <View style={styles.state}>
    {icon ? (
      <Icon name={icon} size={56} color={shade.quiet} />
    ) : (
      <LuImage source={pictures[picture]} maxHeight={150} />
    )}
    <PlainText style={styles.text}>{text}</PlainText>
    {action && <Button kind="secondary" text={action.text} onPress={action.onPress} />}
  </View>
);

const styles = StyleSheet.create({
  state: { alignItems: 'center', gap: space.m, padding: space.xl },
  text: { ...type.body, color: shade.quiet, textAlign: 'center' },
});
