import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useContext, useState } from 'react';
import { View, type ViewProps } from 'react-native';
import { FootContext } from '@/widgets/notice/footerHeights';

/** The bottom bar of a screen. Notices appear above it. */
export const ScreenFooter = (props: ViewProps) => {
  const foot = useContext(FootContext);
  const [height, setHeight] = useState(0);
  useFocusEffect(useCallback(() => foot.reserve(height), [foot, height]));
  return <View {...props} onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)} />;
};
