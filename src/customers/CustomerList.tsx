/*
 * Offers customers in a searchable modal and passes the chosen one to `onPress`. The rows come
 * from the owner, while the times of open jobs are read from the store here and joined to the rows
 * by customer code. Choosing doesn't close the modal; that is up to the owner, who holds `open`.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { shownDate } from '@/foundation/helper/dateTexts';
import { ne } from '@/storage/engine/conditions';
import type { CompanyStore, Customer } from '@/storage/schema/tables';
import { useStored } from '@/storage/useStored';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { ScreenModal } from '@/widgets/ScreenModal';
import { SearchableList } from '@/widgets/SearchableList';
import { Touch } from '@/widgets/Touch';
import { corner, shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';

/**
 * The least a row must have. The remark may be missing altogether, so lists without that field fit
 * too.
 */
type CustomerEntry = Pick<Customer, 'cust_code' | 'cust_company_name'> &
  Partial<Pick<Customer, 'cust_remark'>>;

/**
 * Generic so that `onPress` gives back the owner's own kind of row, with any further fields it
 * has.
 */
interface CustomerListProps<Row extends CustomerEntry> {
  /** `undefined` while they are loading. */
  customerList: readonly Row[] | undefined;
  open: boolean;
  onClose: () => void;
  onPress: (customer: Row) => void;
}

/**
 * The `sched_status` that takes a job out of the open ones.
 */
const ATTENDED = 1;
/**
 * Used both for the rows drawn at first and for the largest batch added later.
 */
const FEW = 50;

/** The times of each customer's open jobs, earliest first. */
const openTimes = (db: CompanyStore): ReadonlyMap<string | null, readonly Date[]> => {
  const times = new Map<string | null, Date[]>();
  // Sorted before they are grouped, so adding each time at the end keeps every customer's times in
  // order. Jobs of A at 9:00, B at 10:00 and A at 11:00 give A 9:00 and 11:00, and B 10:00.
  const jobs = db
    .from('customer_sched_table')
    .where(ne('active_status', 0), ne('sched_status', ATTENDED))
    .sort('sched_date')
    .pick('cust_code', 'sched_date');
  for (const { cust_code, sched_date } of jobs) {
    // A job without a date is left out. A customer with no other jobs gets no entry at all, and
    // his row falls back to an empty list of times.
    if (sched_date) times.set(cust_code, [...(times.get(cust_code) ?? []), sched_date]);
  }
  return times;
};

/**
 * A customer may have several times, each on its own line. An empty remark takes no line.
 */
const CustomerRow = ({ customer, times = [] }: { customer: CustomerEntry; times?: readonly Date[] }) => (
  <>
    <PlainText style={styles.code}>{customer.cust_code}</PlainText>
    <PlainText style={styles.name}>{customer.cust_company_name}</PlainText>
    {Boolean(customer.cust_remark) && <PlainText style={styles.remark}>{customer.cust_remark}</PlainText>}
    {times.map((time, place) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: two jobs may have one time
      <View key={place} style={styles.time}>
        <Icon name="schedule" size={14} color={shade.ink} />
        <PlainText style={styles.remark}>{shownDate(time)}</PlainText>
      </View>
    ))}
  </>
);

/**
 * The text that is searched. The line break keeps the end of the name and the start of the code
 * from running together into one word.
 */
const wordsOf = ({ cust_code, cust_company_name }: CustomerEntry): string =>
  `${cust_company_name}\n${cust_code}`;

/** A list to choose a customer, with the times of their open jobs. The last search is kept. */
export const CustomerList = <Row extends CustomerEntry>({
  customerList,
  open,
  onClose,
  onPress,
}: CustomerListProps<Row>) => {
  const texts = useTexts();
  // Held outside the modal's content, so the text outlasts closing for as long as this component
  // stays mounted.
  const [sought, setSought] = useState('');
  // Jobs are read only while the list is open, and `open` as a dependency makes each opening read
  // them again. Until there are times, the rows show without them.
  const times = useStored((db) => (open ? openTimes(db) : undefined), [open]);
  return (
    <ScreenModal open={open} title={texts.sel_cust} onClose={onClose}>
      <SearchableList
        keepsRows
        preset={sought}
        onSearch={setSought}
        rows={customerList}
        keyOf={({ cust_code }) => cust_code}
        textOf={wordsOf}
        placeholder={texts.search_customer}
        initialNumToRender={FEW}
        maxToRenderPerBatch={FEW}
        onOpen={onPress}
        renderRow={(customer) => (
          <Touch onPress={() => onPress(customer)} style={styles.row}>
            <CustomerRow customer={customer} times={times?.get(customer.cust_code)} />
          </Touch>
        )}
      />
    </ScreenModal>
  );
};

const styles = StyleSheet.create({
  row: {
    gap: space.xs,
    paddingHorizontal: space.m,
    paddingVertical: space.s,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: shade.line,
  },
  code: { ...type.small, fontWeight: '700', color: shade.accent },
  name: { ...type.body, color: shade.ink },
  remark: { ...type.small, color: shade.ink },
  time: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.xs,
    alignSelf: 'flex-start',
    paddingHorizontal: space.s,
    borderRadius: corner.s,
    backgroundColor: shade.ground,
  },
});
