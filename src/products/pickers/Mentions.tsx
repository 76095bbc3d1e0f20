/*
 * Shows a growing text field and, while mentionIn finds a mention in the text, a panel of
 * suggestions above it. The text belongs to the parent: typing and tapping a suggestion both send
 * the complete new text through onChange. The suggestions aren't filtered here, so the parent has
 * to narrow `data` itself. Tapping works while the keyboard is open, as the panel lets taps
 * through.
 */
import type { Ref } from 'react';
import {
  ScrollView,
  type StyleProp,
  StyleSheet,
  TextInput,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { COLOR_BORDER } from '@/foundation/constants/colours';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { noOutline, raised, shade } from '@/widgets/theme';
import { mentionIn, type Suggestion, withMention } from './mention';

interface MentionsProps {
  text: string;
  /** Suggestions after an "@". */
  data: readonly Suggestion[];
  placeholder?: string;
  /**
   * Replaces the default look of the field altogether instead of adding to it. The height limits
   * of 48 and 200 still apply unless this style overrides them.
   */
  style?: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  onChange: (remark: string) => void;
  onRef?: Ref<TextInput>;
  /**
   * The return key submits and leaves the field instead of starting a new line, although the field
   * is multiline.
   */
  onSubmitEditing?: () => void;
}

/**
 * The square shows up to three letters of the name, "WAR" for "warehouse". Names also serve as
 * keys and have to be unique.
 */
const SuggestionRow = ({ name, title, onPress }: Suggestion & { onPress: () => void }) => (
  <Touch onPress={onPress} style={styles.suggestion}>
    <View style={styles.square}>
      <PlainText style={styles.letters}>{name.slice(0, 3).toUpperCase()}</PlainText>
    </View>
    <View>
      <PlainText style={styles.title}>{title}</PlainText>
      <PlainText style={styles.name}>@{name}</PlainText>
    </View>
  </Touch>
);

/** A text field that suggests names after an "@". */
export const Mentions = ({
  text,
  data,
  placeholder,
  style = styles.field,
  containerStyle = styles.container,
  onChange,
  onRef,
  onSubmitEditing,
}: MentionsProps) => (
  <View style={containerStyle}>
    {mentionIn(text) !== undefined && data.length > 0 && (
      <ScrollView keyboardShouldPersistTaps="always" style={styles.panel}>
        {data.map(({ name, title }) => (
          <SuggestionRow
            key={name}
            name={name}
            title={title}
            onPress={() => onChange(withMention(text, name))}
          />
        ))}
      </ScrollView>
    )}
    <TextInput
      ref={onRef}
      aria-label={placeholder}
      allowFontScaling={false}
      multiline
      blurOnSubmit
      returnKeyType="done"
      placeholder={placeholder}
      placeholderTextColor={shade.quiet}
      value={text}
      onChangeText={onChange}
      onSubmitEditing={onSubmitEditing}
      style={[styles.growing, style]}
    />
  </View>
);

/**
 * Sets the row's height, the square's sides and, times ROWS_SHOWN, the panel's limit of 135. Both
 * constants must stay above the styles, which read them as the module loads.
 */
const ROW = 45;
const ROWS_SHOWN = 3;

const styles = StyleSheet.create({
  container: { flex: 1 },
  growing: { minHeight: 48, maxHeight: 200, ...noOutline },
  field: {
    padding: 12,
    borderWidth: 1,
    borderColor: COLOR_BORDER,
    borderRadius: 5,
    fontSize: 18,
    color: shade.ink,
  },
  // Opens upwards, as the keyboard is below.
  panel: {
    position: 'absolute',
    bottom: '100%',
    left: 0,
    right: 0,
    maxHeight: ROWS_SHOWN * ROW,
    backgroundColor: shade.paper,
    ...raised,
  },
  suggestion: { height: ROW, flexDirection: 'row', alignItems: 'center', gap: 8 },
  square: {
    width: ROW,
    height: ROW,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#54c19c',
  },
  letters: { color: 'white', fontSize: 14, fontWeight: 'bold' },
  title: { fontSize: 13, color: shade.ink },
  name: { fontSize: 12, color: shade.quiet },
});
