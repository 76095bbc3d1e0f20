import { Platform, StyleSheet, Switch, type SwitchProps, View } from 'react-native';
import { COLOR_IOS_BG } from '@/foundation/constants/colours';
import { shade } from './theme';
import { useInert } from './useInert';

/** Browsers would otherwise use their own colour for the knob. */
const knob = Platform.select({ web: { activeThumbColor: 'white' }, default: { thumbColor: 'white' } });

export const Toggle = (props: SwitchProps) => (
  <Switch trackColor={{ true: shade.accent, false: COLOR_IOS_BG }} {...knob} {...props} />
);

/** Shows the state of a row that is itself a switch. Only the row receives focus, taps and screen readers. */
export const ToggleMark = (props: Pick<SwitchProps, 'value' | 'disabled'>) => (
  <View ref={useInert(true)} aria-hidden style={styles.mark}>
    <Toggle {...props} />
  </View>
);

const styles = StyleSheet.create({ mark: { pointerEvents: 'none' } });
