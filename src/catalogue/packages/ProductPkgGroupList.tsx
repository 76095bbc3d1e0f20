/*
 * Lets the user search the available packages or groups and pick one. ProductPkgGroupList supplies
 * the modal, and Choices inside it reads the entries from storage, filters them by code and name,
 * and reports the chosen entry before closing. The same search text drives both the filter and the
 * highlighted words.
 */
import { useDeferredValue, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TITLE_PACKAGE } from '@/foundation/constants/values';
import { searchIn, wordsOf } from '@/storage/readers/wordSearch';
import { useStored } from '@/storage/useStored';
import { DataList } from '@/widgets/DataList';
import { noMatch } from '@/widgets/noMatch';
import { ScreenModal } from '@/widgets/ScreenModal';
import { SearchInput } from '@/widgets/SearchInput';
import { shade, space } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { ItemTreeView } from './ItemTreeView';
import { type Choice, choicesOf } from './packageChoices';
import { packageText } from './packageTexts';

interface ProductPkgGroupListProps {
  willModalOpen: boolean;
  whatToLoad: string;
  onClose: () => void;
  onSelectItem: (item: Choice) => void;
}

const Choices = ({ whatToLoad, onClose, onSelectItem }: Omit<ProductPkgGroupListProps, 'willModalOpen'>) => {
  const texts = useTexts();
  const [query, setQuery] = useState('');
  // The input stays responsive while typing, because the filter and the highlighting follow in a
  // later render with lower priority.
  const sought = useDeferredValue(query);
  const choices = useStored((db) => choicesOf(db, whatToLoad === TITLE_PACKAGE), [whatToLoad]);
  // The search is prepared once per set of choices, and a new query only runs it again.
  const search = useMemo(() => searchIn(choices ?? [], ({ code, name }) => [code, name]), [choices]);
  const found = useMemo(() => search(sought), [search, sought]);
  const keywords = useMemo(() => wordsOf(sought), [sought]);
  // The caller may reopen the list after a failed choice, so it has to be told before the list
  // closes.
  const choose = (item: Choice) => {
    onSelectItem(item);
    onClose();
  };
  // Until the choices are read, rows is undefined rather than an empty list, so loading can be
  // told apart from finding nothing.
  return (
    <>
      <View style={styles.search}>
        <SearchInput placeholder={texts.search} onChangeText={setQuery} onClearText={() => setQuery('')} />
      </View>
      <DataList
        rows={choices && found}
        keyOf={({ code }) => code}
        renderRow={(item) => <ItemTreeView data={item} keywords={keywords} onClick={choose} />}
        emptyPicture={keywords.length > 0 ? 'search' : undefined}
        emptyWhy={keywords.length > 0 ? noMatch() : packageText('none')}
        initialNumToRender={8}
      />
    </>
  );
};

/** Searches for the package or group to add. */
export const ProductPkgGroupList = ({ willModalOpen, onClose, ...choices }: ProductPkgGroupListProps) => {
  const texts = useTexts();
  return (
    <ScreenModal open={willModalOpen} onClose={onClose} title={texts.search_prod} ignoresBack>
      <Choices {...choices} onClose={onClose} />
    </ScreenModal>
  );
};

const styles = StyleSheet.create({
  search: { paddingHorizontal: space.s, borderBottomWidth: 1, borderBottomColor: shade.line },
});
