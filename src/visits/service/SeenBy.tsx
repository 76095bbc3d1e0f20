import { StyleSheet } from 'react-native';
import type { JobReader } from '@/server/rest/replies';
import { DataList, type DataListProps } from '@/widgets/DataList';
import { InitialAvatar } from '@/widgets/InitialAvatar';
import { ListRow } from '@/widgets/ListRow';
import { PlainText } from '@/widgets/PlainText';
import { shade, type } from '@/widgets/theme';
import { jobText } from '../schedules/jobTexts';

interface SeenByProps extends Pick<DataListProps<JobReader>, 'rows' | 'error' | 'onRetry'> {
  me: number;
}

/** The other users who opened a job, and when. */
export const SeenBy = ({ rows, me, ...others }: SeenByProps) => (
  <DataList
    {...others}
    rows={rows?.filter(({ login_id }) => login_id !== me)}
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
