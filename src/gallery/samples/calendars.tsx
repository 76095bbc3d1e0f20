/*
 * Shows the calendars and the date pickers. The pickers start closed: a button sets the flag in
 * `Stateful`, and their callbacks clear it again. The chosen time or range isn't kept, since those
 * callbacks ignore what they receive.
 */
import { View } from 'react-native';
import { Button } from '@/widgets/Button';
import { DateRangeCalendar } from '@/widgets/calendar/DateRangeCalendar';
import { DateTimePicker } from '@/widgets/calendar/DateTimePicker';
import { DayCalendar } from '@/widgets/calendar/DayCalendar';
import { VTFlatCalendar } from '@/widgets/calendar/VTFlatCalendar';
import { ListRow } from '@/widgets/ListRow';
import type { Samples } from '../Gallery';
import { Stateful } from '../Stateful';

const { Events, EventModel } = VTFlatCalendar;

/**
 * Gives every fifth day of the month some events: the 5th has 5 % 3 = 2 missed and the 15th has
 * none, while the 7th returns false, which renders nothing. The two counts must follow the spread,
 * or the model's own values could replace them.
 */
const visits = (day: Date) =>
  day.getDate() % 5 === 0 && <Events {...EventModel} attended={2} missed={day.getDate() % 3} />;

export const calendars: Samples = {
  VTFlatCalendar: () => (
    <VTFlatCalendar
      blockHeight={64}
      onDayEvent={visits}
      onRenderExpanded={(day) => [<ListRow key="visit" title={day.toDateString()} />]}
    />
  ),
  'VTFlatCalendar, a range': () => <VTFlatCalendar blockHeight={48} enableDateRange />,
  DayCalendar: () => (
    <Stateful start={new Date()}>
      {(day, change) => <DayCalendar label="Delivery" day={day} onDay={change} />}
    </Stateful>
  ),
  // The picker is mounted only while open, so each opening starts with fresh state.
  DateTimePicker: () => (
    <Stateful start={false}>
      {(isOpen, change) => (
        <View>
          <Button text="Choose a time" onPress={() => change(true)} />
          {isOpen && (
            <DateTimePicker title="Visit" onConfirm={() => change(false)} onCancel={() => change(false)} />
          )}
        </View>
      )}
    </Stateful>
  ),
  // Unlike DateTimePicker, this one stays mounted and is told by `showCalendar` when to appear.
  DateRangeCalendar: () => (
    <Stateful start={false}>
      {(isOpen, change) => (
        <View>
          <Button text="Choose the days" onPress={() => change(true)} />
          <DateRangeCalendar showCalendar={isOpen} onClose={() => change(false)} />
        </View>
      )}
    </Stateful>
  ),
};
