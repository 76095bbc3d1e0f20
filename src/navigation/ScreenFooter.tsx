import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useContext, useState } from 'react';
import { FootContext } from '@/widgets/notice/footerHeights';
import { Resting, type RestingProps } from '@/widgets/Resting';

/** The bottom bar of a screen. Notices appear above it. */
export const ScreenFooter = (props: RestingProps) => {
  const foot = useContext(FootContext);
  const [height, setHeight] = useState(0);
  useFocusEffect(useCallback(() => foot.reserve(height), [foot, height]));
  return <Resting {...props} onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)} />;
};
