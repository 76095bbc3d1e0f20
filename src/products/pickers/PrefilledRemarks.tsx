/*
 * Edits a remark in a modal, by typing or by tapping one of the prepared remarks from the flags.
 * Every change is reported at once, so closing the modal, by the button or otherwise, keeps what
 * was entered. Without prepared remarks in the flags, only the field and the button appear.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { flags } from '@/foundation/state/flags';
import { Button } from '@/widgets/Button';
import { ScreenModal } from '@/widgets/ScreenModal';
import { TextField } from '@/widgets/TextField';
import { Touch } from '@/widgets/Touch';
import { corner, shade, space, TOUCH } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { HighlightedText } from '../search/HighlightedText';

interface PrefilledRemarksProps {
  open: boolean;
  preset: string;
  /** Called with the remark in upper case, as documents store it. */
  onChange: (remark: string) => void;
  onDismiss: () => void;
}

const Remarks = ({ preset, onChange, onDismiss }: Omit<PrefilledRemarksProps, 'open'>) => {
  const texts = useTexts();
  // The preset is read only when Remarks mounts; a later preset doesn't replace the text.
  const [text, setText] = useState(preset);
  // The field keeps the case as typed: "call first" stays so here, while the parent gets "CALL
  // FIRST". A tapped remark replaces the whole text.
  const change = (remark: string) => {
    setText(remark);
    onChange(remark.toUpperCase());
  };
  // Used only to highlight matches: "call bef" gives "call" and "bef", and the prepared remarks
  // all stay listed.
  const words = text.split(' ');
  return (
    <>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
        <TextField
          aria-label={texts.remark}
          placeholder={texts.remark}
          multiline
          numberOfLines={4}
          selectTextOnFocus
          value={text}
          onChangeText={change}
          style={styles.box}
        />
        {Object.values(Object(flags.app_remark_prefilled))
          .map(String)
          .map((remark) => (
            <Touch key={remark} onPress={() => change(remark)} style={styles.remark}>
              <HighlightedText text={remark.toUpperCase()} words={words} style={styles.text} />
            </Touch>
          ))}
      </ScrollView>
      <Button text={texts.done} onPress={onDismiss} style={styles.done} />
    </>
  );
};

/** Lets the user type a remark or select a prepared one. */
export const PrefilledRemarks = ({ open, onDismiss, ...others }: PrefilledRemarksProps) => {
  const texts = useTexts();
  return (
    <ScreenModal open={open} onClose={onDismiss} title={texts.remark}>
      <Remarks {...others} onDismiss={onDismiss} />
    </ScreenModal>
  );
};

const styles = StyleSheet.create({
  page: { gap: space.s, padding: space.m },
  box: { fontSize: 17 },
  remark: {
    minHeight: TOUCH,
    justifyContent: 'center',
    paddingHorizontal: space.m,
    paddingVertical: space.s,
    borderWidth: 1,
    borderColor: shade.line,
    borderRadius: corner.m,
  },
  text: { fontSize: 16, color: shade.ink },
  done: { margin: space.m },
});
