import type { TextProps } from 'react-native';
import { COLOR_BLUE } from '@/foundation/constants/colours';
import { PlainText } from './PlainText';

/** The text that screens are written with: the user can select and copy it. */
export const FText = (props: TextProps) => <PlainText selectable selectionColor={COLOR_BLUE} {...props} />;
