import { createContext, useContext } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';

const RestContext = createContext(false);

/** Whether the control is inside a `Resting` view that can't be used now. */
export const useIsResting = (): boolean => useContext(RestContext);

export interface RestingProps extends ViewProps {
  isResting?: boolean;
}

/** While `isResting`, its controls are dimmed and take no touches, keys or focus. */
export const Resting = ({ isResting = false, style, ...others }: RestingProps) => {
  const isInside = useIsResting();
  return (
    <RestContext value={isResting || isInside}>
      <View {...others} aria-disabled={isResting} style={[style, isResting && styles.resting]} />
    </RestContext>
  );
};

const styles = StyleSheet.create({ resting: { opacity: 0.4, pointerEvents: 'none' } });
