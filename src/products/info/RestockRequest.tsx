/*
 * Lets the user type a quantity, choose a unit and send a purchase request for one product. A
 * single state drives the row: the button gives way to a spinner, then to a success or failure
 * message, and an effect brings the button back after a delay. Unit and quantity are cleared only
 * on success, so a refused request can be sent again without retyping.
 */
import { useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { isFigure } from '@/foundation/helper/typedFigure';
import { setProductPurchaseRequest } from '@/server/pages/products';
import { isSet } from '@/server/replyFlags';
import { activeSalesperson } from '@/storage/files/companyList';
import { Button } from '@/widgets/Button';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { SegmentedTabs } from '@/widgets/SegmentedTabs';
import { TextField } from '@/widgets/TextField';
import { shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';

/**
 * Milliseconds for which the result stays visible; until then the send button is absent.
 */
const TOLD_FOR = 3000;

interface RestockRequestProps {
  productCode: string;
  /** Names of the available units. */
  units: readonly string[];
}

/** Requests that the back office reorders a product. */
export const RestockRequest = ({ productCode, units }: RestockRequestProps) => {
  const texts = useTexts();
  // A position in units, not a name, because the tabs work by position. It is turned into the name
  // only when sending.
  const [unit, setUnit] = useState(0);
  // Kept as the typed text, since a number could not represent an empty field. Empty text converts
  // to 0, which keeps the button disabled, as does a typed 0.
  const [quantity, setQuantity] = useState('');
  // Runs from idle to sending, then to sent or failed, and back to idle. The button exists only in
  // idle, so a second tap cannot start another request meanwhile.
  const [state, setState] = useState<'idle' | 'sending' | 'sent' | 'failed'>('idle');

  useEffect(() => {
    // Only the two results expire; a running request waits for its answer however long it takes.
    if (state === 'idle' || state === 'sending') return undefined;
    const timer = setTimeout(() => setState('idle'), TOLD_FOR);
    // Stops the timer when the state changes or the component unmounts, so an old timer cannot end
    // a later message early.
    return () => clearTimeout(timer);
  }, [state]);

  const send = async () => {
    setState('sending');
    // The values are those of the render in which the button was pressed; edits made while waiting
    // do not reach this request.
    const isTaken = await setProductPurchaseRequest({
      product_code: productCode,
      product_uom: units[unit],
      quantity,
      salesperson_id: activeSalesperson(),
    });
    if (isSet(isTaken)) {
      setUnit(0);
      setQuantity('');
      setState('sent');
    } else {
      // The inputs stay as they are for another attempt.
      setState('failed');
    }
  };

  return (
    <View style={styles.request}>
      <View style={styles.row}>
        <View style={styles.quantity}>
          <TextField
            aria-label={texts.qty}
            placeholder={texts.qty}
            inputMode="decimal"
            maxLength={4}
            value={quantity}
            onChangeText={(text) => isFigure(text) && setQuantity(text)}
          />
        </View>
        {state === 'idle' && (
          <Button icon="send" text={texts.send} disabled={!(Number(quantity) > 0)} onPress={send} />
        )}
        {state === 'sending' && <ActivityIndicator size="small" color={shade.quiet} />}
        {state === 'sent' && (
          <View role="status" style={styles.told}>
            <Icon name="check-circle" size={20} color={shade.good} />
            <PlainText style={styles.text}>{texts.purchase_req_sent}</PlainText>
          </View>
        )}
        {state === 'failed' && (
          <View role="alert" style={styles.told}>
            <Icon name="cancel" size={20} color={shade.danger} />
            <PlainText style={styles.text}>{texts.purchase_req_fail}</PlainText>
          </View>
        )}
      </View>
      <SegmentedTabs tabs={units} currentTab={unit} onTabPress={setUnit} style={styles.units} />
    </View>
  );
};

const styles = StyleSheet.create({
  request: { gap: space.s },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  quantity: { width: 110 },
  told: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: space.s },
  text: { ...type.small, flex: 1, color: shade.ink },
  units: { margin: 0 },
});
