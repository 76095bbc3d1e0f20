import { Text, type TextProps } from 'react-native';
import { readPreference } from '@/storage/access/userPreferences';

/** Until the app starts anew. */
let isFixed: boolean | undefined;

/** Text that follows the text size of the phone, unless the user switched that off. */
export const ScalingText = (props: TextProps) => {
  isFixed ??= readPreference('fixedFont');
  return <Text {...props} allowFontScaling={!isFixed} />;
};
