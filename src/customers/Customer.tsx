/*
 * Shows either the customers found by a search or only those with a schedule, and leads from a
 * pressed row to a pick. The caller from `useCaller` shapes the row actions, the loading of
 * customers and the pick itself. A press on a customer with schedules opens these first; otherwise
 * `pick` is called at once. When `useCustomerPick` then offers branches, a branch picker opens
 * above whichever window is already there. The `marks` that come with the customers decide both
 * what a row displays and what a press on it does.
 */
import { useCallback, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { onlyOne } from '@/foundation/helper/onlyOne';
import { flags, isOn } from '@/foundation/state/flags';
import { navigate, show as openMenuEntry } from '@/navigation/go';
import { useScreen } from '@/navigation/useScreen';
import { DataList, type DataListProps } from '@/widgets/DataList';
import { noMatch } from '@/widgets/noMatch';
import { ScreenModal } from '@/widgets/ScreenModal';
import { SearchInput } from '@/widgets/SearchInput';
import { SwitchRow } from '@/widgets/SwitchRow';
import { shade, space } from '@/widgets/theme';
import { useLatest } from '@/widgets/useLatest';
import { useSearchTop } from '@/widgets/useSearchTop';
import { useTexts } from '@/widgets/useTexts';
import { BranchSelectorModal } from './BranchSelectorModal';
import { CustomerListItem } from './CustomerListItem';
import type { ListedCustomer } from './customerList';
import { customerText } from './customerTexts';
import { useLastDocument } from './last/useLastDocument';
import { openStatement } from './openStatement';
import { type RowAction, rowActions } from './rowActions';
import { SchedulesModal } from './SchedulesModal';
import { ShowOptions } from './ShowOptions';
import { useAgeingReport } from './useAgeingReport';
import { useCaller } from './useCaller';
import { useCustomerPick } from './useCustomerPick';
import { useCustomerSearch } from './useCustomerSearch';
import { useCustomers } from './useCustomers';
import { useListHeader } from './useListHeader';
import { SHOWN_IN_LIST, useRowDetails } from './useRowDetails';

/**
 * Stands outside the component so that the list gets the same function at each render.
 */
const codeOf = ({ cust_code }: ListedCustomer): string => cust_code;

/** The customer list, also used by every screen that needs a customer. */
export const Customer = () => {
  const texts = useTexts();
  const caller = useCaller();
  // `renderRow` depends on this array, so it should change only with the caller.
  const actions = useMemo(() => rowActions(caller), [caller]);
  const { shown, show } = useRowDetails(SHOWN_IN_LIST);
  const { customers, marks, refresh } = useCustomers(caller, shown);
  const { pick, offered, chooseBranch, cancel } = useCustomerPick(caller);

  // Decides both whether the switch below the list exists and how it starts: with schedules in
  // use, the list opens with the scheduled customers only.
  const hasSchedules = caller.name === 'visit' && isOn(flags.app_checkin_has_sched);
  const [onlyScheduled, setOnlyScheduled] = useState(hasSchedules);
  // The customer whose schedules are open; `undefined` closes them.
  const [visited, setVisited] = useState<ListedCustomer>();
  const [showsOptions, setShowsOptions] = useState(false);
  const { getParam, goBack } = useScreen<'Customer'>();
  const last = useLastDocument({
    openDocument: () => caller.document?.(getParam('order')),
    pick: (customer, addLines) => pick({ customer, addLines }),
    leave: goBack,
  });

  const { text, setText, sought, found, isAsking } = useCustomerSearch(customers, shown);
  const searchTop = useSearchTop<ListedCustomer>(sought);
  // Stays `undefined` as long as `customers` is, so that a list still to come isn't taken for an
  // empty one.
  const scheduled = useMemo(
    () => customers?.filter(({ cust_code }) => marks.schedules.has(cust_code)),
    [customers, marks],
  );

  const ageing = useAgeingReport();
  useListHeader({
    caller,
    isSearching: isAsking || ageing.isAsking,
    refresh,
    onOptions: () => setShowsOptions(true),
    // With `app_ageing_debtor` on, the report is asked for and drawn on this screen; otherwise
    // another screen opens.
    onInsight: () => (isOn(flags.app_ageing_debtor) ? ageing.ask() : navigate('CustomerInsight')),
  });

  // The schedules come first because the pick made from them carries the chosen schedule along. A
  // pick made here has none.
  const press = useLatest((customer: ListedCustomer) => {
    if (marks.schedules.has(customer.cust_code)) setVisited(customer);
    else pick({ customer });
  });
  // `isLong` matters only for the action left after the first three: a long press shows the last
  // document, a short one copies it.
  const act = useLatest((action: RowAction, customer: ListedCustomer, isLong = false) => {
    if (action === 'schedules') setVisited(customer);
    else if (action === 'statement') openStatement(customer.cust_code);
    else if (action === 'quickOrder') pick({ customer, isQuickOrder: true });
    else if (isLong) last.show(customer);
    else last.copy(customer);
  });

  // `CustomerListItem` is memoised, so it gets `press` and `act` themselves and not new functions
  // for each row. Whatever a row displays must come from the dependencies below, or it would go
  // stale.
  const renderRow = useCallback(
    (customer: ListedCustomer) => (
      <CustomerListItem
        customer={customer}
        shown={shown}
        actions={actions}
        hasDocuments={marks.withDocuments.has(customer.cust_code)}
        hasOpenSchedule={marks.schedules.has(customer.cust_code)}
        lastVisit={marks.lastVisits.get(customer.cust_code)}
        onPress={press}
        onAction={act}
      />
    ),
    [shown, actions, marks, press, act],
  );

  // The scheduled list is checked first: its search field is hidden, but a text typed earlier may
  // still be in `sought` and has no effect on that list.
  const empty = (): Pick<DataListProps<ListedCustomer>, 'emptyPicture' | 'emptyWhy' | 'emptyAction'> => {
    if (onlyScheduled) return { emptyWhy: customerText('none_scheduled') };
    if (sought) return { emptyPicture: 'search', emptyWhy: noMatch() };
    const toSettings = { text: texts.setting, onPress: () => openMenuEntry('Settings') };
    return { emptyWhy: customerText('no_customers'), emptyAction: toSettings };
  };

  // Made once and placed below: inside the schedules if they are open, otherwise by itself unless
  // the window of the last document is open. That window is handed the picker too.
  const branchPicker = offered && (
    <BranchSelectorModal
      branches={offered.branches}
      name={offered.choice.customer.cust_company_name ?? ''}
      onClose={() => {
        // Closing the picker gives up the pick and also the window of the last document, from
        // which the pick may have come.
        cancel();
        last.close();
      }}
      onChoose={chooseBranch}
    />
  );
  // The `key` of the list differs between the two modes, so switching mounts a new list instead of
  // keeping the state of the other.
  return (
    <View style={styles.screen}>
      {!onlyScheduled && (
        <View style={styles.search}>
          <SearchInput
            autoFocus={caller.isUrgent === true}
            preset={text}
            placeholder={`${texts.search_cust}...`}
            onChangeText={setText}
            onClearText={() => setText('')}
            onSubmit={() => {
              // `sought` can lag behind the typing. With 'abc' typed and 'ab' still sought,
              // `found` belongs to the older text, and its single customer might be the wrong one,
              // so nothing is opened.
              const only = sought !== '' && sought === text.trim() && onlyOne(found);
              // Goes through `press`, so schedules come first here too.
              if (only) press(only);
            }}
          />
        </View>
      )}
      <View style={styles.list}>
        <DataList
          key={onlyScheduled ? 'scheduled' : 'search'}
          {...searchTop}
          rows={onlyScheduled ? scheduled : found}
          keyOf={codeOf}
          renderRow={renderRow}
          {...empty()}
        />
      </View>
      {hasSchedules && (
        <SwitchRow title={texts.show_sched_cust} value={onlyScheduled} onChange={setOnlyScheduled} />
      )}
      {ageing.report}
      <ScreenModal open={showsOptions} title={texts.option} onClose={() => setShowsOptions(false)}>
        <ShowOptions labels={texts} shown={shown} onShow={show} />
      </ScreenModal>
      {last.window(branchPicker)}
      {visited ? (
        // Phones can't open a modal while another one closes, so the branches open above the schedules.
        <SchedulesModal
          schedules={marks.schedules.get(visited.cust_code) ?? []}
          onClose={() => setVisited(undefined)}
          onPress={(schedule) => pick({ customer: visited, schedule })}
        >
          {branchPicker}
        </SchedulesModal>
      ) : (
        !last.isOpen && branchPicker
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: shade.paper },
  search: { paddingHorizontal: space.s, borderBottomWidth: 1, borderBottomColor: shade.line },
  list: { flex: 1 },
});
