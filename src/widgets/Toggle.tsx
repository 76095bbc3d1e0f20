import { Platform, Switch, type SwitchProps } from 'react-native';
import { COLOR_GREEN, COLOR_IOS_BG } from '@/foundation/constants/colours';

/** A switch in the app's colours. */
export const Toggle = (props: SwitchProps) => (
  <Switch
    trackColor={{ true: COLOR_GREEN, false: COLOR_IOS_BG }}
    thumbColor={Platform.OS === 'android' ? COLOR_GREEN : undefined}
    {...props}
  />
);
