import { StyleSheet, View } from 'react-native';
import type { CartListObj } from '@/documents/records';
import { shownAmount } from '@/foundation/helper/moneyTexts';
import { BottomSheet } from '@/widgets/BottomSheet';
import { IconButton } from '@/widgets/IconButton';
import { PlainText } from '@/widgets/PlainText';
import { Stepper } from '@/widgets/Stepper';
import { shade, space, TOUCH, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';

interface QuickQuantityProps {
  line: CartListObj | undefined;
  /** The limit for returns: the quantity sold. */
  max: number;
  /** 0 removes the line. */
  onQuantity: (line: CartListObj, quantity: number) => void;
  onClose: () => void;
}

/** A sheet to change a line's quantity. */
export const QuickQuantity = ({ line, max, onQuantity, onClose }: QuickQuantityProps) => {
  const texts = useTexts();
  return (
    <BottomSheet open={line !== undefined} onClose={onClose} title={line?.product_name ?? ''}>
      {line && (
        <View style={styles.row}>
          <IconButton
            name="delete-outline"
            aria-label={texts.delete}
            size={26}
            width={TOUCH}
            color={shade.danger}
            onClick={() => onQuantity(line, 0)}
          />
          <PlainText style={styles.amount}>{shownAmount(line.sub_total)}</PlainText>
          <Stepper
            label={texts.qty}
            value={line.quantity}
            above={0}
            max={max}
            onChange={(quantity) => onQuantity(line, quantity)}
          />
        </View>
      )}
    </BottomSheet>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.m, padding: space.m },
  amount: { ...type.title, flex: 1, textAlign: 'right', color: shade.ink },
});
