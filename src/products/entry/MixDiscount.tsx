/*
 * Lets a discount be typed as three separate parts and reports them joined into one text.
 * `mixParts` splits the preset into the fields, and `mixText` joins them again for `onChange`. The
 * parts are also kept locally, since a text that is being typed may differ for a moment from what
 * the parent returns. A changed preset is merged in while rendering, and the focused place tells
 * which field may need sparing.
 */
import { useRef, useState } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import { isNumeric } from '@/foundation/helper/numbers';
import { device } from '@/platform/device';
import { FigureInput } from '@/widgets/input/FigureInput';
import { useIsResting } from '@/widgets/Resting';
import { corner, noOutline, shade, space, TOUCH } from '@/widgets/theme';
import { isMixPart, type MixParts, mixParts, mixText } from './mixDiscountText';

interface MixDiscountProps {
  /** Called with the whole text after each change. */
  onChange: (mixed: string) => void;
  preset?: string;
  /** Removes the outer margin, for use inside a row. */
  child?: boolean;
  /**
   * 0 stands for the default size of 20.
   */
  fontSize?: number;
}

const PLACES = [0, 1, 2] as const;

/**
 * Returns a new triple and leaves the given one untouched, as React state requires. With ["5",
 * "3", ""], place 1 and "2", the result is ["5", "2", ""].
 */
const withPart = (parts: MixParts, place: number, text: string): MixParts => {
  const [first, second, third] = parts.map((part, index) => (index === place ? text : part));
  return [first ?? '', second ?? '', third ?? ''];
};

/** Three fields for the parts of a mixed discount. */
export const MixDiscount = ({ onChange, preset = '', child = false, fontSize = 0 }: MixDiscountProps) => {
  const [parts, setParts] = useState(() => mixParts(preset));
  const [shown, setShown] = useState(preset);
  const [focused, setFocused] = useState<number>();
  const fields = useRef<(TextInput | null)[]>([]);
  const isResting = useIsResting();

  // Sets state during rendering, so React renders again before showing outdated parts. `shown`
  // must be updated too: otherwise the comparison would fail in each pass and the rendering would
  // never settle.
  if (preset !== shown) {
    setShown(preset);
    // If the focused field is empty and the preset has "0" there, both sides of the comparison are
    // "0" and the field stays empty. With "7" in the field and "0" in the preset, the preset wins.
    const given = mixParts(preset);
    // Keeps a field empty that the user has just cleared, instead of showing "0".
    const isBeingTyped = focused !== undefined && (parts[focused] || '0') === given[focused];
    setParts(isBeingTyped ? withPart(given, focused, parts[focused] ?? '') : given);
  }

  // Clears a zero so that typing 5 gives "5" and not "05". The parent isn't told, because the
  // value hasn't changed in meaning.
  const focus = (place: number) => {
    setFocused(place);
    if (isNumeric(parts[place]) && Number(parts[place]) === 0) setParts(withPart(parts, place, ''));
  };
  const type = (place: number, text: string) => {
    // A refused text changes no state, so the controlled field keeps its earlier text.
    if (!isMixPart(text)) return;
    const typed = withPart(parts, place, text);
    setParts(typed);
    // Reports `typed`, because `parts` still holds the old texts until the next render.
    onChange(mixText(typed));
  };

  return (
    <View style={[styles.row, !child && styles.apart]}>
      {PLACES.map((place) => (
        <FigureInput
          key={place}
          ref={(field) => {
            // Kept so that submitting can focus the next field. After the last place there is no
            // field, and the optional call does nothing.
            fields.current[place] = field;
          }}
          aria-label={`+% ${place + 1}`}
          placeholder="+%"
          placeholderTextColor={shade.quiet}
          keyboardType={device.os === 'ios' ? 'numbers-and-punctuation' : 'default'}
          editable={!isResting}
          maxLength={9}
          returnKeyType={place === 2 ? 'done' : 'next'}
          submitBehavior={place === 2 ? 'blurAndSubmit' : 'submit'}
          value={parts[place]}
          onFocus={() => focus(place)}
          onBlur={() => setFocused(undefined)}
          onChangeText={(text) => type(place, text)}
          onSubmitEditing={() => fields.current[place + 1]?.focus()}
          style={[styles.field, { fontSize: fontSize || 20 }]}
        />
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-between', marginTop: 5 },
  apart: { marginHorizontal: 5 },
  field: {
    width: '32.7%',
    height: TOUCH,
    paddingHorizontal: space.s,
    borderWidth: 1,
    borderColor: shade.line,
    borderRadius: corner.m,
    fontWeight: '700',
    color: shade.ink,
    ...noOutline,
  },
});
