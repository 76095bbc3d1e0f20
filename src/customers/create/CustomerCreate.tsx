/*
 * Builds the form for a new customer from tables of entries and keeps the typed texts in one
 * `form` state. The same tables give the rows on the screen and the order in which the return key
 * moves the focus. `draft` passes the form to `createCustomer` and leaves the screen only if that
 * succeeds; otherwise the typed texts stay. Leaving with entered texts is guarded by
 * `useAskToDrop`, which `draft` has to lift before it goes back.
 */
import { type ReactNode, useRef, useState } from 'react';
import { ScrollView, StyleSheet, type TextInput, type TextInputProps, View } from 'react-native';
import { withoutSign } from '@/foundation/helper/moneyTexts';
import { JString } from '@/foundation/JString';
import { askToRemove, buttonText, notify } from '@/foundation/messages';
import { ScreenFooter } from '@/navigation/ScreenFooter';
import { useAskToDrop } from '@/navigation/useAskToDrop';
import { useScreen } from '@/navigation/useScreen';
import { AboveKeyboard } from '@/widgets/AboveKeyboard';
import { Button } from '@/widgets/Button';
import { CheckButton } from '@/widgets/CheckButton';
import { PlainText } from '@/widgets/PlainText';
import { TextField } from '@/widgets/TextField';
import { shade, space, type } from '@/widgets/theme';
import { createCustomer } from './createCustomer';
import { type CreateText, createText } from './createTexts';
import { creditLimit, EMPTY_FORM, type FormField } from './customerForm';

/**
 * Adds this route to the shared parameter types, so that `getParam` knows the callback. It is
 * called after a customer was created, before the screen closes.
 */
declare module '@/navigation/params' {
  interface ScreenParams {
    CustomerCreate: { refreshCustomerList: () => unknown };
  }
}

interface Entry extends TextInputProps {
  readonly field: FormField;
  readonly label: CreateText;
  readonly inCapitals?: boolean;
  /** The maximum number of typed digits. `maxLength` would truncate the formatted amount. */
  readonly longest?: number;
}

/**
 * Only asks the on-screen keyboard for capitals. Lower case that is typed anyway stays in the form
 * as it is.
 */
const CAPITALS = { autoCapitalize: 'characters' } as const;
const DIGITS = { inputMode: 'numeric' } as const;

/** The rows of the form, each with one or more fields. */
const GENERAL: readonly (readonly Entry[])[] = [
  [{ field: 'cust_company_name', label: 'name', ...CAPITALS }],
  [{ field: 'cust_email', label: 'email', inputMode: 'email', autoCapitalize: 'none' }],
  [{ field: 'cust_tel', label: 'phone', inputMode: 'tel' }],
  [
    { field: 'credit_limit', label: 'limit', ...DIGITS, longest: 6 },
    { field: 'termcode', label: 'term', ...DIGITS, longest: 3 },
  ],
];

const BILLING: readonly (readonly Entry[])[] = [
  [{ field: 'billing_address1', label: 'street', ...CAPITALS }],
  [{ field: 'billing_city', label: 'city', ...CAPITALS }],
  [{ field: 'billing_state', label: 'state', ...CAPITALS }],
  [
    { field: 'billing_zipcode', label: 'zipcode', ...DIGITS },
    { field: 'billing_country', label: 'country', ...CAPITALS },
  ],
];

/**
 * Unlike the billing rows, these don't set the keyboard's capitals but pass `inCapitals` on to
 * `TextField`.
 */
const SHIPPING: readonly (readonly Entry[])[] = [
  [{ field: 'shipping_address1', label: 'street', inCapitals: true }],
  [{ field: 'shipping_city', label: 'city', inCapitals: true }],
  [{ field: 'shipping_state', label: 'state', inCapitals: true }],
  [
    { field: 'shipping_zipcode', label: 'zipcode', ...DIGITS },
    { field: 'shipping_country', label: 'country', inCapitals: true },
  ],
];

const Section = ({ title, children }: { title: CreateText; children: ReactNode }) => (
  <View role="group" aria-label={createText(title)} style={styles.section}>
    <PlainText role="heading" style={styles.heading}>
      {createText(title)}
    </PlainText>
    {children}
  </View>
);

