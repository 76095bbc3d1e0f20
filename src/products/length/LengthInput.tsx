/*
 * Checks a length at every change and tells the parent which of three cases it is: blank, not a
 * length, or valid for the current quantity. Typing passes through withPlainMarks and erased, the
 * mark buttons through withMark, and both end in `change`. The component keeps only the typed
 * text, while the confirmed length belongs to the parent and comes in as `preset`.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { COLOR_BORDER, COLOR_GREEN, COLOR_RED } from '@/foundation/constants/colours';
import { fixed } from '@/foundation/helper/numbers';
import { inPieces, pieceInFeet, type UnitLength } from '@/foundation/length/unitLength';
import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';
import { controlName } from '@/widgets/controlNames';
import { FigureInput } from '@/widgets/input/FigureInput';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { corner, noOutline, shade, space } from '@/widgets/theme';
import { quantityOf } from '../pricing/calculators';
import { erased, VALID_EXPRESSIONS, withMark, withPlainMarks } from './lengthMarks';

interface LengthInputProps {
  preset: UnitLength;
  /** The typed text. */
  quantity: string;
  /** Called only for valid lengths. */
  onConfirm: (length: UnitLength) => void;
  onClear: () => void;
  /** Called for a text that isn't a length. */
  onWrong: () => void;
}

/** The length of goods that are cut to size, in feet and inches or metric units. */
export const LengthInput = ({ preset, quantity, onConfirm, onClear, onWrong }: LengthInputProps) => {
  const [typed, setTyped] = useState('');
  const isFixed = Boolean(preset.ignore);
  // A preset with `ignore` set wins over typed text and locks both the field and the buttons.
  // Otherwise blank input falls back to the preset, so after onClear the old length shows again
  // unless the parent has dropped it.
  const text = isFixed || typed.trim() === '' ? (preset.formatted ?? typed) : typed;
  const pieces = quantityOf({ quantityVal: quantity });
  const change = (next: string) => {
    setTyped(next);
    const length = inPieces({ formatted: next.trim() }, pieces);
    // Blank text is sorted out first, so it counts as cleared whatever the conversion makes of it.
    if (next.trim() === '') onClear();
    else if (length.converted === undefined) onWrong();
    else onConfirm(length);
  };

  // A fixed preset is converted with all its fields, an editable length from the shown text alone.
  // This runs at each render, so the total follows a changed quantity.
  const piece = isFixed ? preset : { formatted: text };
  const { converted } = inPieces(piece, pieces);
  const isWrong = text !== '' && converted === undefined;
  const colour = isWrong ? COLOR_RED : COLOR_GREEN;
  const button = (label: string, next: string) => (
    <Touch
      key={label}
      disabled={isFixed}
      onPress={() => change(next)}
      hitSlop={BUTTON_AREA}
      style={[styles.button, { backgroundColor: colour }]}
    >
      <PlainText style={styles.mark}>{label}</PlainText>
    </Touch>
  );
  return (
    <View style={[styles.box, isWrong && styles.wrong]}>
      <View style={styles.buttons}>
        {button('SP', `${text}  `)}
        {VALID_EXPRESSIONS.map((mark) => button(mark, withMark(text, mark)))}
      </View>
      <PlainText style={styles.result}>
        {converted === undefined
          ? '-'
          : `${fixed(pieceInFeet(piece), 2)} x ${pieces} = ${fixed(Number(converted), 2)}`}
      </PlainText>
      <FigureInput
        aria-label={controlName('length')}
        format={String}
        selectTextOnFocus
        editable={!isFixed}
        placeholder={inCurrentLanguage(own).example}
        placeholderTextColor="grey"
        value={text}
        onChangeText={(next) => change(erased(text, withPlainMarks(next)))}
        style={[styles.field, text === '' && styles.hint]}
      />
    </View>
  );
};

const own = {
  en: { example: '6740mm or 15\'8" or 73 3/4"' },
  zh: { example: '6740mm 或 15\'8" 或 73 3/4"' },
} as const;

/**
 * The 4 at each side is half the gap of 8 between buttons, so neighbouring touch areas meet
 * without overlapping. Upwards and downwards, a button 40 high reacts over 56.
 */
const BUTTON_AREA = { top: 8, bottom: 8, left: 4, right: 4 };

const styles = StyleSheet.create({
  box: { padding: space.s, borderWidth: 1, borderColor: COLOR_BORDER, borderRadius: corner.m },
  wrong: { borderColor: COLOR_RED },
  buttons: { flexDirection: 'row', gap: 8 },
  button: { flex: 1, height: 40, alignItems: 'center', justifyContent: 'center', borderRadius: 10 },
  mark: { color: 'white', fontSize: 16, fontWeight: 'bold' },
  result: { fontSize: 13, textAlign: 'right', color: shade.quiet },
  field: { height: 48, textAlign: 'right', fontSize: 27, fontWeight: 'bold', color: shade.ink, ...noOutline },
  hint: { fontSize: 18 },
});
