/*
 * Shows one transfer line as a product row.
 */
import { memo } from 'react';
import { ProductRow } from '@/products/ProductRow';
import type { TransferLine } from './transferData';

interface TransferLineRowProps {
  line: TransferLine;
  onPress: (line: TransferLine) => void;
}

/**
 * Filtering drops a missing serial number or note, so no blank line remains. A quantity of 2 in
 * "CTN" reads "2 CTN".
 */
export const TransferLineRow = memo(({ line, onPress }: TransferLineRowProps) => (
  <ProductRow
    product={line}
    stock={[line.serial_no, line.note].filter(Boolean).join('\n')}
    end={`${line.quantity} ${line.unit_uom ?? ''}`}
    onPress={() => onPress(line)}
  />
));
