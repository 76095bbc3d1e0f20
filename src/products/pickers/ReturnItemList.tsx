/*
 * Lets the user pick one outstanding invoice. Each entry of `invoiceList` is first copied into its
 * stored form, with a formatted date and a set `source`, and these copies are the rows that
 * PickerList receives, so the caller's own objects stay unchanged. The current selection is drawn
 * separately from `preset`, whose date is shown as given.
 */
import { StyleSheet, View } from 'react-native';
import { COLOR_CON } from '@/foundation/constants/colours';
import { fixed } from '@/foundation/helper/numbers';
import { isObjEmpty } from '@/foundation/helper/values';
import type { OutstandingInvoice } from '@/server/rest/replies';
import { PlainText } from '@/widgets/PlainText';
import { type Nothing, PickerList } from '@/widgets/picker/PickerList';
import { shade, space } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { dayText } from './dayText';
import { GoodsRow } from './GoodsRow';
import { projectInfoStyles } from './ProjectInfoList';
import { pickerText } from './pickerTexts';

/**
 * Leaving out `preset` counts as an empty object, the same value that `onEvent` reports for a
 * cleared selection, so a parent can hand that value straight back.
 */
interface ReturnItemListProps {
  /** The selected invoice. */
  preset?: Partial<OutstandingInvoice>;
  invoiceList: readonly OutstandingInvoice[];
  /** Called with the selected invoice, or an empty object when the user clears the selection. */
  onEvent: (invoice: OutstandingInvoice | Nothing) => void;
  onDismiss: () => void;
}

/**
 * The form in which the line stores the invoice. `source` tells the back office that it was selected in the
 * app.
 */
const storedInvoice = (invoice: OutstandingInvoice): OutstandingInvoice => ({
  ...invoice,
  invoice_date: dayText(invoice.invoice_date),
  source: 'DovArodeviz',
});

/**
 * Expects an invoice already converted by `storedInvoice`, so the date is printed as it is. The
 * price is compared with undefined so that a price of 0 still appears. `batch_no` needs the
 * ternary, because an empty string left by `&&` would be rendered outside a text element, which
 * React Native rejects.
 */
const InvoiceRow = ({ invoice }: { invoice: OutstandingInvoice }) => {
  const texts = useTexts();
  return (
    <>
      <View style={styles.line}>
        <View style={styles.invoice}>
          <PlainText style={[projectInfoStyles.main, styles.code]}>{invoice.invoice_code}</PlainText>
          <PlainText style={projectInfoStyles.sub}>{invoice.invoice_date}</PlainText>
        </View>
        {invoice.invoice_details.map(({ ref_no, quantity, uom, item_price }) => (
          <View key={ref_no}>
            <PlainText style={projectInfoStyles.sub}>
              {texts.qty_short}: <PlainText style={styles.figure}>{`${quantity} ${uom}`}</PlainText>
            </PlainText>
            {item_price !== undefined && (
              <PlainText style={projectInfoStyles.sub}>
                {texts.price.toUpperCase()}:{' '}
                <PlainText style={styles.figure}>{`${fixed(item_price)}/${uom}`}</PlainText>
              </PlainText>
            )}
          </View>
        ))}
      </View>
      {invoice.batch_no ? <PlainText style={projectInfoStyles.sub}>{invoice.batch_no}</PlainText> : null}
    </>
  );
};

/**
 * The invoice may be partial: a missing code becomes an empty text, and missing details show no
 * quantities.
 */
const ChosenInvoice = ({ invoice }: { invoice: Partial<OutstandingInvoice> }) => (
  <GoodsRow code={invoice.invoice_code ?? ''} figure={invoice.invoice_date} isChosen>
    {invoice.invoice_details?.map(({ ref_no, quantity, uom }) => (
      <PlainText key={ref_no} style={[projectInfoStyles.sub, styles.white]}>
        {pickerText('last_purchase')}: <PlainText style={styles.bold}>{`${quantity} ${uom}`}</PlainText>
      </PlainText>
    ))}
  </GoodsRow>
);

/** Selects the invoice on which returned goods were sold. */
export const ReturnItemList = ({ preset = {}, invoiceList, onEvent, onDismiss }: ReturnItemListProps) => (
  <PickerList
    rows={invoiceList.map(storedInvoice)}
    keyOf={({ invoice_code }) => invoice_code}
    chosen={isObjEmpty(preset) ? undefined : <ChosenInvoice invoice={preset} />}
    chosenColour={COLOR_CON}
    onEvent={onEvent}
    onDismiss={onDismiss}
    renderRow={(invoice) => <InvoiceRow invoice={invoice} />}
  />
);

/**
 * Can stand below the components because they read it only while rendering, after the module has
 * loaded.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row', flexWrap: 'wrap', gap: space.m },
  invoice: { flexGrow: 1 },
  code: { color: shade.accent },
  figure: { fontSize: 17, fontWeight: 'bold', color: '#333' },
  bold: { fontWeight: 'bold' },
  white: { color: 'white' },
});
