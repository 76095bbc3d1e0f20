import { Text, type TextProps } from 'react-native';

/** Text that ignores the phone's font size setting. */
export const PlainText = (props: TextProps) => <Text {...props} allowFontScaling={false} />;
