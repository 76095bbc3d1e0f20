import { type ColorValue, View } from 'react-native';

interface LoadProgressBarProps {
  color: ColorValue;
  /** From 0 to 1. */
  percent: number;
  height: number;
}

/** A thin progress bar at the top edge of its parent. */
export const LoadProgressBar = ({ color, percent, height }: LoadProgressBarProps) => (
  <View
    style={{
      position: 'absolute',
      top: 0,
      left: 0,
      zIndex: 1,
      width: `${percent * 100}%`,
      height,
      backgroundColor: color,
    }}
  />
);
