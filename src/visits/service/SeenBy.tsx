import { StyleSheet } from 'react-native';
import type { CheckinActivity } from '@/server/rest/replies';
import { DataList } from '@/widgets/DataList';
import { InitialAvatar } from '@/widgets/InitialAvatar';
import { ListRow } from '@/widgets/ListRow';
import { PlainText } from '@/widgets/PlainText';
import { shade, type } from '@/widgets/theme';
import { jobText } from '../schedules/jobTexts';

/** Who else has opened a job, and when. */
export const SeenBy = ({ people }: { people: NonNullable<CheckinActivity['seen_log']> }) => (
  <DataList
    rows={people}
    keyOf={({ login_id, time }) => `${login_id} ${time}`}
    emptyText={jobText('nobody')}
    renderRow={({ name, time }) => (
      <ListRow
        title={name}
        start={<InitialAvatar text={name} />}
        end={<PlainText style={styles.time}>{time}</PlainText>}
      />
    )}
  />
);

const styles = StyleSheet.create({ time: { ...type.small, color: shade.quiet } });
