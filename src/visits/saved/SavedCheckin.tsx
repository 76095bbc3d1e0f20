import { useDeferredValue, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { savedFinder } from '@/cart/saved/savedFinder';
import { activeSalesperson } from '@/storage/files/companyList';
import { heldDB } from '@/storage/files/heldStore';
import { useStored } from '@/storage/useStored';
import { DataList } from '@/widgets/DataList';
import { SearchInput } from '@/widgets/SearchInput';
import { shade, space } from '@/widgets/theme';
import { useLatest } from '@/widgets/useLatest';
import { useTexts } from '@/widgets/useTexts';
import { visitText } from '../visitTexts';
import { CheckInItems } from './CheckInItems';
import { openSavedVisit } from './openSavedVisit';
import { type SavedVisit, savedVisits } from './savedVisits';
import { deleteVisit, transferVisit } from './transferVisit';

const NONE: readonly SavedVisit[] = [];
const idOf = ({ check_in_id }: SavedVisit): string => check_in_id;

/** The visits that are saved on this device and still have to go to the office. */
export const SavedCheckin = () => {
  const texts = useTexts();
  const owner = activeSalesperson();
  const visits = useStored((db) => savedVisits(db, owner), [owner]) ?? NONE;
  const [query, setQuery] = useState('');
  const sought = useDeferredValue(query);
  const find = useMemo(() => savedFinder(visits), [visits]);
  const found = useMemo(() => find(sought), [find, sought]);

  const open = useLatest((id: string) => openSavedVisit(heldDB(), id));
  const transfer = useLatest((id: string) => transferVisit(heldDB(), id));
  const remove = useLatest((id: string) => deleteVisit(heldDB(), id));
  return (
    <View style={styles.screen}>
      <View style={styles.search}>
        <SearchInput
          autoFocus={false}
          returnKeyType="done"
          placeholder={`${texts.search_cust}...`}
          onChangeText={setQuery}
          onClearText={() => setQuery('')}
        />
      </View>
      <DataList
        // Who finds nobody sees all of them.
        rows={found.length > 0 ? found : visits}
        keyOf={idOf}
        renderRow={(visit) => (
          <CheckInItems itemSource={visit} onClick={open} onTransferClick={transfer} onDeleteClick={remove} />
        )}
        emptyText={visitText('none_saved')}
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
