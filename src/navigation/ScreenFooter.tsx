import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useContext, useState } from 'react';
import { useWindowDimensions } from 'react-native';
import { FootContext } from '@/widgets/notice/footerHeights';
import { Resting, type RestingProps } from '@/widgets/Resting';

/** In landscape, the keyboard leaves only enough height for the field. */
const LEAST_HEIGHT = 240;

/** The bottom bar of a screen. Notices appear above it. */
export const ScreenFooter = (props: RestingProps) => {
  const foot = useContext(FootContext);
  const [height, setHeight] = useState(0);
  const isShown = useWindowDimensions().height >= LEAST_HEIGHT;
  const reserved = isShown ? height : 0;
  useFocusEffect(useCallback(() => foot.reserve(reserved), [foot, reserved]));
  if (!isShown) return null;
  return <Resting {...props} onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)} />;
};
