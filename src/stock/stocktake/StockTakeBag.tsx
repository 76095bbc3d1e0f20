/*
 * Shows the lines counted for a customer and offers the steps around them: choosing the customer,
 * searching, using a template, clearing and saving a draft. `useCounting` turns the `stock`
 * parameter into `counting`, the key under which lines and customer are read and written. One
 * stored query supplies the data, and the actions write to the database and not to local state.
 * Only the product whose details are open is kept in the component.
 */
import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  type CountedCustomer,
  type CountedLine,
  keepCustomer,
  readCustomer,
  readLines,
} from '@/fieldwork/counting';
import { mustVisitToCount } from '@/fieldwork/roleRules';
import { readVisit } from '@/fieldwork/visit';
import { PREF_SEARCH_CRITERIA } from '@/foundation/constants/keys';
import { SELECTINGCUSTOMER_FROM_STOCKTAKE } from '@/foundation/constants/values';
import { notify, tellMissing } from '@/foundation/messages';
import { followVisit } from '@/navigation/followVisit';
import { ScreenFooter } from '@/navigation/ScreenFooter';
import { useHeader } from '@/navigation/useHeader';
import { useScreen } from '@/navigation/useScreen';
import { companyDB } from '@/storage/files/companyDB';
import { chosenFields } from '@/storage/readers/productFields';
import { useStored } from '@/storage/useStored';
import { Button } from '@/widgets/Button';
import { CustomerSearchBar } from '@/widgets/CustomerSearchBar';
import { DataList } from '@/widgets/DataList';
import { HeaderIcon } from '@/widgets/HeaderIcon';
import { PlainText } from '@/widgets/PlainText';
import { shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { countedLines } from './countedLines';
import { countText } from './countTexts';
import { StockTakeBagItem } from './StockTakeBagItem';
import { clearStockTake, saveStockTakeData } from './StockTakeData';
import { StockTakeProductInfo } from './StockTakeProductInfo';
import { type CountingParams, useCounting } from './useCounting';

declare module '@/navigation/params' {
  interface ScreenParams {
    StockTakeBag: CountingParams;
  }
}

/**
 * Both route tables have the same keys, so the actions can use `routes.search` without asking
 * which table applies. `as const` keeps the exact route names for `navigate`.
 */
const BAG_ROUTES = {
  customer: 'CustomerSelect',
  search: 'StockTake',
  template: 'StockTakeTemplate',
} as const;
const SAVED_ROUTES = {
  customer: 'EditCustomerSelect',
  search: 'EditStockTake',
  template: 'EditStockTakeTemplate',
} as const;

/**
 * Stands in while no search fields are stored or the query has no result yet. As a constant
 * outside the component it stays the same array, which spares the memoised rows a redraw.
 */
const NAME_ONLY: readonly string[] = ['product_name'];

/** The counts at one customer: the current stock take or a reopened draft. */
export const StockTakeBag = () => {
  const texts = useTexts();
  const { navigate, goBack, getParam } = useScreen<'StockTakeBag'>();
  const stock = getParam('stock');
  const counting = useCounting(stock);
  // With a `stock` parameter, the edit routes are used. The same `stock` is passed on to the
  // search and the templates, so they work on the same count.
  const routes = stock ? SAVED_ROUTES : BAG_ROUTES;
  const stored = useStored(
    (db) => ({
      lines: readLines(db, counting),
      customer: readCustomer(db, counting),
      fields: chosenFields(db, PREF_SEARCH_CRITERIA)?.pref_list ?? NAME_ONLY,
      followsVisit: mustVisitToCount(db, counting.owner),
    }),
    [counting],
  );
  const [shown, setShown] = useState<string>();
  // Never changes, so opening a product doesn't redraw the memoised rows.
  const open = useCallback(({ product_code }: CountedLine) => setShown(product_code), []);

  // Without a query result, `lines` stays undefined, which differs from an empty bag, and `count`
  // is 0, so the buttons for clearing and drafting start disabled.
  const { lines, customer, fields = NAME_ONLY, followsVisit } = stored ?? {};
  const count = lines?.length ?? 0;
  const custCode = customer?.cust_code ?? '';

  // Takes the place of a free choice if the count is bound to a visit. With a visit started and no
  // customer in the bag, the visited customer is put back. Otherwise `followVisit` takes over and
  // is told whether the bag has a customer.
  const chooseVisited = () => {
    const { startedAt, customer: visited } = readVisit(companyDB(), counting.owner);
    // Emptying the bag also clears the customer, but the visit continues.
    if (startedAt && !custCode) keepCustomer(companyDB(), counting, visited);
    else followVisit(custCode !== '');
  };
  const chooseCustomer = () => {
    if (followsVisit) return chooseVisited();
    navigate(routes.customer, {
      from: SELECTINGCUSTOMER_FROM_STOCKTAKE,
      // The pick is stored under this count, and the query above supplies the name that is shown.
      onGoBack: (picked) => keepCustomer(companyDB(), counting, picked),
    });
  };

  // Wraps an action so that it needs a customer. The check is made at the tap, not when the
  // handler is built. Without a customer, the user gets a message with `chooseCustomer` as the way
  // on; the action itself isn't resumed afterwards and has to be tapped again.
  const withCustomer = (work: (chosen: CountedCustomer) => void) => () => {
    if (customer?.cust_code) work(customer);
    else void tellMissing(texts.plz_sel_cust, chooseCustomer);
  };
  const openTemplates = withCustomer(() => navigate(routes.template, { stock }));
  // Saves before navigating, so the next screen can find the count.
  const draft = withCustomer((chosen) => {
    saveStockTakeData(companyDB(), counting, chosen);
    navigate('EditSavedStockTake');
  });
  // Clears without a question and offers to undo it instead. `clearStockTake` returns the function
  // that brings the count back, and the notice gets it as its action. After clearing a reopened
  // stock take, the screen closes.
  const clear = () => {
    const onPress = clearStockTake(companyDB(), counting);
    notify(countText('cleared'), { action: { text: texts.undo.toUpperCase(), onPress } });
    if (stock) goBack();
  };

  useHeader({
    title: texts.stock_take,
    right: <HeaderIcon name="assignment" label={countText('template')} onPress={openTemplates} />,
  });

  // The search is open without a customer, unlike templates and drafts. Clearing and drafting need
  // at least one line.
  return (
    <View style={styles.screen}>
      <CustomerSearchBar
        customer={customer?.cust_name || custCode}
        search={texts.search}
        onCustomer={chooseCustomer}
        onSearch={() => navigate(routes.search, { stock })}
      />
      <View style={styles.list}>
        <DataList
          rows={lines}
          keyOf={({ product_code }) => product_code}
          renderRow={(line) => <StockTakeBagItem line={line} searchFields={fields} onPress={open} />}
          emptyPicture="empty"
          emptyText={countText('bag_empty')}
          initialNumToRender={12}
        />
      </View>
      <ScreenFooter style={styles.foot}>
        <Button kind="danger" text={texts.clear} disabled={count === 0} onPress={clear} />
        <PlainText style={styles.count}>{countedLines(texts.total_qty, count).toUpperCase()}</PlainText>
        <Button text={texts.draft} disabled={count === 0} onPress={draft} />
      </ScreenFooter>
      {shown !== undefined && (
        <StockTakeProductInfo productCode={shown} custCode={custCode} onDismiss={() => setShown(undefined)} />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: shade.paper },
  list: { flex: 1 },
  foot: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    padding: space.s,
    borderTopWidth: 1,
    borderTopColor: shade.line,
  },
  count: { ...type.body, flex: 1, fontWeight: '600', textAlign: 'center', color: shade.ink },
});
