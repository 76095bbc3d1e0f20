/*
 * Shows the remark of a product line in one of three forms, or nothing, depending on the feature
 * flags and on whether the line has user-defined groups. The remark lives in the line's entry:
 * each form reads it from there and sends new text back through the same step. Only whether the
 * picker is open is kept here.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { PREF_ACTION_REMARK } from '@/foundation/constants/preferenceValues';
import { flags } from '@/foundation/state/flags';
import { PlainText } from '@/widgets/PlainText';
import { TextField } from '@/widgets/TextField';
import { Touch } from '@/widgets/Touch';
import { corner, shade, space, TOUCH, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { Mentions } from '../pickers/Mentions';
import { suggestionsIn } from '../pickers/mention';
import { PrefilledRemarks } from '../pickers/PrefilledRemarks';
import { changed } from './entryState';
import type { Fields } from './useFields';
import type { LineInHand } from './useLineEntry';

interface RemarkFieldProps {
  line: LineInHand;
  fields: Fields;
  /** With user-defined fields, only the prefilled remarks are offered. */
  hasGroups: boolean;
}

/** A remark with mentions, or one of the company's prefilled remarks. */
export const RemarkField = ({ line: { entry, change }, fields, hasGroups }: RemarkFieldProps) => {
  const texts = useTexts();
  const [isPicking, setIsPicking] = useState(false);
  const { salesperson_remark: remark } = entry;
  // Wraps the text in a step, so the entry is changed by the same mechanism as the line's other
  // inputs.
  const write = (text: string) => change(changed({ salesperson_remark: text }));
  const submit = () => fields.goOnFrom(PREF_ACTION_REMARK);

  // This check comes before the prefilled one, so a list of mentions wins if both flags are set.
  // With groups it is skipped, and prefilled remarks can still appear.
  if (!hasGroups && Array.isArray(flags.app_remark_options)) {
    return (
      <Mentions
        data={suggestionsIn(flags.app_remark_options)}
        text={remark}
        placeholder={texts.write_remark}
        onChange={write}
        onRef={fields.at(PREF_ACTION_REMARK)}
        onSubmitEditing={submit}
        style={[styles.frame, styles.text]}
      />
    );
  }
  // The box is pressed, not typed in. An empty remark shows the field's name in the quiet colour
  // instead.
  if (flags.app_remark_prefilled) {
    const close = () => setIsPicking(false);
    return (
      <>
        <Touch onPress={() => setIsPicking(true)} style={[styles.frame, styles.box]}>
          <PlainText style={[styles.text, !remark && styles.empty]}>{remark || texts.remark}</PlainText>
        </Touch>
        <PrefilledRemarks open={isPicking} preset={remark} onChange={write} onDismiss={close} />
      </>
    );
  }
  // Has to follow the prefilled check, or lines with groups would lose those remarks too.
  if (hasGroups) return null;
  return (
    <TextField
      ref={fields.at(PREF_ACTION_REMARK)}
      aria-label={texts.remark}
      placeholder={texts.remark}
      multiline
      returnKeyType="next"
      submitBehavior="submit"
      value={remark}
      onChangeText={write}
      onSubmitEditing={submit}
      style={styles.remark}
    />
  );
};

const styles = StyleSheet.create({
  frame: {
    minHeight: TOUCH,
    paddingHorizontal: space.m,
    paddingVertical: 12,
    borderWidth: 1,
    borderColor: shade.line,
    borderRadius: corner.m,
  },
  box: { justifyContent: 'center' },
  text: { ...type.body, color: shade.ink },
  empty: { color: shade.quiet },
  remark: { minHeight: 64 },
});
