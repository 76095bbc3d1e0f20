/*
 * Turns a saved stock take into the title, facts, standing and actions of the shared `SavedCard`.
 * It keeps no state and hands the whole row back to the parent on a tap.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { shownDate } from '@/foundation/helper/dateTexts';
import { SavedCard } from '@/outbox/SavedCard';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { shade, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { countedLines } from './countedLines';
import type { ListedStockTake } from './savedStockTakes';

interface SavedStockTakeCardProps {
  saved: ListedStockTake;
  onOpen: (saved: ListedStockTake) => void;
  /**
   * The card doesn't wait for the promise, so the function has to deal with its own failures.
   */
  onDelete: (saved: ListedStockTake) => Promise<void>;
  onTransfer: (saved: ListedStockTake) => Promise<void>;
}

/**
 * `memo` skips a redraw only if the row and the callbacks are the same as before.
 */
export const SavedStockTakeCard = memo(({ saved, onOpen, onDelete, onTransfer }: SavedStockTakeCardProps) => {
  const texts = useTexts();
  const { created_date, updated_at } = saved;
  // The title falls back from the name to the code, and `||` skips an empty name too. A missing
  // creation date is left out of the facts.
  return (
    <SavedCard
      kind="stockTake"
      id={String(saved.st_id)}
      title={saved.cust_company_name || (saved.cust_code ?? '')}
      facts={[
        ...(created_date ? [{ icon: 'description' as const, text: shownDate(created_date, true) }] : []),
        { icon: 'update', text: shownDate(updated_at) },
      ]}
      aside={saved.standing?.tone === 'good' && <Icon name="check-circle" size={20} color={shade.good} />}
      standing={saved.standing}
      onOpen={() => onOpen(saved)}
      remove={{ text: texts.delete, onPress: () => void onDelete(saved) }}
      transfer={{ text: texts.transfer, onPress: () => void onTransfer(saved) }}
    >
      <PlainText style={styles.count}>{countedLines(texts.total_qty, saved.count)}</PlainText>
    </SavedCard>
  );
});

const styles = StyleSheet.create({
  count: { ...type.body, color: shade.ink },
});
