/*
 * Shows a modal with a list of schedules, where each row has the note, the person in charge and
 * the date. Pressing a row hands the whole schedule to the owner. The modal is open for as long as
 * it is mounted, so the owner shows and hides it by rendering it or not.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { showAs } from '@/foundation/helper/dateTexts';
import { ucfirst } from '@/foundation/helper/text';
import { DataList } from '@/widgets/DataList';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { ScreenModal } from '@/widgets/ScreenModal';
import { Touch } from '@/widgets/Touch';
import { shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import type { Schedule } from './customerPick';

interface SchedulesModalProps {
  schedules: readonly Schedule[];
  /**
   * Has to make the owner stop rendering the modal, because `open` is fixed to true.
   */
  onClose: () => void;
  /**
   * Pressing a row doesn't close the modal by itself; that is up to the owner too.
   */
  onPress: (schedule: Schedule) => void;
  /** Shown above the schedules. */
  children?: ReactNode;
}

const ScheduleRow = ({ schedule, onPress }: { schedule: Schedule; onPress: () => void }) => {
  // All of these may be empty. The note and the date fall back to a dash. The line for the person
  // disappears if both name and contact are empty, while a contact without a name gets a dash in
  // front.
  const { sched_note, site_in_charge, site_in_charge_contact, sched_date } = schedule;
  return (
    <Touch onPress={onPress} style={styles.row}>
      <PlainText style={styles.note}>{ucfirst(sched_note || '-')}</PlainText>
      {(site_in_charge || site_in_charge_contact) && (
        <PlainText style={styles.person}>
          <PlainText style={styles.name}>{site_in_charge || '-'}</PlainText>
          {site_in_charge_contact && `  ${site_in_charge_contact}`}
        </PlainText>
      )}
      <View style={styles.time}>
        <Icon name="schedule" size={16} color={shade.quiet} />
        <PlainText style={styles.date}>
          {sched_date ? showAs(sched_date, 'DD/MM/YYYY HH:mm A') : '-'}
        </PlainText>
      </View>
    </Touch>
  );
};

/** The customer's schedules, one of which is chosen for a visit. */
export const SchedulesModal = ({ schedules, onClose, onPress, children }: SchedulesModalProps) => {
  const texts = useTexts();
  // Rows are keyed by `unique_key`, and by `id` only if that is null or undefined.
  return (
    <ScreenModal open onClose={onClose} title={texts.schedules}>
      <DataList
        rows={schedules}
        keyOf={({ unique_key, id }) => unique_key ?? String(id)}
        renderRow={(schedule) => <ScheduleRow schedule={schedule} onPress={() => onPress(schedule)} />}
      />
      {children}
    </ScreenModal>
  );
};

const styles = StyleSheet.create({
  row: {
    gap: space.xs,
    padding: space.m,
    borderBottomWidth: 1,
    borderBottomColor: shade.line,
  },
  note: { ...type.body, color: shade.ink },
  person: { ...type.small, color: shade.ink },
  name: { fontWeight: '700' },
  time: { flexDirection: 'row', alignItems: 'center', gap: space.xs },
  date: { ...type.small, color: shade.quiet },
});
