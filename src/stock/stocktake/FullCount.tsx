/*
 * Draws the fields of the count form that go beyond its quantities, from the expiry date to the
 * remark. The values live with the caller: each control reads `form` and reports a partial update
 * through `change`. Two of the check buttons also govern another field, one by enabling a
 * quantity, the other by bringing in a price.
 */
import { useRef, useState } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import { writeDate } from '@/foundation/helper/datePatterns';
import { Button } from '@/widgets/Button';
import { CheckButton } from '@/widgets/CheckButton';
import { DayCalendar } from '@/widgets/calendar/DayCalendar';
import { Icon } from '@/widgets/Icon';
import { MoneyField } from '@/widgets/input/MoneyField';
import { ListRow } from '@/widgets/ListRow';
import { TextField } from '@/widgets/TextField';
import { shade, space, TOUCH } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { countText } from './countTexts';
import { QuantityField } from './QuantityField';
import type { UnitCount } from './useUnitCount';

/**
 * Both components take the same pair, so `Expiry` can write to the form by itself.
 */
type FieldProps = Pick<UnitCount, 'form' | 'change'>;

/** The earliest expiry date: goods on the shelf may have expired long ago. */
const LONG_PAST = new Date(2000, 0, 1);

/**
 * A row that unfolds into a calendar. It shows the date with the day first, so 5 March begins with
 * 05/03, or just the label if no date is set.
 */
const Expiry = ({ form: { expiry }, change }: FieldProps) => {
  const texts = useTexts();
  // Kept outside the form, so opening the calendar doesn't change the count. It starts closed on
  // each mount.
  const [isOpen, setIsOpen] = useState(false);
  // Serves the calendar and the button for no expiry, which passes undefined to remove the date.
  // Either way the calendar closes after one choice.
  const choose = (day: Date | undefined) => {
    change({ expiry: day });
    setIsOpen(false);
  };
  return (
    <View>
      <ListRow
        title={expiry ? `${texts.exp_date}: ${writeDate(expiry, 'DD/MM/YYYY')}` : texts.exp_date}
        start="event"
        end={<Icon name={isOpen ? 'expand-less' : 'expand-more'} size={24} color={shade.quiet} />}
        onPress={() => setIsOpen(!isOpen)}
      />
      {isOpen && (
        <>
          <DayCalendar hasYears label={texts.exp_date} day={expiry} earliest={LONG_PAST} onDay={choose} />
          <Button kind="secondary" text={countText('no_expiry')} onPress={() => choose(undefined)} />
        </>
      )}
    </View>
  );
};

/** The details of a count other than its quantities. */
export const FullCount = ({ form, change }: FieldProps) => {
  const texts = useTexts();
  // Lets the check button reach the quantity field next to it.
  const free = useRef<TextInput>(null);
  return (
    <View style={styles.fields}>
      <Expiry form={form} change={change} />
      <CheckButton
        text={texts.suggest_return}
        active={form.suggest_return}
        click={() => change({ suggest_return: !form.suggest_return })}
        style={styles.check}
      />
      <CheckButton
        text={texts.suggest_transfer}
        active={form.suggest_transfer}
        click={() => change({ suggest_transfer: !form.suggest_transfer })}
        style={styles.check}
      />
      <View style={styles.row}>
        <CheckButton
          text={texts.foc_qty}
          active={form.hasFoc}
          click={() => {
            // Updates the flag alone. `foc_qty` isn't part of this change, and the disabled field
            // goes on showing whatever the form holds. The markdown button works the same way: it
            // hides the price field without sending a new price.
            change({ hasFoc: !form.hasFoc });
            free.current?.focus();
          }}
          style={[styles.check, styles.half]}
        />
        <View style={styles.half}>
          <QuantityField
            ref={free}
            aria-label={texts.foc_qty}
            hasFractions
            disabled={!form.hasFoc}
            value={form.foc_qty}
            onChange={(foc_qty) => change({ foc_qty })}
          />
        </View>
      </View>
      <CheckButton
        text={texts.req_markdown}
        active={form.req_markdown}
        click={() => change({ req_markdown: !form.req_markdown })}
        style={styles.check}
      />
      {form.req_markdown && (
        <MoneyField
          autoFocus
          label={texts.markdown_price}
          placeholder="0.00"
          value={form.markdown_price}
          onChange={(markdown_price) => change({ markdown_price })}
        />
      )}
      <TextField
        aria-label={countText('remark')}
        placeholder={countText('remark')}
        inCapitals
        autoCorrect={false}
        value={form.salesperson_remark}
        onChangeText={(salesperson_remark) => change({ salesperson_remark })}
      />
    </View>
  );
};

/**
 * The two halves share the row equally, and `flex-end` lines up their lower edges.
 */
const styles = StyleSheet.create({
  fields: { gap: space.s },
  check: { minHeight: TOUCH },
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: space.s },
  half: { flex: 1 },
});
