/*
 * Lists the documents it is given in a modal, with the sum of their unapplied parts in a footer.
 * The rows come straight from the caller, while the total is computed again on each render.
 * Pressing a row only reports its type and code to the caller, which decides what opens.
 */
import { StyleSheet, View } from 'react-native';
import { shownAmount } from '@/foundation/helper/moneyTexts';
import { type AgeingDocument, keyOfDocument } from '@/server/pages/ageingDocument';
import { DataList } from '@/widgets/DataList';
import { FText } from '@/widgets/FText';
import { PlainText } from '@/widgets/PlainText';
import { ScreenModal } from '@/widgets/ScreenModal';
import { shade, space, type } from '@/widgets/theme';
import { InvoiceListItem } from '../statements/InvoiceListItem';
import { unappliedIn } from './knockOff';
import { paymentText } from './paymentTexts';

interface UnappliedInfoModalProps {
  triggerModal: boolean;
  /**
   * Should hold no invoices or debit notes: the list would show them, but unappliedIn leaves them
   * out of the total.
   */
  data: readonly AgeingDocument[];
  onClose: () => void;
  /**
   * Gets the type in lower case, so "Receipt" arrives as "receipt".
   */
  getDocDetails: (document: { readonly type: string; readonly code: string }) => void;
}

/** The customer's receipts and credit notes that aren't fully applied. */
export const UnappliedInfoModal = ({
  triggerModal,
  data,
  onClose,
  getDocDetails,
}: UnappliedInfoModalProps) => (
  <ScreenModal open={triggerModal} ignoresBack title={paymentText('unapplied_info')} onClose={onClose}>
    <View style={styles.list}>
      <DataList
        rows={data}
        keyOf={keyOfDocument}
        emptyWhy={paymentText('nothing_unapplied')}
        renderRow={(document) => (
          <InvoiceListItem
            itemSource={document}
            onClick={({ type: kind, code }) => getDocDetails({ type: kind.toLowerCase(), code })}
          />
        )}
        contentContainerStyle={styles.cards}
      />
    </View>
    <View style={styles.footer}>
      <PlainText style={styles.label}>{paymentText('total')}</PlainText>
      <FText style={styles.total}>{shownAmount(unappliedIn(data).unapplied)}</FText>
    </View>
  </ScreenModal>
);

/**
 * The list takes the remaining height, which keeps the footer with the total below the scrolling
 * rows.
 */
const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: shade.ground },
  cards: { paddingBottom: space.s },
  footer: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    padding: space.m,
    borderTopWidth: 1,
    borderTopColor: shade.line,
  },
  label: { ...type.body, color: shade.ink },
  total: { ...type.title, color: shade.accent },
});
