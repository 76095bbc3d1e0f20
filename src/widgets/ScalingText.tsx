import { Text, type TextProps } from 'react-native';
import { readPreference } from '@/storage/access/userPreferences';

/** Read once; a change applies after a restart. */
let isFixed: boolean | undefined;

/** Text that follows the phone's font size, unless the user has turned that off. */
export const ScalingText = (props: TextProps) => {
  isFixed ??= readPreference('fixedFont');
  return <Text {...props} allowFontScaling={!isFixed} />;
};
