import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { getDisplayDate } from '@/foundation/helper/dateTexts';
import { useProgress } from '@/outbox/progress';
import { StandingLine } from '@/outbox/StandingLine';
import { Button } from '@/widgets/Button';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { corner, shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { countedLines } from './countedLines';
import type { SavedCount } from './savedStockTakes';

interface SavedStockTakeCardProps {
  saved: SavedCount;
  onOpen: (saved: SavedCount) => void;
  onDelete: (saved: SavedCount) => Promise<void>;
  onTransfer: (saved: SavedCount) => Promise<void>;
}

const Time = ({ icon, text }: { icon: string; text: string }) => (
  <View style={styles.time}>
    <Icon name={icon} size={16} color={shade.quiet} />
    <PlainText style={styles.info}>{text}</PlainText>
  </View>
);

/** A saved stock take in the list. */
export const SavedStockTakeCard = memo(({ saved, onOpen, onDelete, onTransfer }: SavedStockTakeCardProps) => {
  const texts = useTexts();
  const progress = useProgress('stockTake', String(saved.st_id));
  const isBusy = progress !== undefined;
  const { created_date, updated_at } = saved;
  return (
    <View style={styles.card}>
      <Touch disabled={isBusy} onPress={() => onOpen(saved)} style={styles.content}>
        <View style={styles.row}>
          <PlainText style={styles.name}>{saved.cust_company_name || saved.cust_code}</PlainText>
          {saved.backoffice_informed && <Icon name="check-circle" size={20} color={shade.good} />}
        </View>
        <PlainText style={styles.count}>{countedLines(texts.total_qty, saved.count)}</PlainText>
        <View style={styles.times}>
          {created_date && <Time icon="description" text={getDisplayDate(created_date, true)} />}
          <Time icon="update" text={getDisplayDate(updated_at)} />
        </View>
        {saved.standing && <StandingLine standing={saved.standing} progress={progress} />}
      </Touch>
      <View style={[styles.row, styles.foot]}>
        <Button
          kind="danger"
          text={texts.delete}
          disabled={isBusy}
          onPress={() => void onDelete(saved)}
          style={styles.button}
        />
        <Button
          kind="secondary"
          text={texts.transfer}
          disabled={isBusy}
          onPress={() => void onTransfer(saved)}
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
  content: { gap: space.xs, paddingHorizontal: space.m, paddingTop: space.s },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: space.s },
  name: { ...type.title, flexShrink: 1, color: shade.accent },
  count: { ...type.body, color: shade.ink },
  times: { flexDirection: 'row', flexWrap: 'wrap', columnGap: space.m },
  time: { flexDirection: 'row', alignItems: 'center', gap: space.xs },
  info: { ...type.small, color: shade.quiet },
  foot: { padding: space.xs },
  button: { backgroundColor: 'transparent' },
});
