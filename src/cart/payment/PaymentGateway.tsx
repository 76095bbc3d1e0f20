/*
 * Shows the back office's page where a stored payment is paid, and offers a link for paying on
 * another phone. usePaidOnline asks first whether the payment is already made, and the page loads
 * only when it is not. Leaving asks again, and onDismiss gets that answer. A message from the page
 * merely starts the leaving, so its content never decides whether the payment counts as paid.
 */
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { config } from '@/config';
import type { PaymentEntry } from '@/documents/payments/storePayment';
import { COLOR_POWERBLUE, COLOR_RED } from '@/foundation/constants/colours';
import { wv_OnlinePayment } from '@/foundation/constants/endpoints';
import { withoutSign } from '@/foundation/helper/moneyTexts';
import { isOnServerOf } from '@/foundation/helper/webAddresses';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { WithWebToken } from '@/startup/WithWebToken';
import { IconButton } from '@/widgets/IconButton';
import { LoadProgressBar } from '@/widgets/LoadProgressBar';
import { PlainText } from '@/widgets/PlainText';
import { QrShareModal } from '@/widgets/QrShareModal';
import { ScreenModal } from '@/widgets/ScreenModal';
import { shade, space, TOUCH, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { WebPage } from '@/widgets/WebPage';
import { paymentText } from './paymentTexts';
import { shareMessage } from './shareMessage';
import { usePaidOnline } from './usePaidOnline';
import { useShareLink } from './useShareLink';

/** The payment fields that the page needs. */
export type OnlinePayment = Required<Pick<PaymentEntry, 'payment_id' | 'cust_code' | 'payment_amount'>>;

interface PaymentGatewayProps {
  /** Must be at the back office already: send it as a draft first. */
  payment: OnlinePayment;
  /** `isPaid` comes from the back office, whatever the page reported. */
  onDismiss: (isPaid: boolean) => void;
}

/** Browsers can't send a language header with a framed page, so the address names the language. */
const pageAddress = ({ cust_code, payment_id, payment_amount }: OnlinePayment, token: string): string =>
  `${wv_OnlinePayment(cust_code, payment_id, String(payment_amount), token)}?lang=${currentLanguage.getLang()}`;

/**
 * Used for the sender of a message as well as for the address on display, so both are measured
 * against the same server.
 */
const isPaymentPage = (address: string): boolean => isOnServerOf(address, config.webAppAddress);

/** The back office's payment page. The customer pays here, or on their own phone by a link. */
export const PaymentGateway = ({ payment, onDismiss }: PaymentGatewayProps) => {
  const texts = useTexts();
  const { payment_id, payment_amount } = payment;
  // isAsking is true from the first render, which keeps the page and the share button away until
  // the first answer. It turns true again on leaving; closing once more at that point dismisses
  // with false, without waiting.
  const { isAsking, leave } = usePaidOnline(payment_id, onDismiss);
  // An empty link means there is none to show. A new link opens the QR modal, and forget empties
  // it again, which closes the modal.
  const { link, isMaking, share, forget } = useShareLink(payment_id);
  // True while the web view is at an address outside the web app's server; the share button is
  // hidden for that time.
  const [isForeign, setForeign] = useState(false);
  // Runs from 0 to 1, and the progress bar disappears at 1.
  const [loaded, setLoaded] = useState(0);
  // Keeps the bar visible, full and red, even when loading had reached 1.
  const [hasFailed, setFailed] = useState(false);

  // The spinner is as wide as the button it replaces, so the header doesn't shift, and a second
  // link can't be requested while one is being made.
  const shareButton = isMaking ? (
    <ActivityIndicator color={shade.accent} style={styles.busy} />
  ) : (
    <IconButton
      name="share"
      aria-label={texts.share}
      size={24}
      width={TOUCH}
      color={shade.accent}
      onClick={share}
    />
  );

  // Closing goes through leave and not straight to onDismiss, so the back office is asked before
  // the caller hears anything. The QR modal stands outside the switch between spinner and page, so
  // it doesn't depend on either.
  return (
    <ScreenModal
      open
      ignoresBack
      title={`#${payment_id}`}
      onClose={leave}
      actions={!isAsking && !isForeign && shareButton}
    >
      {isAsking ? (
        <View style={styles.asking}>
          <ActivityIndicator size="large" color={shade.accent} />
          <PlainText style={styles.text}>{paymentText('asking')}</PlainText>
        </View>
      ) : (
        <WithWebToken purpose={paymentText('password', { amount: withoutSign(payment_amount) })}>
          {(token) => (
            <View style={styles.page}>
              <WebPage
                source={{ uri: pageAddress(payment, token) }}
                onMessage={(text, origin) => text !== '' && isPaymentPage(origin) && leave()}
                onNavigate={(address) => {
                  // Set on each navigation, so the share button comes back once the user returns
                  // to the web app's server.
                  setForeign(!isPaymentPage(address));
                  // A new navigation is a new attempt: the red bar gives way to normal progress
                  // until onError reports again.
                  setFailed(false);
                }}
                onProgress={setLoaded}
                onError={() => setFailed(true)}
              />
              {(loaded < 1 || hasFailed) && (
                <LoadProgressBar
                  height={3}
                  percent={hasFailed ? 1 : loaded}
                  color={hasFailed ? COLOR_RED : COLOR_POWERBLUE}
                />
              )}
            </View>
          )}
        </WithWebToken>
      )}
      <QrShareModal
        open={link !== ''}
        data={link}
        message={shareMessage(payment_amount)}
        language={texts}
        hideLogo
        onClose={forget}
      />
    </ScreenModal>
  );
};

const styles = StyleSheet.create({
  page: { flex: 1 },
  busy: { width: TOUCH },
  asking: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.m, padding: space.l },
  text: { ...type.body, color: shade.ink, textAlign: 'center' },
});
