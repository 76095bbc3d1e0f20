/*
 * Lists the stored transfers in groups, each under a heading with its warehouses and the number of
 * transfers. A card can open its transfer for editing, delete it or send it, and the last two ask
 * first. The cards just report what was pressed, and the work on the store starts here. Coming to
 * the screen also tidies the stored transfers. An empty list offers a new transfer if the menu has
 * that entry.
 */
import { StyleSheet, View } from 'react-native';
import { askToRemove } from '@/foundation/messages';
import { show } from '@/navigation/go';
import { useHeader } from '@/navigation/useHeader';
import { useOnFocus, useScreen } from '@/navigation/useScreen';
import { isInMenu } from '@/startup/isInMenu';
import { companyDB } from '@/storage/files/companyDB';
import { useStored } from '@/storage/useStored';
import { CountBadge } from '@/widgets/CountBadge';
import { DataList } from '@/widgets/DataList';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { shade, space, type } from '@/widgets/theme';
import { useLatest } from '@/widgets/useLatest';
import { useTexts } from '@/widgets/useTexts';
import { deleteEmptyTransfers, deleteStockTransfer } from './deleteTransfer';
import { SavedTransferCard } from './SavedTransferCard';
import { editSaved, getDraftedStockTransfer, type SavedTransfer, type TransferGroup } from './savedTransfers';
import { isTransferMeant, sendTransfer } from './sendTransfer';
import { takeCorrections } from './transferData';
import { transferText } from './transferTexts';

/**
 * Either warehouse can be empty and is then shown as a dash.
 */
const GroupHead = ({ from, to, transfers }: TransferGroup) => (
  <View style={styles.head}>
    <Icon family="MaterialCommunityIcons" name="warehouse" size={20} color={shade.quiet} />
    <PlainText numberOfLines={1} style={styles.place}>
      {from || '-'}
    </PlainText>
    <Icon name="sync-alt" size={20} color={shade.quiet} />
    <Icon family="MaterialCommunityIcons" name="truck-outline" size={20} color={shade.quiet} />
    <PlainText numberOfLines={1} style={styles.place}>
      {to || '-'}
    </PlainText>
    <View style={styles.count}>
      <CountBadge count={transfers.length} />
    </View>
  </View>
);

/** Stock transfers that have not been sent yet. */
export const SavedStockTransfer = () => {
  const texts = useTexts();
  const { navigate } = useScreen();
  const groups = useStored(getDraftedStockTransfer, []);
  useHeader({ title: texts.saved_stock_transfer });
  useOnFocus(() => {
    const db = companyDB();
    // Goes through all stored transfers before the empty ones are deleted, so the deletion sees
    // them as takeCorrections left them.
    for (const { st_id } of db.from('stock_transfer').pick('st_id')) takeCorrections(db, st_id);
    // Not awaited, so the list can be used while the deletion is still running.
    void deleteEmptyTransfers(db);
  });

  // The transfer is prepared in the store before the edit screen opens, as that screen is given
  // nothing but the id.
  const open = useLatest((st_id: string) => {
    editSaved(companyDB(), st_id);
    navigate('EditStockTransfer', { st_id });
  });
  // The question names the id, so the user can see which transfer is meant. Any answer but yes
  // leaves it stored.
  const remove = useLatest(async (id: string) => {
    const isMeant = await askToRemove(`${id}\n${texts.proceed_del_order}`, {
      yes: texts.delete,
      no: texts.cancel,
    });
    if (isMeant) await deleteStockTransfer(companyDB(), id);
  });
  // A missing warehouse becomes an empty text, because the check expects two texts. The user's
  // answer is awaited before sending, and the question gets the number of lines as well as the
  // places.
  const transfer = useLatest(async ({ st_id, from_location, to_location, count }: SavedTransfer) => {
    const places = { from: from_location ?? '', to: to_location ?? '' };
    if (await isTransferMeant(places, count)) await sendTransfer(companyDB(), st_id);
  });

  return (
    <View style={styles.screen}>
      <DataList
        rows={groups}
        keyOf={({ to }) => to}
        renderRow={(group) => (
          <View>
            <GroupHead {...group} />
            {group.transfers.map((saved) => (
              <SavedTransferCard
                key={saved.st_id}
                transfer={saved}
                onOpen={open}
                onDelete={remove}
                onTransfer={transfer}
              />
            ))}
          </View>
        )}
        emptyText={transferText('none_saved')}
        emptyWhy={transferText('saved_here')}
        emptyAction={
          isInMenu('StockTransfer')
            ? { text: transferText('new_transfer'), onPress: () => show('StockTransfer') }
            : undefined
        }
        contentContainerStyle={styles.rows}
      />
    </View>
  );
};

/**
 * Both warehouse names can shrink, so a long one is cut instead of pushing the rest out. The
 * automatic left margin moves the count to the right edge.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: shade.ground },
  rows: { paddingBottom: space.s },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingHorizontal: space.m,
    paddingTop: space.m,
  },
  place: { ...type.body, flexShrink: 1, fontWeight: '600', color: shade.ink },
  count: { marginLeft: 'auto' },
});
