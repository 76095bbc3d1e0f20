/*
 * A controlled text field for the note: the parent owns the text, and only the measured height is
 * kept here.
 */
import { useState } from 'react';
import { flags } from '@/foundation/state/flags';
import { TextField } from '@/widgets/TextField';
import { TOUCH } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';

/** The delivery note, in a field that grows with the text. */
export const NoteField = ({ note, onNote }: { note: string; onNote: (note: string) => void }) => {
  const texts = useTexts();
  // Starts at 0, so `TOUCH` sets the minimum height until the content is measured. Afterwards the
  // larger of the two applies: short notes stay at `TOUCH`, and longer ones push the field taller.
  const [height, setHeight] = useState(0);
  return (
    <TextField
      multiline
      aria-label={texts.delivery_note}
      placeholder={String(flags.app_delivery_note || texts.delivery_note)}
      value={note}
      onChangeText={onNote}
      onContentSizeChange={({ nativeEvent }) => setHeight(nativeEvent.contentSize.height)}
      style={{ minHeight: Math.max(height, TOUCH) }}
    />
  );
};
