/*
 * Maps a saved transfer onto the general card for outbox entries: its id as the title, its date
 * and count as facts, and its standing as it was read. The actions are passed up to the screen.
 */
import { memo } from 'react';
import { shownDate } from '@/foundation/helper/dateTexts';
import { SavedCard } from '@/outbox/SavedCard';
import { useTexts } from '@/widgets/useTexts';
import type { SavedTransfer } from './savedTransfers';

interface SavedTransferCardProps {
  transfer: SavedTransfer;
  onOpen: (id: string) => void;
  onDelete: (id: string) => Promise<void>;
  /**
   * Takes the whole transfer, since the question before sending needs its places and count. For
   * opening and deleting, the id is enough.
   */
  onTransfer: (transfer: SavedTransfer) => Promise<void>;
}

/**
 * Drawn again when the transfer is a new object or a handler has changed.
 */
export const SavedTransferCard = memo(
  ({ transfer, onOpen, onDelete, onTransfer }: SavedTransferCardProps) => {
    const texts = useTexts();
    const { st_id, st_date, count, standing } = transfer;
    return (
      <SavedCard
        kind="stockTransfer"
        id={st_id}
        title={st_id}
        facts={[
          { icon: 'event', text: shownDate(st_date) },
          { icon: 'package-variant-closed', family: 'MaterialCommunityIcons', text: String(count) },
        ]}
        standing={standing}
        onOpen={() => onOpen(st_id)}
        remove={{ text: texts.delete.toUpperCase(), onPress: () => void onDelete(st_id) }}
        transfer={{ text: texts.transfer.toUpperCase(), onPress: () => void onTransfer(transfer) }}
      />
    );
  },
);