/** The form for a new customer. The back office validates it. */
export const CustomerCreate = () => {
  const { getParam, goBack } = useScreen<'CustomerCreate'>();
  const [form, setForm] = useState(EMPTY_FORM);
  // Kept apart from `form`, so the shipping texts survive while they are hidden and return when
  // the box is unchecked. `createCustomer` gets this value along with them.
  const [isSame, setIsSame] = useState(false);
  const allowLeaving = useAskToDrop(form);
  // One Map for the life of the screen, filled by the fields' refs. Changing it causes no render,
  // which is fine because it is only read to move the focus.
  const inputs = useRef(new Map<FormField, TextInput | null>()).current;

  // Starts from the previous state, so that a change and a blur in the same batch don't undo each
  // other.
  const set = (field: FormField, text: string) => setForm((before) => ({ ...before, [field]: text }));
  // With the same address for shipping, the hidden fields are left out, so `billing_country`
  // becomes the last one and its return key says done.
  const order = [...GENERAL, ...BILLING, ...(isSame ? [] : SHIPPING)].flat().map(({ field }) => field);
  const limit = creditLimit(form);
  // The plain number is formatted as an amount when the field loses the focus.
  const leaveLimit = () =>
    setForm((before) => {
      // Read from the state being updated, since `limit` belongs to the last render and may lack
      // the latest digits. No limit, or 0, leaves the field empty rather than showing a zero
      // amount.
      const typed = creditLimit(before);
      return { ...before, credit_limit: typed ? withoutSign(typed, true) : '' };
    });
  // An empty email passes. A wrong one only marks the field, with a blank as the error text; it
  // doesn't stop `draft`.
  const isWrongEmail = form.cust_email !== '' && !new JString(form.cust_email).isEmail();

  // `longest` counts what remains without commas: a pasted 1,234,567 in the credit limit becomes
  // 1234567 and is then cut to 123456.
  const fieldOf = ({ field, label, longest, ...others }: Entry) => {
    // Undefined for the last field, where the return key closes the keyboard instead of moving on.
    const next = order[order.indexOf(field) + 1];
    return (
      <View key={field} style={styles.field}>
        <TextField
          {...others}
          ref={(input) => {
            // Holds null once a field is unmounted, hence the optional call of `focus`. The braces
            // keep the Map that `set` returns from becoming the ref's result, which React may take
            // for a cleanup function.
            inputs.set(field, input);
          }}
          label={createText(label)}
          error={field === 'cust_email' && isWrongEmail ? ' ' : undefined}
          end={field === 'termcode' && <PlainText style={styles.unit}>{createText('days')}</PlainText>}
          returnKeyType={next ? 'next' : 'done'}
          submitBehavior={next ? 'submit' : 'blurAndSubmit'}
          onSubmitEditing={() => next && inputs.get(next)?.focus()}
          value={form[field]}
          onChangeText={(text) => set(field, longest ? text.replaceAll(',', '').slice(0, longest) : text)}
          {...(field === 'credit_limit' && {
            // Puts the plain number back for editing; `leaveLimit` formats it again.
            onFocus: () => set(field, limit ? String(limit) : ''),
            onBlur: leaveLimit,
          })}
        />
      </View>
    );
  };
  // The first field serves as the row's key, which works as long as no field is in two rows.
  const rowsOf = (rows: readonly (readonly Entry[])[]) =>
    rows.map((row) => (
      <View key={row[0]?.field} style={styles.row}>
        {row.map(fieldOf)}
      </View>
    ));

  // Comparing the JSON works because `set` overwrites existing keys and so keeps their order. The
  // box for the same address isn't part of `form`: it doesn't enable the button, and clearing
  // leaves it as it is.
  const isEmpty = JSON.stringify(form) === JSON.stringify(EMPTY_FORM);
  const clear = async () => {
    const answers = { yes: createText('clear'), no: buttonText('cancel') };
    if (await askToRemove(createText('clear_form'), answers)) setForm(EMPTY_FORM);
  };
  const draft = async () => {
    if (!(await createCustomer(form, isSame))) return;
    notify(createText('created'));
    getParam('refreshCustomerList')?.();
    allowLeaving();
    goBack();
  };

  // `handled` lets the check box react to the first tap while the keyboard is open, instead of
  // that tap only closing the keyboard. The footer is outside the scrolled part, so its buttons
  // stay in view.
  return (
    <AboveKeyboard>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.form}>
        {rowsOf(GENERAL)}
        <Section title="billing">{rowsOf(BILLING)}</Section>
        <Section title="shipping">
          <CheckButton
            text={createText('same')}
            active={isSame}
            click={() => setIsSame(!isSame)}
            style={styles.check}
          />
          {!isSame && rowsOf(SHIPPING)}
        </Section>
        <PlainText style={styles.notice}>{createText('notice')}</PlainText>
      </ScrollView>
      <ScreenFooter style={styles.bar}>
        <Button kind="danger" text={createText('clear')} disabled={isEmpty} onPress={clear} />
        <Button text={createText('draft')} onPress={draft} style={styles.draft} />
      </ScreenFooter>
    </AboveKeyboard>
  );
};

const styles = StyleSheet.create({
  form: { gap: space.m, padding: space.m },
  row: { flexDirection: 'row', gap: space.m },
  field: { flex: 1 },
  section: { gap: space.m, paddingTop: space.s },
  heading: { ...type.small, fontWeight: '700', color: shade.accent },
  check: { minHeight: 44 },
  unit: { ...type.small, color: shade.quiet },
  notice: { ...type.small, color: shade.quiet },
  bar: {
    flexDirection: 'row',
    gap: space.m,
    padding: space.m,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: shade.line,
  },
  draft: { flex: 1 },
});
