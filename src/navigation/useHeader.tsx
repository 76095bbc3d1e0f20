import { NavigationContext } from '@react-navigation/native';
import { type ReactNode, useContext, useLayoutEffect } from 'react';
import { Platform, StyleSheet, useWindowDimensions, View } from 'react-native';
import { ErrorBoundary } from '@/widgets/ErrorBoundary';
import { NARROW } from '@/widgets/theme';

/** In the middle of a narrow screen a title would lie under the buttons. */
export const titleAlign = (width: number, isLeft = false): 'left' | 'center' =>
  isLeft || width < NARROW ? 'left' : 'center';

interface Header {
  /** In place of the route's own. */
  title?: string;
  /** Leaves room for many buttons; iPhones keep it in the middle and shorten it. */
  isTitleLeft?: boolean;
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
export const useHeader = ({ title, isTitleLeft = false, left, right }: Header): void => {
  const navigation = useContext(NavigationContext);
  const { width } = useWindowDimensions();
  useLayoutEffect(() => {
    navigation?.setOptions({
      ...(title !== undefined && { title }),
      headerTitleAlign: titleAlign(width, isTitleLeft),
      ...(left !== undefined && { headerLeft: () => guarded(left) }),
      headerRight: () => <View style={styles.right}>{guarded(right)}</View>,
    });
  });
};

const styles = StyleSheet.create({
  // Phones keep a margin by themselves.
  right: { flexDirection: 'row', alignItems: 'center', marginRight: Platform.OS === 'web' ? 8 : 0 },
});
