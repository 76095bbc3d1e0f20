import { Text, type TextProps } from 'react-native';

/** Text that keeps its size whatever text size the phone is set to. */
export const PlainText = (props: TextProps) => <Text {...props} allowFontScaling={false} />;
