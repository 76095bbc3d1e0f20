import { View } from 'react-native';
import type { PriceHistoryRow } from '@/documents/prices/priceHistoryRows';
import { NotBuilt } from '@/shell/navigation/NotBuilt';
import { IconButton } from '@/widgets/IconButton';

interface LastSellingPriceModalProps {
  productName: string;
  data: readonly PriceHistoryRow[];
  onBack: () => void;
}

export const LastSellingPriceModal = ({ onBack }: LastSellingPriceModalProps) => (
  <View style={{ flex: 1 }}>
    <NotBuilt />
    <IconButton name="chevron-left" onClick={onBack} />
  </View>
);
