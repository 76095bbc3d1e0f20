/*
 * Shows a period as text and opens the range calendar on a tap. The bar keeps only whether the
 * calendar is open; the period belongs to the parent and changes through `onChange`.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { shownDate } from '@/foundation/helper/dateTexts';
import { Icon } from '../Icon';
import { PlainText } from '../PlainText';
import { Touch } from '../Touch';
import { shade, space, TOUCH, type } from '../theme';
import { DateRangeCalendar } from './DateRangeCalendar';

export interface Period {
  readonly start: Date;
  readonly end: Date;
}

interface RangeBarProps {
  period: Period;
  onChange: (period: Period) => void;
}

/** Shows a date range; a tap lets the user change it. */
export const RangeBar = ({ period, onChange }: RangeBarProps) => {
  const [isOpen, setIsOpen] = useState(false);
  const [start, end] = [period.start, period.end].map((day) => shownDate(day, true));
  // The calendar reads `preset` only when it mounts, so the key is made of both dates: a new
  // period mounts a fresh calendar that starts with it.
  return (
    <>
      <Touch onPress={() => setIsOpen(true)} style={styles.bar}>
        <Icon name="event" size={22} color={shade.accent} />
        <PlainText style={styles.text}>{`${start} - ${end}`}</PlainText>
      </Touch>
      <DateRangeCalendar
        key={`${start} ${end}`}
        preset={period}
        showCalendar={isOpen}
        onClose={(chosen) => {
          // Closes in any case. After a reset both dates are empty strings, and the period stays
          // as it was.
          setIsOpen(false);
          if (chosen.start && chosen.end) onChange({ start: chosen.start, end: chosen.end });
        }}
      />
    </>
  );
};

const styles = StyleSheet.create({
  bar: {
    minHeight: TOUCH,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.s,
  },
  text: { ...type.body, fontWeight: '600', color: shade.ink },
});
