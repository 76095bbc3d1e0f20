/*
 * Renders the window in which the quantities and the note of one product are entered, for a new
 * entry or an existing line. The state and the rules come from `useTransferItem`, and the
 * component binds them to the fields and buttons. Typed text goes to the hook by unit and comes
 * back through `textOf`, so no quantity is kept here.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { stripHTML } from '@/foundation/helper/html';
import { Button } from '@/widgets/Button';
import { BarButton } from '@/widgets/ModalTopBar';
import { PlainText } from '@/widgets/PlainText';
import { ScreenModal } from '@/widgets/ScreenModal';
import { TextField } from '@/widgets/TextField';
import { shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { RemarkScanner } from './RemarkScanner';
import { transferText } from './transferTexts';
import { UnitQuantity } from './UnitQuantity';
import { type TransferItem, useTransferItem } from './useTransferItem';

/** The quantity of a product in each of its units. Mounted only while open. */
export const StockTransferItemModal = (props: TransferItem) => {
  const texts = useTexts();
  const item = useTransferItem(props);
  // There is one `error` for the whole window, so the same message is passed to the field of each
  // unit.
  const { title, product, units, error } = item;
  // Both texts may contain HTML, so they are stripped before display. The results are compared
  // with an empty string below, so that a blank text takes up no row.
  const description = stripHTML(product?.product_desc);
  const remark = stripHTML(product?.product_remark);
  // Persisting handled taps lets a button react at once while the keyboard is open, instead of the
  // first tap only closing the keyboard. Deleting is offered only with a `line`, because a product
  // that is just being entered has nothing to delete.
  return (
    <ScreenModal
      open
      title={texts.product}
      onClose={props.onClose}
      actions={<BarButton text={texts.save} disabled={!item.canSave} onPress={item.save} />}
    >
      {item.isScanning && <RemarkScanner onCode={item.takeRemark} onClose={item.closeScanner} />}
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <View>
          <PlainText style={styles.code}>{title.code}</PlainText>
          <PlainText style={styles.name}>{title.name}</PlainText>
          {description !== '' && <PlainText style={styles.text}>{description}</PlainText>}
          {remark !== '' && <PlainText style={[styles.text, styles.remark]}>{remark}</PlainText>}
          {item.serial !== '' && <PlainText style={styles.text}>{item.serial}</PlainText>}
        </View>
        {units.length === 0 && <PlainText style={styles.text}>{transferText('inactive')}</PlainText>}
        {units.map(({ unit, available }) => (
          <UnitQuantity
            key={unit}
            unit={unit}
            available={available}
            value={item.textOf(unit)}
            error={error}
            onChange={(value) => item.type(unit, value)}
          />
        ))}
        <TextField
          label={texts.note}
          autoCorrect={false}
          autoCapitalize="characters"
          value={item.note}
          onChangeText={item.setNote}
        />
        {props.line && (
          <Button kind="danger" icon="delete" text={transferText('delete_line')} onPress={item.remove} />
        )}
      </ScrollView>
    </ScreenModal>
  );
};

const styles = StyleSheet.create({
  content: { gap: space.m, padding: space.m },
  code: { ...type.small, color: shade.accent },
  name: { ...type.title, color: shade.ink },
  text: { ...type.small, color: shade.quiet },
  remark: { textDecorationLine: 'underline' },
});
