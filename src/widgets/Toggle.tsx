import { Platform, Switch, type SwitchProps } from 'react-native';
import { COLOR_IOS_BG } from '@/foundation/constants/colours';
import { shade } from './theme';

/** Browsers would draw the knob in a colour of their own. */
const knob = Platform.select({ web: { activeThumbColor: 'white' }, default: { thumbColor: 'white' } });

/** A switch in the app's colours. */
export const Toggle = (props: SwitchProps) => (
  <Switch trackColor={{ true: shade.accent, false: COLOR_IOS_BG }} {...knob} {...props} />
);
