import { createContext, useContext } from 'react';
import { View, type ViewProps } from 'react-native';

const RestContext = createContext(false);

/** Whether the control is inside a `Resting` view that can't be used now. */
export const useIsResting = (): boolean => useContext(RestContext);

export interface RestingProps extends ViewProps {
  isResting?: boolean;
  /** The opacity while resting. */
  faded?: number;
}

/** While `isResting`, its controls are dimmed and take no touches, keys or focus. */
export const Resting = ({ isResting = false, faded = 0.4, style, ...others }: RestingProps) => (
  <RestContext value={isResting}>
    <View
      {...others}
      aria-disabled={isResting}
      style={[style, isResting && { opacity: faded, pointerEvents: 'none' }]}
    />
  </RestContext>
);
