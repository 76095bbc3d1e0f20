import type { ReactNode } from 'react';
import { View } from 'react-native';
import { windowInsets } from '../windowInsets';

/** The insets of `ForceInset` with fewer of the newer models. */
export const { iPhoneXExists, ifIphone12, ifIphoneX, getStatusBarHeight, getBottomSpace } = windowInsets([
  844, 926, 780,
]);

export const AppWrapper = ({ children }: { children?: ReactNode }) => (
  <View style={{ flex: 1, paddingTop: getStatusBarHeight(), paddingBottom: getBottomSpace() }}>
    {children}
  </View>
);
