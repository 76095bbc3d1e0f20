import { useDeferredValue, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { askToRemove } from '@/foundation/helper/alerts';
import { nameOf } from '@/outbox/kinds';
import { useHeader } from '@/shell/navigation/useHeader';
import { useScreen } from '@/shell/navigation/useScreen';
import { activeSalesperson } from '@/storage/files/companyList';
import { heldDB } from '@/storage/files/heldStore';
import { holdsAll, wordsOf } from '@/storage/readers/wordSearch';
import { useStored } from '@/storage/useStored';
import { DataList } from '@/widgets/DataList';
import { SearchInput } from '@/widgets/SearchInput';
import { shade, space } from '@/widgets/theme';
import { useLatest } from '@/widgets/useLatest';
import { useTexts } from '@/widgets/useTexts';
import { keepCustomer } from './counting';
import { SavedStockTakeCard } from './SavedStockTakeCard';
import { clearStockTake, offerToSend } from './StockTakeData';
import { readSaved, type SavedCount } from './savedStockTakes';

/** People leave out the blanks of a name. A name that isn't found leaves all of them in view. */
const ofCustomer = (rows: readonly SavedCount[], text: string): readonly SavedCount[] => {
  const matches = holdsAll(wordsOf(text));
  const found = rows.filter(({ cust_company_name }) =>
    matches((cust_company_name ?? '').replaceAll(' ', '')),
  );
  return found.length > 0 ? found : rows;
};

/** One's own stock takes that are still on this phone. */
export const SavedStockTake = () => {
  const texts = useTexts();
  const { navigate } = useScreen();
  useHeader({ title: texts.drafts });
  const [text, setText] = useState('');
  const sought = useDeferredValue(text);
  const rows = useStored(readSaved, []);
  const found = useMemo(() => rows && ofCustomer(rows, sought), [rows, sought]);

  const open = useLatest(({ st_id, cust_code, cust_company_name }: SavedCount) => {
    const customer = { cust_code: cust_code ?? '', cust_name: cust_company_name ?? '' };
    keepCustomer(heldDB(), { owner: activeSalesperson(), st_id }, customer);
    navigate('EditStockTakeBag', { stock: { st_id } });
  });
  const remove = useLatest(async ({ st_id }: SavedCount) => {
    const question = `${nameOf(heldDB(), 'stockTake', String(st_id))}\n${texts.delete_st_take}`;
    if (await askToRemove(question, { yes: texts.delete, no: texts.cancel }))
      clearStockTake(heldDB(), { owner: activeSalesperson(), st_id });
  });
  const transfer = useLatest(({ st_id }: SavedCount) => offerToSend(heldDB(), st_id));

  return (
    <View style={styles.screen}>
      <View style={styles.search}>
        <SearchInput
          autoFocus={false}
          placeholder={`${texts.search_cust}...`}
          returnKeyType="done"
          onChangeText={setText}
          onClearText={() => setText('')}
        />
      </View>
      <DataList
        rows={found}
        keyOf={({ st_id }) => String(st_id)}
        renderRow={(saved) => (
          <SavedStockTakeCard saved={saved} onOpen={open} onDelete={remove} onTransfer={transfer} />
        )}
        contentContainerStyle={styles.rows}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: shade.ground },
  search: {
    paddingHorizontal: space.s,
    backgroundColor: shade.paper,
    borderBottomWidth: 1,
    borderBottomColor: shade.line,
  },
  rows: { paddingBottom: space.s },
});
