import { Text, type TextProps } from 'react-native';
import { KEY_FONT_FIX } from '@/foundation/constants/keys';
import { YES } from '@/foundation/constants/values';
import { deviceStore } from '@/platform/deviceStore';

/** Until the app starts anew. */
let isFixed: boolean | undefined;

/** Text that follows the text size of the phone, unless the user switched that off. */
export const ScalingText = (props: TextProps) => {
  isFixed ??= deviceStore.get(KEY_FONT_FIX) === YES;
  return <Text {...props} allowFontScaling={!isFixed} />;
};
