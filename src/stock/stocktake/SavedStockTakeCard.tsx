import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { getDisplayDate } from '@/foundation/helper/dateTexts';
import { SavedCard } from '@/outbox/SavedCard';
import { Icon } from '@/widgets/Icon';
import { IconFact } from '@/widgets/IconFact';
import { PlainText } from '@/widgets/PlainText';
import { shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { countedLines } from './countedLines';
import type { ListedStockTake } from './savedStockTakes';

interface SavedStockTakeCardProps {
  saved: ListedStockTake;
  onOpen: (saved: ListedStockTake) => void;
  onDelete: (saved: ListedStockTake) => Promise<void>;
  onTransfer: (saved: ListedStockTake) => Promise<void>;
}

/** A saved stock take in the list. */
export const SavedStockTakeCard = memo(({ saved, onOpen, onDelete, onTransfer }: SavedStockTakeCardProps) => {
  const texts = useTexts();
  const { created_date, updated_at } = saved;
  return (
    <SavedCard
      kind="stockTake"
      id={String(saved.st_id)}
      standing={saved.standing}
      onOpen={() => onOpen(saved)}
      remove={{ text: texts.delete, onPress: () => void onDelete(saved) }}
      transfer={{ text: texts.transfer, onPress: () => void onTransfer(saved) }}
    >
      <View style={styles.row}>
        <PlainText style={styles.name}>{saved.cust_company_name || saved.cust_code}</PlainText>
        {saved.backoffice_informed && <Icon name="check-circle" size={20} color={shade.good} />}
      </View>
      <PlainText style={styles.count}>{countedLines(texts.total_qty, saved.count)}</PlainText>
      <View style={styles.times}>
        {created_date && <IconFact icon="description" text={getDisplayDate(created_date, true)} />}
        <IconFact icon="update" text={getDisplayDate(updated_at)} />
      </View>
    </SavedCard>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: space.s },
  name: { ...type.title, flexShrink: 1, color: shade.accent },
  count: { ...type.body, color: shade.ink },
  times: { flexDirection: 'row', flexWrap: 'wrap', columnGap: space.m },
});
