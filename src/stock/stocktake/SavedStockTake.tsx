/*
 * Draws a searchable list of saved counts and ties each card to three actions: open, delete and
 * transfer. The rows come from a stored query, and the actions find their stock take by `st_id`,
 * which is also the list key. Deleting asks first, and `offerToSend` takes care of the transfer.
 */
import { StyleSheet, View } from 'react-native';
import { askToRemove } from '@/foundation/messages';
import { show } from '@/navigation/go';
import { useHeader } from '@/navigation/useHeader';
import { useScreen } from '@/navigation/useScreen';
import { nameOf } from '@/outbox/kinds';
import { isUnderWay } from '@/outbox/progress';
import { isInMenu } from '@/startup/isInMenu';
import { companyDB } from '@/storage/files/companyDB';
import { activeSalesperson } from '@/storage/files/companyList';
import { useStored } from '@/storage/useStored';
import { SearchableList } from '@/widgets/SearchableList';
import { shade, space } from '@/widgets/theme';
import { useLatest } from '@/widgets/useLatest';
import { useTexts } from '@/widgets/useTexts';
import { countText } from './countTexts';
import { offerToSend } from './offerToSend';
import { SavedStockTakeCard } from './SavedStockTakeCard';
import { clearStockTake } from './StockTakeData';
import { type ListedStockTake, readSaved } from './savedStockTakes';

/** Users search for names without typing the spaces. */
const customerOf = ({ cust_company_name }: ListedStockTake): string =>
  (cust_company_name ?? '').replaceAll(' ', '');

/** The user's stock takes that are still on this phone. */
export const SavedStockTake = () => {
  const texts = useTexts();
  const { navigate } = useScreen();
  useHeader({ title: texts.drafts });
  // The screen keeps no copy of the rows. The actions write to the database and leave the list to
  // this query.
  const rows = useStored(readSaved, []);

  const open = useLatest(({ st_id }: ListedStockTake) => {
    // While the outbox is busy with this stock take, a tap does nothing, so it can't be edited
    // halfway through. The outbox takes ids as text, hence `String`.
    if (!isUnderWay('stockTake', String(st_id))) navigate('EditStockTakeBag', { stock: { st_id } });
  });
  // The question has the name of the stock take on its first line. Nothing is cleared unless the
  // user agrees. The undo function that `clearStockTake` returns isn't used here, so a confirmed
  // deletion is final on this screen.
  const remove = useLatest(async ({ st_id }: ListedStockTake) => {
    const question = `${nameOf(companyDB(), 'stockTake', String(st_id))}\n${texts.delete_st_take}`;
    if (await askToRemove(question, { yes: texts.delete, no: texts.cancel }))
      clearStockTake(companyDB(), { owner: activeSalesperson(), st_id });
  });
  const transfer = useLatest(({ st_id }: ListedStockTake) => offerToSend(companyDB(), st_id));

  // An empty list offers a new count only if 'StockTakeBag' is in the menu.
  return (
    <View style={styles.screen}>
      <SearchableList
        isLenient
        rows={rows}
        keyOf={({ st_id }) => String(st_id)}
        textOf={customerOf}
        placeholder={`${texts.search_cust}...`}
        onOpen={open}
        renderRow={(saved) => (
          <SavedStockTakeCard saved={saved} onOpen={open} onDelete={remove} onTransfer={transfer} />
        )}
        emptyWhy={countText('saved_here')}
        emptyAction={
          isInMenu('StockTakeBag')
            ? { text: countText('new_count'), onPress: () => show('StockTakeBag') }
            : undefined
        }
        contentContainerStyle={styles.rows}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: shade.ground },
  rows: { paddingBottom: space.s },
});
