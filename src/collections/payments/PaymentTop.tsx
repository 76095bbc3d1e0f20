/*
 * Holds the upper part of the payment form: customer, method, amount, apply button and remark.
 * Everything is read from the form and written back through it, so nothing is kept here. The
 * customer comes first: until there is one, the method can't be chosen and the fields below rest.
 * The amount then drives the rest, since applying distributes it over the documents and needs it
 * to be other than 0.
 */
import { StyleSheet, View } from 'react-native';
import { withoutSign } from '@/foundation/helper/moneyTexts';
import { flags, isOn } from '@/foundation/state/flags';
import { Button } from '@/widgets/Button';
import { Icon } from '@/widgets/Icon';
import { MoneyField } from '@/widgets/input/MoneyField';
import { Marquee } from '@/widgets/Marquee';
import { PlainText } from '@/widgets/PlainText';
import { Resting } from '@/widgets/Resting';
import { TextField } from '@/widgets/TextField';
import { Touch } from '@/widgets/Touch';
import { corner, shade, space, TOUCH, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { chequeDay } from './chequeFields';
import { CHEQUE, type Cheque } from './enteredPayment';
import { appliedTotal, applyAmount, discardAll, payable } from './knockOff';
import { paymentText } from './paymentTexts';
import type { PaymentForm } from './usePayment';

/**
 * Rendered for a cheque that has a number; the bank's name gets a marquee because its length isn't
 * limited here.
 */
const ChequePanel = ({ cheque }: { cheque: Cheque }) => {
  const texts = useTexts();
  return (
    <View style={styles.cheque}>
      <PlainText style={styles.chequeText}>{`${texts.cheque_no}: ${cheque.cheque_no}`}</PlainText>
      <View style={styles.row}>
        <Marquee text={cheque.chosenBank} style={styles.chequeText} />
        <PlainText style={styles.chequeText}>{chequeDay(cheque.chosenDate)}</PlainText>
      </View>
    </View>
  );
};

/** `undefined` until the details of a cheque are entered. */
const methodText = ({ method, cheque }: PaymentForm['entered']): string | undefined => {
  // A cheque without details counts as no method yet, so the button keeps its general caption
  // instead of claiming that the payment is by cheque.
  if (method === '' || (method === CHEQUE && !cheque)) return undefined;
  // Every method other than a cheque is worded as cash.
  return paymentText('by', { method: method === CHEQUE ? paymentText(CHEQUE) : paymentText('CASH') });
};

/** Offers to enter the whole payable amount while none is entered. */
const WholeAmount = ({ form }: { form: PaymentForm }) => {
  // Worked out from the current documents at each render, so the offer follows a change of
  // customer or selection.
  const amount = payable(form.debts.knockOff);
  // Nothing is offered beside an amount already entered, nor if nothing is payable. With 0 entered
  // and 250 payable, a tap enters 250 through `enterAmount`, the same path as typing, and the
  // offer then disappears.
  if (form.entered.amount !== 0 || amount === 0) return null;
  return (
    <Touch onPress={() => form.enterAmount(amount)} style={styles.whole}>
      <PlainText style={styles.wholeText}>{paymentText('whole', { amount: withoutSign(amount) })}</PlainText>
    </Touch>
  );
};

/** The customer, amount and method of a payment. */
export const PaymentTop = ({ form }: { form: PaymentForm }) => {
  const texts = useTexts();
  // `opened` is set when a saved payment is being changed. Its method is then fixed: the button is
  // disabled and loses its arrow, while the amount and remark stay open to changes.
  const { entered, enter, opened, debts } = form;
  const { cust_code, cust_name, amount, remark, method, cheque } = entered;
  // Turns the one button from apply into discard. With 100 entered and nothing applied it calls
  // `applyAmount` with 100; once any part is applied, it calls `discardAll` instead. To distribute
  // a different amount with this button, the earlier distribution has to be discarded first.
  const isApplied = appliedTotal(debts.knockOff) > 0;
  const isOff = cust_code === '';
  // The label for screen readers adds this to the general caption, so both the purpose of the
  // button and the current choice are read out.
  const chosenMethod = methodText(entered);
  // The customer's name is keyed by the customer code, so another customer gets a new marquee
  // instead of one that is halfway through the previous name. If there is no name, the code is
  // shown, and the prompt comes last.
  return (
    <View style={styles.top}>
      <View style={styles.row}>
        <Touch onPress={form.chooseCustomer} style={[styles.choice, styles.customer]}>
          <Icon name={isOff ? 'person-add' : 'person'} size={20} color="white" />
          <Marquee
            key={cust_code}
            text={cust_name || cust_code || texts.sel_cust}
            style={[styles.customerText, isOff && styles.prompt]}
          />
        </Touch>
        <Touch
          aria-label={chosenMethod ? `${texts.payment_method}: ${chosenMethod}` : texts.payment_method}
          disabled={isOff || opened !== undefined}
          onPress={form.chooseMethod}
          style={[styles.choice, styles.method, (isOff || opened) && styles.off]}
        >
          <PlainText numberOfLines={1} style={styles.methodText}>
            {chosenMethod ?? texts.payment}
          </PlainText>
          {!opened && <Icon name="arrow-drop-down" size={22} color={shade.accent} />}
        </Touch>
      </View>
      <Resting isResting={isOff} style={styles.fields}>
        <View style={styles.row}>
          <View style={styles.amount}>
            <MoneyField
              ref={form.amountField}
              aria-label={texts.amount}
              placeholder={texts.amount}
              value={amount}
              onChange={form.enterAmount}
              end={<WholeAmount form={form} />}
              style={styles.amountText}
            />
          </View>
          <Button
            kind={isApplied ? 'danger' : 'primary'}
            text={isApplied ? texts.discard : texts.apply}
            disabled={amount === 0 || !isOn(flags.app_payment_ko)}
            onPress={() =>
              debts.change((before) => (isApplied ? discardAll(before) : applyAmount(before, amount)))
            }
            style={styles.apply}
          />
        </View>
        {method === CHEQUE && cheque?.cheque_no ? <ChequePanel cheque={cheque} /> : null}
        <TextField
          aria-label={texts.remark}
          placeholder={texts.remark}
          returnKeyType="done"
          value={remark}
          onChangeText={(text) => enter({ remark: text })}
        />
      </Resting>
    </View>
  );
};

/**
 * `prompt` is listed after `customerText` where they are used, so its values win while no customer
 * is chosen. The method takes at most 45% of the row and its text may shrink, which leaves the
 * rest to the customer.
 */
const styles = StyleSheet.create({
  top: { padding: space.s, gap: space.s, backgroundColor: shade.paper },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  choice: {
    height: TOUCH,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingHorizontal: space.s + space.xs,
    borderRadius: corner.m,
  },
  customer: { flex: 1, backgroundColor: shade.accent },
  customerText: { ...type.body, fontWeight: '700', color: 'white' },
  prompt: type.button,
  method: { maxWidth: '45%', backgroundColor: shade.ground },
  methodText: { ...type.body, fontWeight: '600', color: shade.accent, flexShrink: 1 },
  off: { opacity: 0.5 },
  fields: { gap: space.s },
  amount: { flex: 1 },
  amountText: { ...type.title },
  whole: { minHeight: TOUCH - 2, justifyContent: 'center', paddingLeft: space.s },
  wholeText: { ...type.small, fontWeight: '700', color: shade.accent },
  apply: { width: '32%', maxWidth: 112, paddingHorizontal: space.s },
  cheque: { padding: space.s, borderRadius: corner.m, backgroundColor: shade.ground },
  chequeText: { ...type.small, fontWeight: '600', color: shade.ink },
});
