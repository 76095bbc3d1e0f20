/*
 * Shows the sales it is given in a modal, one PriceHistoryItem for each, while the caller owns
 * both the data and the open state.
 */
import { DataList } from '@/widgets/DataList';
import { ScreenModal } from '@/widgets/ScreenModal';
import { useTexts } from '@/widgets/useTexts';
import type { ShownSale } from './earlierSales';
import { infoText } from './infoTexts';
import { PriceHistoryItem } from './PriceHistoryItem';

interface LastSellingPriceModalProps {
  open: boolean;
  /**
   * Rows are keyed by their place in this array, so a sale inserted at the front shifts the keys
   * of the later ones.
   */
  data: readonly ShownSale[];
  onClose: () => void;
}

/** Earlier sales of the product being entered. */
export const LastSellingPriceModal = ({ open, data, onClose }: LastSellingPriceModalProps) => (
  <ScreenModal open={open} title={useTexts().price_history} onClose={onClose}>
    <DataList
      rows={data}
      keyOf={(_, place) => String(place)}
      renderRow={(sale) => <PriceHistoryItem itemSource={sale} />}
      emptyText={infoText('waiting')}
      initialNumToRender={20}
    />
  </ScreenModal>
);
