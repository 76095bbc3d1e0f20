/*
 * Opens a bottom sheet for one line, with a delete button, the subtotal and a stepper for the
 * quantity. The parent owns the line: the sheet is open as long as one is given, and each change
 * goes through onQuantity, which may refuse it. After a deletion the parent has to clear the line,
 * since nothing here calls onClose for it.
 */
import { StyleSheet, View } from 'react-native';
import type { CartListObj } from '@/documents/records';
import { shownAmount } from '@/foundation/helper/moneyTexts';
import { BottomSheet } from '@/widgets/BottomSheet';
import { IconButton } from '@/widgets/IconButton';
import { PlainText } from '@/widgets/PlainText';
import { Stepper } from '@/widgets/Stepper';
import { shade, space, TOUCH, type } from '@/widgets/theme';
import { useEntered } from '@/widgets/useEntered';
import { useTexts } from '@/widgets/useTexts';

interface QuickQuantityProps {
  line: CartListObj | undefined;
  /** The limit for returns: the quantity sold. */
  max: number;
  /** 0 removes the line. Returns whether the document accepts it. */
  onQuantity: (line: CartListObj, quantity: number) => boolean;
  onClose: () => void;
}

/**
 * The line is required here, because the stepper is rendered only once there is one.
 */
type LineQuantityProps = Pick<QuickQuantityProps, 'max' | 'onQuantity'> & { line: CartListObj };

/**
 * A component of its own, so that its entered value belongs to one line: the key on cart_id mounts
 * it afresh when another line is opened.
 */
const LineQuantity = ({ line, max, onQuantity }: LineQuantityProps) => {
  const texts = useTexts();
  const entered = useEntered(line.quantity);
  const change = (quantity: number) => {
    // Asks the document first. If it refuses 12 while 10 is shown, the stepper stays at 10.
    if (onQuantity(line, quantity)) entered.enter(quantity);
  };
  return <Stepper label={texts.qty} value={entered.value} above={0} max={max} onChange={change} />;
};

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
          <LineQuantity key={line.cart_id} line={line} max={max} onQuantity={onQuantity} />
        </View>
      )}
    </BottomSheet>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.m, padding: space.m },
  amount: { ...type.title, flex: 1, textAlign: 'right', color: shade.ink },
});
