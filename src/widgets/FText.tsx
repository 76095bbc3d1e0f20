import type { TextProps } from 'react-native';
import { PlainText } from './PlainText';
import { shade } from './theme';

/** The standard text of screens; users can select and copy it. */
export const FText = (props: TextProps) => <PlainText selectable selectionColor={shade.accent} {...props} />;
