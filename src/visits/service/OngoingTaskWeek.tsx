import { useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { COLOR_CL_BC } from '@/foundation/constants/colours';
import { writeDate } from '@/foundation/helper/datePatterns';
import { showAs } from '@/foundation/helper/dateTexts';
import { monthName, weekdayWords } from '@/widgets/calendar/calendarWords';
import { addDays, isToday } from '@/widgets/calendar/days';
import { IconButton } from '@/widgets/IconButton';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { shade, TOUCH, type } from '@/widgets/theme';
import type { JobView } from './jobs';
import { spanIn, weekOf } from './week';

interface OngoingTaskWeekProps {
  data: readonly JobView[];
  onPress: (job: JobView) => void;
}

const SHADES = ['#ffd6d6', '#ffe0d9', '#ffcfd2', '#fde2e4', '#ffd9cf', '#fbd3dc'];
const DONE_SHADE = '#e3e6ea';
const NO_TASKS: readonly undefined[] = [undefined, undefined, undefined];

interface TaskRowProps {
  week: readonly Date[];
  job: JobView | undefined;
  colour: string | undefined;
  onPress: (job: JobView) => void;
}

const TaskRow = ({ week, job, colour, onPress }: TaskRowProps) => {
  const span = job && spanIn(week, job);
  const isDone = Boolean(job?.sched_status);
  const fill = isDone ? DONE_SHADE : colour;
  const line = isDone && styles.done;
  return (
    <View style={styles.row}>
      <View style={styles.cell} />
      {week.map((day, place) => {
        const isTaken = span && span[0] <= place && place <= span[1];
        return (
          <View
            key={day.getTime()}
            style={[styles.cell, isTaken ? { backgroundColor: fill } : styles.free]}
          />
        );
      })}
      <View style={styles.cell} />
      {job && span && (
        <Touch onPress={() => onPress(job)} style={[styles.label, { left: `${((span[0] + 1) / 9) * 100}%` }]}>
          <PlainText numberOfLines={1} style={[styles.name, line]}>
            {job.cust_company_name}
          </PlainText>
          <PlainText numberOfLines={1} style={[styles.period, line]}>
            {job.period_start && showAs(job.period_start, 'Do MMM')}
            {' — '}
            {job.period_end && showAs(job.period_end, 'Do MMM YYYY')}
          </PlainText>
          <PlainText numberOfLines={1} style={[styles.note, line]}>
            {job.sched_note}
          </PlainText>
        </Touch>
      )}
    </View>
  );
};

/** Jobs that span several days, one week at a time. */
export const OngoingTaskWeek = ({ data, onPress }: OngoingTaskWeekProps) => {
  const [current, setCurrent] = useState(() => new Date());
  const week = weekOf(current);
  const weekdays = weekdayWords();
  const back = () => week[0] && setCurrent(addDays(week[0], -7));
  const on = () => week[6] && setCurrent(addDays(week[6], 7));
  return (
    <View style={styles.screen}>
      <PlainText style={styles.month}>{monthName(current)}</PlainText>
      <View style={styles.head}>
        <IconButton name="chevron-left" size={24} style={styles.arrow} onClick={back} />
        {week.map((day, place) => {
          const colour = isToday(day) ? COLOR_CL_BC : isNeighbour(day, current) ? shade.quiet : shade.ink;
          return (
            <View key={day.getTime()} style={styles.day}>
              <PlainText style={[styles.weekday, { color: colour }]}>{weekdays[place]}</PlainText>
              <PlainText style={[styles.date, { color: colour }]}>{writeDate(day, 'DD')}</PlainText>
            </View>
          );
        })}
        <IconButton name="chevron-right" size={24} style={styles.arrow} onClick={on} />
      </View>
      <FlatList
        data={[...data, ...NO_TASKS]}
        keyExtractor={(job, index) => job?.unique_key ?? String(index)}
        renderItem={({ item, index }) => (
          <TaskRow week={week} job={item} colour={SHADES[index % SHADES.length]} onPress={onPress} />
        )}
        contentContainerStyle={styles.list}
      />
    </View>
  );
};

const isNeighbour = (day: Date, current: Date): boolean => day.getMonth() !== current.getMonth();

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: shade.paper },
  month: {
    position: 'absolute',
    right: 30,
    bottom: 250,
    fontSize: 80,
    fontWeight: 'bold',
    color: COLOR_CL_BC,
    opacity: 0.5,
    pointerEvents: 'none',
  },
  head: { flexDirection: 'row', alignItems: 'center', height: 56 },
  arrow: { flex: 1, width: undefined, height: TOUCH },
  day: { flex: 1, alignItems: 'center' },
  weekday: { ...type.small },
  date: { ...type.body, fontWeight: '600' },
  row: {
    height: 60,
    flexDirection: 'row',
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: shade.line,
  },
  cell: { flex: 1 },
  free: { borderRightWidth: StyleSheet.hairlineWidth, borderRightColor: shade.line },
  label: { position: 'absolute', top: 0, bottom: 0, right: 0, justifyContent: 'center', paddingLeft: 4 },
  name: { fontSize: 18, lineHeight: 22, color: shade.ink },
  period: { fontSize: 12, lineHeight: 16, color: shade.ink },
  note: { fontSize: 12, lineHeight: 16, color: 'rgba(0, 0, 0, 0.7)' },
  done: { textDecorationLine: 'line-through' },
  list: { paddingBottom: 250 },
});
