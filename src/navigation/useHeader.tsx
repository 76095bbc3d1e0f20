import { NavigationContext } from '@react-navigation/native';
import { type ReactNode, useContext, useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { ErrorBoundary } from '@/widgets/ErrorBoundary';

interface Header {
  /** Replaces the route's title. */
  title?: string;
  /** Replaces the back or menu button. */
  left?: ReactNode;
  /** Shown side by side. */
  right?: ReactNode;
}

/** An error while rendering must not break the header. */
const guarded = (content: ReactNode) => (
  <ErrorBoundary what="a header" data={content} fallback={() => null}>
    {content}
  </ErrorBoundary>
);

/** Sets the screen's header on each render. */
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
  right: { flexDirection: 'row', alignItems: 'center' },
});
