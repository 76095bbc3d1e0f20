import { useLayoutEffect, useRef } from 'react';
import { Platform, StyleSheet, Switch, type SwitchProps, View } from 'react-native';
import { COLOR_IOS_BG } from '@/foundation/constants/colours';
import { shade } from './theme';

/** Browsers would draw the knob in a colour of their own. */
const knob = Platform.select({ web: { activeThumbColor: 'white' }, default: { thumbColor: 'white' } });

/** A switch in the app's colours. */
export const Toggle = (props: SwitchProps) => (
  <Switch trackColor={{ true: shade.accent, false: COLOR_IOS_BG }} {...knob} {...props} />
);

/** Shows how a row stands that is a switch itself: keys, taps and screen readers reach only the row. */
export const ToggleMark = (props: Pick<SwitchProps, 'value' | 'disabled'>) => {
  const mark = useRef<View>(null);
  useLayoutEffect(() => {
    if (Platform.OS === 'web') Object.assign(mark.current ?? {}, { inert: true });
  }, []);
  return (
    <View ref={mark} aria-hidden style={styles.mark}>
      <Toggle {...props} />
    </View>
  );
};

const styles = StyleSheet.create({ mark: { pointerEvents: 'none' } });
