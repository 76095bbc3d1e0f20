import { memo, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { getDisplayDate } from '@/foundation/helper/dateTexts';
import { OK } from '@/foundation/helper/values';
import { flags, isOn } from '@/foundation/state/flags';
import { useProgress } from '@/outbox/progress';
import { StandingLine } from '@/outbox/StandingLine';
import { Button } from '@/widgets/Button';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { corner, shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import type { SavedVisit } from './savedVisits';

interface CheckInItemsProps {
  itemSource: SavedVisit;
  onClick: (visitId: string) => void;
  onTransferClick: (visitId: string) => Promise<void>;
  onDeleteClick: (visitId: string) => Promise<void>;
}

const Fact = ({ icon, children }: { icon: string; children: ReactNode }) => (
  <View style={styles.fact}>
    <Icon name={icon} size={16} color={shade.quiet} />
    {children}
  </View>
);

/** A saved visit in the list. */
export const CheckInItems = memo((props: CheckInItemsProps) => {
  const { itemSource: visit, onClick, onTransferClick, onDeleteClick } = props;
  const texts = useTexts();
  const progress = useProgress('visit', visit.check_in_id);
  const isBusy = progress !== undefined;
  return (
    <View style={styles.card}>
      <Touch disabled={isBusy} onPress={() => onClick(visit.check_in_id)} style={styles.content}>
        <PlainText style={styles.customer}>{visit.cust_name}</PlainText>
        {visit.branch_name && (
          <Fact icon="store">
            <PlainText style={styles.info}>{visit.branch_name}</PlainText>
          </Fact>
        )}
        <Fact icon="face">
          <PlainText style={[styles.info, styles.person]}>{visit.person_meet}</PlainText>
        </Fact>
        {OK(visit.remark1) && (
          <PlainText numberOfLines={2} style={styles.info}>
            {visit.remark1}
          </PlainText>
        )}
        {!isOn(flags.app_checkin_hidetime) && (
          <Fact icon="schedule">
            <PlainText style={styles.info}>
              {`${getDisplayDate(visit.check_in_date)} → ${getDisplayDate(visit.check_out_date)}`}
            </PlainText>
          </Fact>
        )}
        {visit.documents.length > 0 && (
          <View>
            <Fact icon="description">
              <PlainText style={styles.heading}>{texts.documents.toUpperCase()}</PlainText>
            </Fact>
            {[...new Set(visit.documents)].map((id) => (
              <PlainText key={id} style={styles.info}>
                {id}
              </PlainText>
            ))}
          </View>
        )}
        {visit.standing && <StandingLine standing={visit.standing} progress={progress} />}
      </Touch>
      <View style={styles.foot}>
        <Button
          kind="danger"
          text={texts.del_caps}
          disabled={isBusy}
          onPress={() => void onDeleteClick(visit.check_in_id)}
          style={styles.button}
        />
        <Button
          kind="secondary"
          text={texts.tran_caps}
          disabled={isBusy}
          onPress={() => void onTransferClick(visit.check_in_id)}
          style={styles.button}
        />
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  card: {
    marginHorizontal: space.s,
    marginTop: space.s,
    backgroundColor: shade.paper,
    borderWidth: 1,
    borderRadius: corner.m,
    borderColor: shade.line,
  },
  content: { padding: space.m, paddingBottom: space.s, gap: space.xs },
  customer: { ...type.title, color: shade.ink },
  fact: { flexDirection: 'row', alignItems: 'center', gap: space.xs },
  info: { ...type.small, color: shade.quiet, flexShrink: 1 },
  person: { color: shade.ink, textDecorationLine: 'underline' },
  heading: { ...type.small, fontWeight: '700', color: shade.ink },
  foot: { flexDirection: 'row', justifyContent: 'space-between' },
  button: { backgroundColor: 'transparent' },
});
