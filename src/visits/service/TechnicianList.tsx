/*
 * Shows technicians in a modal as a scrolling list of cards and reports the pressed one to the
 * caller. A technician with members gets a coloured card that also names them, and counts as a
 * leader in the reported choice. The component holds no state: the caller decides through `open`
 * when the modal shows and has to close it after a choice, since a press calls `onPress` but not
 * `onClose`.
 */
import { StyleSheet, View } from 'react-native';
import { DataList } from '@/widgets/DataList';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { ScreenModal } from '@/widgets/ScreenModal';
import { Touch } from '@/widgets/Touch';
import { corner, raised, shade, space, TOUCH, type } from '@/widgets/theme';
import type { Technician } from './technicians';

interface TechnicianListProps {
  title?: string;
  technicianList: readonly Technician[];
  open: boolean;
  onClose: () => void;
  /**
   * `isLeader` tells the caller whether the id stands for a team or for one person, which the id
   * alone does not show.
   */
  onPress: (choice: { readonly id: number; readonly isLeader: boolean }) => void;
}

/**
 * Used for the first render and for later batches, so a list of up to 50 technicians is drawn in
 * one go.
 */
const FEW = 50;

/** Selects who does a job. A leader is listed above the team and stands for all of it. */
export const TechnicianList = ({ title, technicianList, open, onClose, onPress }: TechnicianListProps) => (
  <ScreenModal open={open} title={title} onClose={onClose}>
    <DataList
      rows={technicianList}
      keyOf={({ id }) => String(id)}
      initialNumToRender={FEW}
      maxToRenderPerBatch={FEW}
      contentContainerStyle={styles.list}
      renderRow={({ id, name, members = [] }) => {
        // Derived from the members, so a technician whose list is absent or empty is an ordinary
        // one.
        const isLeader = members.length > 0;
        return (
          <View style={[styles.card, isLeader && styles.leader]}>
            <Touch onPress={() => onPress({ id, isLeader })} style={styles.head}>
              <PlainText style={[styles.name, isLeader && styles.leaderName]}>{name}</PlainText>
              <Icon name="chevron-right" size={24} color={isLeader ? 'white' : shade.quiet} />
            </Touch>
            {members.map((member) => (
              <View key={member.id} style={styles.member}>
                <PlainText style={styles.name}>{member.name}</PlainText>
              </View>
            ))}
          </View>
        );
      }}
    />
  </ScreenModal>
);

const styles = StyleSheet.create({
  list: { gap: space.s, padding: space.m },
  card: { gap: space.xs, padding: space.xs, borderRadius: corner.m, backgroundColor: shade.paper, ...raised },
  leader: { backgroundColor: shade.accent },
  head: { minHeight: TOUCH, flexDirection: 'row', alignItems: 'center', paddingHorizontal: space.s },
  name: { ...type.body, flex: 1, color: shade.ink },
  leaderName: { ...type.title, color: 'white' },
  member: { padding: space.s, borderRadius: corner.s, backgroundColor: shade.paper },
});
