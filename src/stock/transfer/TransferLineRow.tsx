import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { ProductRow } from '@/products/ProductRow';
import { PlainText } from '@/widgets/PlainText';
import { shade, type } from '@/widgets/theme';
import type { TransferLine } from './transferData';

interface TransferLineRowProps {
  line: TransferLine;
  onPress: (line: TransferLine) => void;
}

export const TransferLineRow = memo(({ line, onPress }: TransferLineRowProps) => (
  <ProductRow
    product={line}
    stock={[line.serial_no, line.note].filter(Boolean).join('\n')}
    end={<PlainText style={styles.quantity}>{`${line.quantity} ${line.unit_uom ?? ''}`}</PlainText>}
    onPress={() => onPress(line)}
  />
));

const styles = StyleSheet.create({ quantity: { ...type.body, fontWeight: '700', color: shade.ink } });
