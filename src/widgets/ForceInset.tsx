import type { ReactNode } from 'react';
import { View } from 'react-native';
import { windowInsets } from './windowInsets';

export const { iPhoneXExists, ifIphone12, ifIphoneX, getStatusBarHeight, getBottomSpace } = windowInsets([
  844, 926, 780, 932, 852,
]);

/** Fills its parent and keeps its children clear of the phone's notch and home indicator. */
export const AppWrapper = ({ children }: { children?: ReactNode }) => (
  <View style={{ flex: 1, paddingTop: getStatusBarHeight(), paddingBottom: getBottomSpace() }}>
    {children}
  </View>
);
