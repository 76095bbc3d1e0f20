import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { BottomSheet } from '@/widgets/BottomSheet';
import { Button } from '@/widgets/Button';
import { DayCalendar } from '@/widgets/calendar/DayCalendar';
import { space } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';

interface ChequeCalendarModalProps {
  /** What the date is for. */
  title: string;
  /** The initially selected day. */
  date: Date;
  /** The earliest selectable day; defaults to today. */
  minDate?: Date;
  /** Called with the chosen day, or without one if nothing changed. */
  onClose: (day?: Date) => void;
}

/** A sheet to pick a day. Render it only while it is open. */
export const ChequeCalendarModal = ({ title, date, minDate, onClose }: ChequeCalendarModalProps) => {
  const texts = useTexts();
  const [day, setDay] = useState<Date | undefined>(date);
  return (
    <BottomSheet open title={title} onClose={() => onClose()}>
      <DayCalendar label={title} day={day} earliest={minDate} onDay={setDay} />
      <View style={styles.buttons}>
        <Button
          kind="danger"
          text={texts.reset_title_caps}
          onPress={() => setDay(undefined)}
          style={styles.button}
        />
        <Button text={texts.apply} onPress={() => onClose(day ?? new Date())} style={styles.button} />
      </View>
    </BottomSheet>
  );
};

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', gap: space.s, padding: space.m },
  button: { flex: 1 },
});
