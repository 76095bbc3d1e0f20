/*
 * Lets the user compose a date and time from a calendar and two grids of numbers. All three show
 * parts of the single value `picked` and change it through `set`, which replaces one part and
 * keeps the others. The button at the foot spells out the whole value and is the only way to hand
 * it over; closing the modal calls `onCancel` without it.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { showAs } from '@/foundation/helper/dateTexts';
import { ownTexts } from '@/foundation/texts/ownTexts';
import { Button } from '../Button';
import { PlainText } from '../PlainText';
import { ScreenModal } from '../ScreenModal';
import { Touch } from '../Touch';
import { corner, shade, space, TOUCH, type } from '../theme';
import { DayCalendar } from './DayCalendar';

interface DateTimePickerProps {
  title: string;
  /** The initial value; the next full hour by default. */
  date?: Date;
  onConfirm: (date: Date) => void;
  onCancel: () => void;
}

const say = ownTexts({
  en: { day: 'Day', hour: 'Hour', minute: 'Minute', set: 'SET @time' },
  zh: { day: '日期', hour: '时', minute: '分', set: '确定 @time' },
});

const HOURS = Array.from({ length: 24 }, (_, hour) => hour);
/**
 * Steps of five, from 0 to 55. An initial time of 10:32 therefore highlights no minute, but keeps
 * its 32 until one is tapped.
 */
const MINUTES = Array.from({ length: 12 }, (_, place) => place * 5);

/**
 * The `Date` constructor carries hour 24 over to the next day: 14:20 becomes 15:00, and 23:10
 * becomes midnight of the following day. Minutes and seconds are left out and so are zero.
 */
const nextHour = (): Date => {
  const now = new Date();
  return new Date(now.getFullYear(), now.getMonth(), now.getDate(), now.getHours() + 1);
};

interface NumbersProps {
  label: string;
  numbers: readonly number[];
  chosen: number;
  onChoose: (number: number) => void;
}

/**
 * Shows the numbers with two digits, so 5 reads "05". `chosen` may be missing from `numbers`; then
 * none is highlighted.
 */
const Numbers = ({ label, numbers, chosen, onChoose }: NumbersProps) => (
  <View role="group" aria-label={label}>
    <PlainText style={styles.label}>{label}</PlainText>
    <View style={styles.numbers}>
      {numbers.map((number) => (
        <Touch
          key={number}
          aria-selected={number === chosen}
          onPress={() => onChoose(number)}
          style={[styles.number, number === chosen && styles.chosen]}
        >
          <PlainText style={[styles.digits, number === chosen && styles.chosenDigits]}>
            {String(number).padStart(2, '0')}
          </PlainText>
        </Touch>
      ))}
    </View>
  </View>
);

/** Selects a date and time in the phone's time zone. */
export const DateTimePicker = ({ title, date, onConfirm, onCancel }: DateTimePickerProps) => {
  // The initial value is taken once; a later change of `date` has no effect while the picker is
  // mounted.
  const [picked, setPicked] = useState(() => date ?? nextHour());
  // Of `day` only the calendar date counts, never its time: with 5 May 14:30 picked, tapping 9 May
  // gives 9 May 14:30. The defaults replace only undefined parts, so hour 0 and minute 0 are kept
  // as real choices. Any change also sets the seconds to zero.
  const set = (change: { day?: Date; hour?: number; minute?: number }) => {
    const { day = picked, hour = picked.getHours(), minute = picked.getMinutes() } = change;
    setPicked(new Date(day.getFullYear(), day.getMonth(), day.getDate(), hour, minute));
  };
  return (
    <ScreenModal open title={title} onClose={onCancel}>
      <ScrollView contentContainerStyle={styles.content}>
        <DayCalendar label={say('day')} day={picked} onDay={(day) => set({ day })} />
        <Numbers
          label={say('hour')}
          numbers={HOURS}
          chosen={picked.getHours()}
          onChoose={(hour) => set({ hour })}
        />
        <Numbers
          label={say('minute')}
          numbers={MINUTES}
          chosen={picked.getMinutes()}
          onChoose={(minute) => set({ minute })}
        />
      </ScrollView>
      <View style={styles.foot}>
        <Button
          text={say('set', { time: showAs(picked, 'DD/MM/YYYY hh:mmA') })}
          onPress={() => onConfirm(picked)}
        />
      </View>
    </ScreenModal>
  );
};

/**
 * Six numbers fit in a row, as 6 * 16.66% stays just below 100%; that makes four rows of hours and
 * two of minutes.
 */
const styles = StyleSheet.create({
  content: { padding: space.s },
  label: { ...type.small, fontWeight: '600', color: shade.quiet, paddingTop: space.s, paddingLeft: space.s },
  numbers: { flexDirection: 'row', flexWrap: 'wrap' },
  number: {
    width: '16.66%',
    height: TOUCH - 4,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: corner.m,
  },
  chosen: { backgroundColor: shade.accent },
  digits: { ...type.body, color: shade.ink },
  chosenDigits: { color: 'white', fontWeight: '700' },
  foot: { padding: space.s, borderTopWidth: 1, borderTopColor: shade.line },
});
