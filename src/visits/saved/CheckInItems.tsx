/*
 * Draws one saved visit as a card in the list of visits that wait for transfer. The row supplies
 * the title, the standing and the facts, while every press only hands the visit's id back to the
 * parent, which does the opening, sending or deleting. Facts without content are left out, apart
 * from the person met, and a company flag can hide the times.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { shownDate } from '@/foundation/helper/dateTexts';
import { hasContent } from '@/foundation/helper/values';
import { flags, isOn } from '@/foundation/state/flags';
import { SavedCard } from '@/outbox/SavedCard';
import { IconFact } from '@/widgets/IconFact';
import { PlainText } from '@/widgets/PlainText';
import { shade, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import type { ListedVisit } from './savedVisits';

interface CheckInItemsProps {
  itemSource: ListedVisit;
  onClick: (visitId: string) => void;
  /**
   * The card drops this promise and that of `onDeleteClick` with `void`, so a failure has to be
   * handled inside the functions passed in.
   */
  onTransferClick: (visitId: string) => Promise<void>;
  onDeleteClick: (visitId: string) => Promise<void>;
}

/**
 * Because of `memo`, a new render of the list skips this row as long as the visit object and the
 * three callbacks are the same references as before.
 */
export const CheckInItems = memo((props: CheckInItemsProps) => {
  const { itemSource: visit, onClick, onTransferClick, onDeleteClick } = props;
  const texts = useTexts();
  const id = visit.check_in_id;
  return (
    <SavedCard
      kind="visit"
      id={id}
      title={visit.cust_name}
      standing={visit.standing}
      onOpen={() => onClick(id)}
      remove={{ text: texts.del_caps, onPress: () => void onDeleteClick(id) }}
      transfer={{ text: texts.tran_caps, onPress: () => void onTransferClick(id) }}
    >
      {visit.branch_name && <IconFact icon="store" text={visit.branch_name} />}
      <IconFact icon="face" text={visit.person_meet ?? ''} style={styles.person} />
      {hasContent(visit.remark1) && (
        <PlainText numberOfLines={2} style={styles.info}>
          {visit.remark1}
        </PlainText>
      )}
      {!isOn(flags.app_checkin_hidetime) && (
        <IconFact
          icon="schedule"
          text={`${shownDate(visit.check_in_date)} → ${shownDate(visit.check_out_date)}`}
        />
      )}
      {visit.documents.length > 0 && (
        <View>
          <IconFact icon="description" text={texts.documents.toUpperCase()} style={styles.heading} />
          {[...new Set(visit.documents)].map((document) => (
            <PlainText key={document} style={styles.info}>
              {document}
            </PlainText>
          ))}
        </View>
      )}
    </SavedCard>
  );
});

const styles = StyleSheet.create({
  info: { ...type.small, color: shade.quiet, flexShrink: 1 },
  person: { color: shade.ink, textDecorationLine: 'underline' },
  heading: { fontWeight: '700', color: shade.ink },
});
