/*
 * Lays out one entry for each user-defined field, with buttons to clear and to search below. Text
 * fields are typed into and linked by the keyboard's next key, while date fields open a calendar.
 * The values live in the search object, which receives each change, and only the open calendar and
 * the references to the inputs are kept here.
 */
import { type Ref, type RefObject, useRef, useState } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import { getFormattedDate } from '@/foundation/helper/dateTexts';
import { Button } from '@/widgets/Button';
import { DateRangeCalendar } from '@/widgets/calendar/DateRangeCalendar';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { corner, noOutline, shade, space, TOUCH, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { CUSTOMER_BAR } from './CustomerAboveKeyboard';
import type { UdfField } from './udfSearch';
import type { UdfSearch } from './useUdfSearch';

interface EntryProps {
  field: UdfField;
  text: string;
  onChange: (text: string) => void;
}

/** A date selected on a calendar. Closing the calendar without a selection keeps the old date. */
const DayEntry = ({ field, text, onChange }: EntryProps) => {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <Touch aria-label={field.name} onPress={() => setIsOpen(true)} style={styles.entry}>
        <PlainText numberOfLines={1} style={[styles.text, text === '' && styles.empty]}>
          {text || field.name || '-'}
        </PlainText>
      </Touch>
      <DateRangeCalendar
        showCalendar={isOpen}
        onClose={({ start }) => {
          // Closing comes first because it applies with or without a selection. Only the start of
          // the range is used, since the field holds a single day, and it is stored as formatted
          // text.
          setIsOpen(false);
          if (start) onChange(getFormattedDate(start));
        }}
      />
    </>
  );
};

interface TextEntryProps extends EntryProps {
  ref: Ref<TextInput>;
  isLast: boolean;
  onNext: () => void;
}

/**
 * The keyboard stays open between fields: all but the last submit without losing focus, and only
 * the last one blurs.
 */
const TextEntry = ({ field, text, onChange, ref, isLast, onNext }: TextEntryProps) => (
  <TextInput
    ref={ref}
    allowFontScaling={false}
    autoCapitalize="none"
    autoCorrect={false}
    returnKeyType={isLast ? 'done' : 'next'}
    submitBehavior={isLast ? 'blurAndSubmit' : 'submit'}
    inputAccessoryViewID={CUSTOMER_BAR}
    placeholder={field.name || '-'}
    placeholderTextColor={shade.quiet}
    value={text}
    onChangeText={onChange}
    onSubmitEditing={onNext}
    style={[styles.entry, styles.text]}
  />
);

interface UdfFieldsProps {
  fields: readonly UdfField[];
  search: UdfSearch;
  hasRows: boolean;
  /** The field that is focused first. */
  ref: RefObject<TextInput | null>;
}

/** One field for each searchable user-defined field. */
export const UdfFields = ({ fields, search, hasRows, ref }: UdfFieldsProps) => {
  const texts = useTexts();
  const inputs = useRef(new Map<number, TextInput>());
  // Positions of the fields that are typed into, within all fields. For text, date, text this
  // gives 0 and 2, so the next key skips the calendar. It is empty if all fields are dates, and
  // then the ref stays unset.
  const typed = fields.flatMap(({ type }, index) => (type === 'date' ? [] : [index]));

  // Makes a new callback on each render, so React first calls the old one with null and then this
  // one with the input. The map ignores the null, while the caller's ref follows the first text
  // field and is null again after unmounting.
  const hold = (index: number) => (input: TextInput | null) => {
    if (input) inputs.current.set(index, input);
    if (index === typed[0]) ref.current = input;
  };
  const focusAfter = (index: number) => {
    // With positions 0 and 2, the next one after 0 is 2. After the last there is none, and the
    // focus isn't moved.
    const next = typed.find((other) => other > index);
    if (next !== undefined) inputs.current.get(next)?.focus();
  };
  const clear = () => {
    search.clear();
    ref.current?.focus();
  };

  // The message is shown only after a finished search without rows. Otherwise its element stays
  // with an empty text, which keeps the two buttons at the edges.
  return (
    <>
      <View style={styles.grid}>
        {fields.map((field, index) => {
          // A field without a value yet gets an empty text, so the input is controlled from the
          // start. The field's key identifies both its value and its cell, so it must be unique.
          const entry = {
            field,
            text: search.texts[field.field] ?? '',
            onChange: (text: string) => search.change(field, text),
          };
          return (
            <View key={field.field} style={styles.cell}>
              {field.type === 'date' ? (
                <DayEntry {...entry} />
              ) : (
                <TextEntry
                  {...entry}
                  ref={hold(index)}
                  isLast={index === typed.at(-1)}
                  onNext={() => focusAfter(index)}
                />
              )}
            </View>
          );
        })}
      </View>
      <View style={styles.foot}>
        <Button kind="danger" text={texts.clear} onPress={clear} />
        <PlainText style={styles.none}>{search.isDone && !hasRows ? texts.no_prod : ''}</PlainText>
        <Button text={texts.search_caps} onPress={search.start} />
      </View>
    </>
  );
};

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', padding: space.xs },
  cell: { width: '50%', padding: space.xs },
  entry: {
    height: TOUCH,
    justifyContent: 'center',
    paddingHorizontal: space.s,
    borderRadius: corner.m,
    backgroundColor: shade.ground,
    ...noOutline,
  },
  text: { fontSize: type.body.fontSize, color: shade.ink },
  empty: { color: shade.quiet },
  foot: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingHorizontal: space.s,
    paddingBottom: space.s,
  },
  none: { ...type.body, flex: 1, textAlign: 'center', color: shade.danger },
});
