import { NavigationContext } from '@react-navigation/native';
import { type ReactNode, useContext, useLayoutEffect } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { ErrorBoundary } from '@/widgets/ErrorBoundary';

interface Header {
  /** In place of the route's own. */
  title?: string;
  /** In place of the back or menu button. */
  left?: ReactNode;
  /** Side by side when there are several. */
  right?: ReactNode;
}

/** What can't be drawn of it is left out. */
const guarded = (content: ReactNode) => (
  <ErrorBoundary what="a header" data={content} fallback={() => null}>
    {content}
  </ErrorBoundary>
);

/** The screen's header, drawn anew whenever the screen is. */
export const useHeader = ({ title, left, right }: Header): void => {
  const navigation = useContext(NavigationContext);
  useLayoutEffect(() => {
    navigation?.setOptions({
      ...(title !== undefined && { title }),
      ...(left !== undefined && { headerLeft: () => guarded(left) }),
      headerRight: () => <View style={styles.right}>{guarded(right)}</View>,
    });
  });
};

const styles = StyleSheet.create({
  // Phones keep a margin by themselves.
  right: { flexDirection: 'row', alignItems: 'center', marginRight: Platform.OS === 'web' ? 8 : 0 },
});
