import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { getDisplayDate } from '@/foundation/helper/dateTexts';
import { SavedCard } from '@/outbox/SavedCard';
import { IconFact } from '@/widgets/IconFact';
import { PlainText } from '@/widgets/PlainText';
import { shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import type { SavedTransfer } from './savedTransfers';

interface SavedTransferCardProps {
  transfer: SavedTransfer;
  onOpen: (id: string) => void;
  onDelete: (id: string) => Promise<void>;
  onTransfer: (id: string) => Promise<void>;
}

/** A saved stock transfer in the list. */
export const SavedTransferCard = memo(
  ({ transfer, onOpen, onDelete, onTransfer }: SavedTransferCardProps) => {
    const texts = useTexts();
    const { st_id, st_date, count, standing } = transfer;
    return (
      <SavedCard
        kind="stockTransfer"
        id={st_id}
        standing={standing}
        onOpen={() => onOpen(st_id)}
        remove={{ text: texts.delete.toUpperCase(), onPress: () => void onDelete(st_id) }}
        transfer={{ text: texts.transfer.toUpperCase(), onPress: () => void onTransfer(st_id) }}
      >
        <PlainText style={styles.id}>{st_id}</PlainText>
        <View style={styles.facts}>
          <IconFact icon="event" text={getDisplayDate(st_date)} />
          <IconFact family="MaterialCommunityIcons" icon="package-variant-closed" text={String(count)} />
        </View>
      </SavedCard>
    );
  },
);

const styles = StyleSheet.create({
  id: { ...type.body, fontWeight: '600', color: shade.accent },
  facts: { flexDirection: 'row', gap: space.m },
});
