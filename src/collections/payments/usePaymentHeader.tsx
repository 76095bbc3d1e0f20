/*
 * Puts icon buttons in the header of the payment screen, drawn from the form's state. Printing is
 * left to the `print` action, while photos and PDF open their own screens. The print button
 * depends on a flag, and the PDF button exists only for an opened payment.
 */
import { BIND_TYPE_PAYMENT, PAYMENT } from '@/foundation/constants/values';
import { rulesFor } from '@/foundation/state/documentRules';
import { flags, isOn } from '@/foundation/state/flags';
import { useHeader } from '@/navigation/useHeader';
import { isPrinterChosen } from '@/output/printer/printSettings';
import { useStored } from '@/storage/useStored';
import { HeaderIcon } from '@/widgets/HeaderIcon';
import { shade } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { paymentText } from './paymentTexts';
import type { PaymentForm } from './usePayment';
import type { PaymentActions } from './usePaymentActions';

/** The header buttons of a payment: receipt, photos and PDF. */
export const usePaymentHeader = (
  { screen, opened, photos, number }: PaymentForm,
  { print }: PaymentActions,
) => {
  const texts = useTexts();
  // Only chooses the icon. The button can be pressed without a chosen printer too, since `print`
  // deals with that case.
  const hasPrinter = useStored(isPrinterChosen) ?? false;

  // `number()` is called on the tap, so the photos are bound to the number valid at that moment.
  const openPhotos = () =>
    screen.navigate(opened ? 'EditPhotosPayment' : 'PhotosPayment', {
      bind_id: number(),
      bind_type: BIND_TYPE_PAYMENT,
    });

  // The PDF screen gets a copy of the opened payment in which `cust_company_name` is replaced by
  // the name the form holds.
  useHeader({
    title: texts.payment,
    right: (
      <>
        {isOn(flags.app_bt_printer) && (
          <HeaderIcon
            name={hasPrinter ? 'print' : 'print-disabled'}
            label={paymentText('print')}
            onPress={print}
          />
        )}
        <HeaderIcon
          name="photo-library"
          label={paymentText('photos')}
          color={photos > 0 ? shade.ink : GREY}
          onPress={openPhotos}
        />
        {opened && (
          <HeaderIcon
            name="picture-as-pdf"
            label={paymentText('pdf')}
            disabled={rulesFor(PAYMENT).isPdfBlocked}
            onPress={() =>
              screen.navigate('PaymentPDF', {
                paymentData: { ...opened.payment, cust_company_name: opened.name },
              })
            }
          />
        )}
      </>
    ),
  });
};

const GREY = '#a3abb3';
