/*
 * Shows a job as a card and leaves out the progress icon, note and tags when there is nothing to
 * show. Only the box with the customer and time reacts to a tap, and it hands back the job it was
 * given. The tags are parsed from the job on each render, with the same reader and chips that the
 * details screen uses.
 */
import { StyleSheet, View } from 'react-native';
import { showAs } from '@/foundation/helper/dateTexts';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { Pulse } from '@/widgets/Pulse';
import { Touch } from '@/widgets/Touch';
import { corner, raised, shade, space, TOUCH, type } from '@/widgets/theme';
import { readTags } from '../schedules/jobTags';
import { jobText } from '../schedules/jobTexts';
import { TAG_COLOURS, TagChipRow } from '../schedules/TagBoxes';
import { DONE, type JobView } from './jobs';

interface JobCardProps {
  job: JobView;
  onPress: (job: JobView) => void;
}

/**
 * Includes the three dots of a shortened name.
 */
const LONGEST = 15;

/**
 * A name of 15 characters stays whole, while one of 16 is cut to 12 plus three dots, so the result
 * never exceeds 15.
 */
const short = (name: string): string => (name.length > LONGEST ? `${name.slice(0, LONGEST - 3)}...` : name);

/** A job with its people, customer and time. */
export const JobCard = ({ job, onPress }: JobCardProps) => {
  // `upline` must be a string, because short() reads its length. `assigned` may be empty, which
  // shows the text for unassigned jobs instead.
  const { upline, assigned, cust_company_name, sched_date, sched_note } = job;
  // Types without tags are dropped before the colours are dealt out, so a colour depends on the
  // place among the types shown. If the first of three types is empty, the second gets the first
  // blue. Tags that can't be read give no rows.
  const tags = Object.entries(readTags(job.tags)).filter(([, list]) => list.length > 0);
  return (
    <View style={[styles.card, { borderLeftColor: job.color }]}>
      <PlainText style={styles.people}>
        {short(upline)}
        {'  →  '}
        {assigned ? (
          <PlainText style={styles.assigned}>{assigned}</PlainText>
        ) : (
          <PlainText style={styles.nobody}>{jobText('unassigned').toUpperCase()}</PlainText>
        )}
      </PlainText>
      <Touch onPress={() => onPress(job)} style={styles.box}>
        <View style={styles.texts}>
          <PlainText style={[styles.name, job.sched_status === DONE && styles.done]}>
            {cust_company_name}
          </PlainText>
          <View style={styles.line}>
            <Icon name="schedule" size={16} color={shade.danger} />
            <PlainText style={styles.time}>
              {sched_date ? showAs(sched_date, 'DD/MM/YYYY hh:mmA') : '-'}
            </PlainText>
          </View>
        </View>
        {job.in_progress === 1 && (
          <Pulse beat={500}>
            <Icon name="build" size={24} color={shade.accent} />
          </Pulse>
        )}
      </Touch>
      {Boolean(sched_note) && (
        <View style={styles.line}>
          <Icon name="notes" size={18} color={shade.quiet} />
          <PlainText numberOfLines={2} style={styles.note}>
            {sched_note}
          </PlainText>
        </View>
      )}
      {tags.map(([kind, list], place) => (
        <View key={kind} style={styles.tags}>
          <PlainText style={styles.kind}>{kind.toUpperCase()}</PlainText>
          <TagChipRow tags={list} colour={TAG_COLOURS.blue[place % TAG_COLOURS.blue.length]} />
        </View>
      ))}
    </View>
  );
};

/**
 * Later styles in an array win, so `done` replaces the colour of `name` besides striking it
 * through. `texts` takes the free width and thereby keeps the progress icon at the right.
 */
const styles = StyleSheet.create({
  card: {
    gap: space.s,
    marginHorizontal: space.m,
    marginVertical: space.s,
    padding: space.m,
    borderLeftWidth: 8,
    borderRadius: corner.m,
    backgroundColor: shade.paper,
    ...raised,
  },
  people: { ...type.small, color: shade.ink },
  assigned: { fontWeight: '700' },
  nobody: { fontWeight: '700', color: shade.danger },
  box: {
    minHeight: TOUCH,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    padding: space.s,
    borderRadius: corner.m,
    backgroundColor: shade.ground,
  },
  texts: { flex: 1, gap: space.xs },
  name: { ...type.body, fontWeight: '600', color: shade.ink },
  done: { textDecorationLine: 'line-through', color: shade.quiet },
  line: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  time: { ...type.small, color: shade.ink },
  note: { ...type.small, flex: 1, color: shade.ink },
  tags: { gap: space.xs },
  kind: { ...type.small, fontWeight: '600', color: shade.quiet },
});
