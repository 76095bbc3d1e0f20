/*
 * Collects types and a remark for a new capture, next to a picture or PDF icon of it, and passes
 * them to onSave. The result of onSave comes back into the sheet: a message is shown as an alert,
 * while undefined shows none. The sheet doesn't close itself after saving, so the parent has to
 * unmount it.
 */
import { useState } from 'react';
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { flags, isOn } from '@/foundation/state/flags';
import { shownContent } from '@/storage/readers/uploads';
import { BottomSheet } from '@/widgets/BottomSheet';
import { Button } from '@/widgets/Button';
import { CheckButton } from '@/widgets/CheckButton';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { TextField } from '@/widgets/TextField';
import { corner, shade, space, TOUCH, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import type { Capture } from './captures';

interface PhotoTypeModalProps {
  capture: Capture;
  /**
   * Names have to be unique, as they serve both as keys and as the values in `chosen`.
   */
  types: readonly string[];
  /** Returns an error message if saving fails. `last` is the type that was tapped last. */
  onSave: (chosen: readonly string[], last: string, remark: string) => Promise<string | undefined>;
  onCancel: () => void;
}

/** Asks for the types of a photo or PDF before it is stored. */
export const PhotoTypeModal = ({ capture, types, onSave, onCancel }: PhotoTypeModalProps) => {
  const texts = useTexts();
  // Kept in the order of tapping, which is also the order that onSave receives.
  const [chosen, setChosen] = useState<readonly string[]>([]);
  // Also set by a tap that unticks a type, so it may name one that isn't in `chosen`; empty until
  // the first tap.
  const [last, setLast] = useState('');
  const [remark, setRemark] = useState('');
  const [error, setError] = useState<string>();

  const tick = (name: string) => {
    // With attachment_multi_type on, this is the selection without the tapped name. With it off,
    // it is empty, so a new choice replaces the old one.
    const others = isOn(flags.attachment_multi_type) ? chosen.filter((other) => other !== name) : [];
    // With several types allowed, tapping Shop while Shop and Shelf are ticked leaves Shelf. With
    // one allowed, tapping Shelf while Shop is ticked gives Shelf alone, and tapping Shelf again
    // leaves nothing ticked.
    setChosen(chosen.includes(name) ? others : [...others, name]);
    setLast(name);
    setError(undefined);
  };
  // Runs from the save button and from the keyboard's done key. Neither requires a ticked type, so
  // onSave has to handle an empty list and an empty `last`.
  const save = async () => setError(await onSave(chosen, last, remark));

  // keyboardShouldPersistTaps lets a tap reach a type while the keyboard is open for the remark;
  // by default the first tap would just close the keyboard.
  return (
    <BottomSheet open staysOpen title={texts.sel_category} onClose={onCancel}>
      <View style={styles.content}>
        <View style={styles.choice}>
          <ScrollView keyboardShouldPersistTaps="handled" style={styles.types}>
            {types.map((name) => (
              <CheckButton
                key={name}
                text={name.toUpperCase()}
                active={chosen.includes(name)}
                click={() => tick(name)}
                style={styles.type}
              />
            ))}
          </ScrollView>
          {capture.isPdf ? (
            <Icon family="font-awesome" name="file-pdf-o" size={50} color={shade.danger} />
          ) : (
            <Image source={{ uri: shownContent(capture.content) }} style={styles.picture} />
          )}
        </View>
        {error && (
          <PlainText role="alert" style={styles.error}>
            {error}
          </PlainText>
        )}
        <TextField
          placeholder={texts.remark}
          aria-label={texts.remark}
          value={remark}
          onChangeText={setRemark}
          returnKeyType="done"
          onSubmitEditing={save}
        />
        <View style={styles.buttons}>
          <Button kind="secondary" text={texts.cancel_caps} onPress={onCancel} style={styles.button} />
          <Button text={texts.save.toUpperCase()} onPress={save} style={styles.button} />
        </View>
      </View>
    </BottomSheet>
  );
};

/**
 * content and choice may shrink, so that the scrolling types give way when the sheet is short of
 * height.
 */
const styles = StyleSheet.create({
  content: { flexShrink: 1, gap: space.m, padding: space.m },
  choice: { flexShrink: 1, flexDirection: 'row', gap: space.m },
  types: { flex: 1, maxHeight: 300 },
  type: { minHeight: TOUCH },
  picture: { width: 96, height: 96, borderRadius: corner.m },
  error: { ...type.body, color: shade.danger },
  buttons: { flexDirection: 'row', gap: space.m },
  button: { flex: 1 },
});
