/*
 * Lets the customer set the delivery date, branch and note of an order. The values shown come from
 * the cart passed in, while changes go straight to the company database, so this component keeps
 * no copy of them. Its only state is which field is open. Date and note are stored through
 * `enter`, which then closes the field; a branch is stored by tapping its row. The date box
 * appears only if the requirements include it, and the branch box only if there are branches.
 */
import { type ReactNode, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { chooseBranch } from '@/documents/selfOrder/chosenBranch';
import { customerOrder } from '@/documents/selfOrder/customerOrder';
import { getFormattedDate, shownDate } from '@/foundation/helper/dateTexts';
import type { IconName } from '@/foundation/iconNames';
import { tell } from '@/foundation/messages';
import { companyDB } from '@/storage/files/companyDB';
import type { Branch } from '@/storage/readers/ownCustomer';
import { Icon } from '@/widgets/Icon';
import { InputBox } from '@/widgets/input/InputBox';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { corner, shade, space, TOUCH, type } from '@/widgets/theme';
import { cartText } from './cartTexts';
import { Picker } from './Picker';
import { requirements } from './requirements';
import type { CustomerCart } from './useCustomerCart';

interface BoxProps {
  icon: IconName;
  title: string;
  onPress?: () => void;
  children?: ReactNode;
}

/**
 * Without onPress the box is a plain view with no chevron. The branch box needs this, as its rows
 * take the taps themselves.
 */
const Box = ({ icon, title, onPress, children }: BoxProps) => {
  const content = (
    <>
      <View style={styles.head}>
        <Icon name={icon} size={22} color={shade.accent} />
        <PlainText style={styles.title}>{title}</PlainText>
        {onPress && <Icon name="chevron-right" size={22} color={shade.quiet} />}
      </View>
      {children}
    </>
  );
  if (!onPress) return <View style={styles.box}>{content}</View>;
  return (
    <Touch onPress={onPress} style={styles.box}>
      {content}
    </Touch>
  );
};

/**
 * Missing and blank lines are dropped, so 'A', null, ' ', 'B' gives two lines with no gap. Lines
 * that stay are not trimmed.
 */
const addressOf = (branch: Branch): string =>
  [branch.billing_address1, branch.billing_address2, branch.billing_address3, branch.billing_address4]
    .filter((line) => line?.trim())
    .join('\n');

interface BranchRowProps {
  branch: Branch;
  isChosen: boolean;
}

/**
 * A branch whose name is blank shows the `by_admin` text in place of both name and address, even
 * if it has address lines.
 */
const BranchRow = ({ branch, isChosen }: BranchRowProps) => {
  const name = branch.branch_name.trim();
  const by_admin = cartText('by_admin');
  return (
    <Touch
      role="radio"
      aria-checked={isChosen}
      aria-label={name || by_admin}
      onPress={() => chooseBranch(companyDB(), branch)}
      style={styles.branch}
    >
      <View style={styles.address}>
        <PlainText numberOfLines={1} style={styles.text}>
          {name || by_admin}
        </PlainText>
        <PlainText numberOfLines={3} style={styles.quiet}>
          {name ? addressOf(branch) : by_admin}
        </PlainText>
      </View>
      <Icon
        name={isChosen ? 'radio-button-checked' : 'radio-button-unchecked'}
        size={24}
        color={isChosen ? shade.accent : shade.quiet}
      />
    </Touch>
  );
};

interface DeliveryDetailsProps {
  cart: CustomerCart;
  /** The field that is open initially. */
  asked: 'date' | 'note' | undefined;
}

/** Delivery date, address and note of the order. Changes are stored at once. */
export const DeliveryDetails = ({ cart, asked }: DeliveryDetailsProps) => {
  // `asked` counts only at mounting; a later change of the prop opens nothing. As one state covers
  // both fields, the date picker and the note box can't be open together.
  const [open, setOpen] = useState(asked);
  const { note, date, branches, branch } = cart;
  const close = () => setOpen(undefined);
  // The parameter type is taken from the order's own `enter`, so the two can't drift apart.
  // Callers pass only the field that changed.
  const enter = (entered: Parameters<ReturnType<typeof customerOrder>['enter']>[0]) => {
    customerOrder(companyDB()).enter(entered);
    close();
  };
  const chooseDay = (day: Date) => {
    const chosen = getFormattedDate(day);
    // The dates are compared as formatted texts, so getFormattedDate must give a form that sorts
    // by time. The chosen day is refused only if it sorts before the default date, and an equal
    // one is accepted. After a refusal `open` stays 'date', so another day can be chosen.
    if (chosen < getFormattedDate()) tell(cartText('past_day'), 'warning');
    else enter({ date: chosen });
  };
  return (
    <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.boxes}>
      {requirements().includes('delivery_date') && (
        <Box icon="event" title={cartText('date')} onPress={() => setOpen('date')}>
          <PlainText style={date ? styles.text : styles.quiet}>
            {date ? shownDate(date, true) : cartText('choose_date')}
          </PlainText>
        </Box>
      )}
      {branches.length > 0 && (
        <Box icon="local-shipping" title={cartText('deliver_to')}>
          {branches.map((other) => (
            <BranchRow
              key={other.branch_code}
              branch={other}
              isChosen={other.branch_code === branch?.branch_code}
            />
          ))}
        </Box>
      )}
      <Box icon="edit" title={cartText('note')} onPress={() => setOpen('note')}>
        <PlainText numberOfLines={2} style={note ? styles.text : styles.quiet}>
          {note || cartText('add_note')}
        </PlainText>
      </Box>
      <Picker open={open === 'date'} onDismiss={close} onChoose={chooseDay} />
      {open === 'note' && (
        <InputBox
          show
          title={cartText('note_ask')}
          value={note}
          onClose={close}
          save={({ value }) => enter({ note: value })}
        />
      )}
    </ScrollView>
  );
};

const styles = StyleSheet.create({
  boxes: { gap: space.m, padding: space.m },
  box: {
    gap: space.s,
    padding: space.m,
    borderWidth: 1,
    borderColor: shade.line,
    borderRadius: corner.m,
    backgroundColor: shade.paper,
  },
  head: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  title: { ...type.body, flex: 1, fontWeight: '700', color: shade.ink },
  text: { ...type.body, color: shade.ink },
  quiet: { ...type.small, color: shade.quiet },
  branch: { minHeight: TOUCH, flexDirection: 'row', alignItems: 'center', gap: space.m },
  address: { flex: 1 },
});
