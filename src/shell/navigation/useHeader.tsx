import { NavigationContext } from '@react-navigation/native';
import { type ReactNode, useContext, useLayoutEffect } from 'react';
import { Platform, StyleSheet, View } from 'react-native';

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

/** The screen's header, drawn anew whenever the screen is. */
export const useHeader = ({ title, isTitleLeft = false, left, right }: Header): void => {
  const navigation = useContext(NavigationContext);
  useLayoutEffect(() => {
    navigation?.setOptions({
      ...(title !== undefined && { title }),
      headerTitleAlign: isTitleLeft ? 'left' : 'center',
      ...(left !== undefined && { headerLeft: () => left }),
      headerRight: () => <View style={styles.right}>{right}</View>,
    });
  });
};

const styles = StyleSheet.create({
  // Phones keep a margin by themselves.
  right: { flexDirection: 'row', alignItems: 'center', marginRight: Platform.OS === 'web' ? 8 : 0 },
});
