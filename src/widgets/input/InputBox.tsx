/*
 * Shows a sheet with a growing text field, a close button and two ways to accept the text. Title,
 * visibility, text and height are copied into one state object on mounting, and the sheet works on
 * that copy alone. Typing and a tap on the suggestion change it through `write`. Closing and
 * accepting both go through `hideAnd`, which hides the sheet first and then calls the parent, so
 * the parent needn't change `show`.
 */
import { useState } from 'react';
import { Modal, Platform, ScrollView, StyleSheet, TextInput, View } from 'react-native';
import type { Texts } from '@/foundation/texts/UiTexts';
import { Chip } from '../Chip';
import { controlName } from '../controlNames';
import { Icon } from '../Icon';
import { PlainText } from '../PlainText';
import { Touch } from '../Touch';
import { noOutline, shade, space, TOUCH, type } from '../theme';
import { useInsets } from '../useInsets';
import { useTexts } from '../useTexts';
import { KeyboardAccessory } from './KeyboardAccessory';
import { useLateFocus } from './useLateFocus';

/**
 * What `save` receives: the component's own state plus the texts of the current language.
 */
interface InputBoxState {
  language: Texts;
  title: string;
  /**
   * False by the time `save` gets it, since the sheet is hidden first.
   */
  show: boolean;
  /**
   * Height of the field for its present content, never below `ONE_LINE`.
   */
  autoGrowHeight: number;
  value: string;
}

interface InputBoxProps {
  /**
   * Names the sheet and its field for screen readers too.
   */
  title?: string;
  show?: boolean;
  /** The initial text. */
  value?: string;
  /** A suggested text; a tap on it replaces the current text. */
  suggestion?: string;
  /**
   * Called after the sheet is hidden by the close button. It gets no text, so what was typed is
   * dropped.
   */
  onClose?: () => void;
  /** `value` contains the typed text. */
  save: (state: InputBoxState) => void;
}

/**
 * Starting and least height of the field: content 22 high still gives 40, content 110 high gives
 * 110.
 */
const ONE_LINE = 40;

/** A sheet to edit a longer text. Later changes of its props are ignored: mount it again for each text. */
export const InputBox = ({
  title = '',
  show = false,
  value = '',
  suggestion,
  onClose,
  save,
}: InputBoxProps) => {
  const language = useTexts();
  const { top } = useInsets();
  // On iOS a sheet starts below the status bar.
  const paddingTop = Platform.OS === 'ios' ? 10 : top;
  // The height starts at one line even for a long text; the first `onContentSizeChange` corrects
  // it.
  const [state, setState] = useState({ title, show, value, autoGrowHeight: ONE_LINE });
  // Browsers would otherwise put the cursor before the text.
  const [cursor, setCursor] = useState<{ start: number; end: number } | undefined>({
    start: value.length,
    end: value.length,
  });
  // The delay counts from the mounting of this component, and nothing happens if the field isn't
  // there when it ends.
  const field = useLateFocus();

  // Updates from the previous state, because a new text and a new height can arrive before the
  // next render and neither may undo the other.
  const write = (typed: string) => setState((before) => ({ ...before, value: typed }));
  // Builds a press handler. `state` keeps its old value until the next render, so the hidden copy
  // is made here and given to both `setState` and `report`.
  const hideAnd = (report: (hidden: InputBoxState) => void) => () => {
    const hidden = { ...state, show: false };
    setState(hidden);
    report({ ...hidden, language });
  };
  // The wrapper keeps the state from `onClose`, which may also be missing. The back button doesn't
  // come here: the `onRequestClose` of the sheet is empty.
  const close = hideAnd(() => onClose?.());
  // Shared by the check icon and the button above the keyboard. An empty text is saved like any
  // other.
  const accept = hideAnd(save);

  return (
    <Modal
      visible={state.show}
      aria-label={state.title}
      animationType="slide"
      presentationStyle="formSheet"
      onRequestClose={() => {}}
    >
      <View style={[styles.header, { paddingTop }]}>
        <Touch aria-label={controlName('close')} onPress={close} hitSlop={CLOSE_AREA} style={styles.icon}>
          <Icon name="close" size={24} color={shade.ink} />
        </Touch>
        <PlainText numberOfLines={1} style={styles.title}>
          {state.title}
        </PlainText>
        <Touch aria-label={controlName('accept')} onPress={accept} hitSlop={CHECK_AREA} style={styles.icon}>
          <Icon name="check" size={24} color={shade.accent} />
        </Touch>
      </View>
      <ScrollView keyboardShouldPersistTaps="handled" style={styles.body}>
        <TextInput
          ref={field}
          autoFocus={Platform.OS === 'ios'}
          multiline
          numberOfLines={5}
          allowFontScaling={false}
          blurOnSubmit={false}
          aria-label={state.title}
          value={state.value}
          selection={cursor}
          onSelectionChange={() => setCursor(undefined)}
          onChangeText={write}
          onContentSizeChange={({ nativeEvent }) =>
            setState((before) => ({
              ...before,
              autoGrowHeight: Math.max(nativeEvent.contentSize.height, ONE_LINE),
            }))
          }
          style={[styles.field, { height: state.autoGrowHeight }]}
        />
      </ScrollView>
      <KeyboardAccessory>
        <View style={styles.bar}>
          <View style={styles.suggestion}>
            {suggestion && (
              <Chip text={suggestion} backgroundColor="white" onPress={() => write(suggestion)} />
            )}
          </View>
          <Touch onPress={accept} style={styles.done}>
            <PlainText style={styles.doneText}>{language.done}</PlainText>
          </Touch>
        </View>
      </KeyboardAccessory>
    </Modal>
  );
};

/**
 * Read only during rendering, when the whole module has run, so it may stand below the component.
 */
const CLOSE_AREA = { top: 40, bottom: 40, left: 40, right: 40 };
/**
 * Reaches less far to the left, where the title is.
 */
const CHECK_AREA = { ...CLOSE_AREA, left: 10 };

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: space.xs,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: shade.line,
    zIndex: 1,
  },
  icon: { width: TOUCH, height: 56, alignItems: 'center', justifyContent: 'center' },
  title: { ...type.title, flex: 1, color: shade.ink },
  body: { flex: 1, padding: space.m },
  field: {
    fontSize: type.body.fontSize,
    lineHeight: 22,
    textAlignVertical: 'top',
    borderBottomWidth: 1,
    borderBottomColor: shade.line,
    ...noOutline,
  },
  bar: { flexDirection: 'row', alignItems: 'center', paddingLeft: space.m },
  suggestion: { flex: 1, alignItems: 'flex-start' },
  done: { height: TOUCH, paddingHorizontal: space.m, justifyContent: 'center' },
  doneText: { ...type.body, color: shade.accent, fontWeight: '600' },
});
