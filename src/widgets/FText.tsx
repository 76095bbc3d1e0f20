import type { TextProps } from 'react-native';
import { PlainText } from './PlainText';
import { shade } from './theme';

/** The text that screens are written with: the user can select and copy it. */
export const FText = (props: TextProps) => <PlainText selectable selectionColor={shade.accent} {...props} />;
