import { type ReactNode, useDeferredValue, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { dquote } from '@/foundation/helper/text';
import { DataList, type DataListProps } from './DataList';
import { SearchInput } from './SearchInput';
import { shade, space } from './theme';

interface SearchableListProps<Row> extends DataListProps<Row> {
  /** What the search looks through, ignoring case. */
  textOf: (row: Row) => string;
  placeholder?: string;
  autoFocus?: boolean;
  /** Stays between the search field and the rows. */
  header?: ReactNode;
}

/** A list with a search field that narrows it while the user types. */
export const SearchableList = <Row,>({
  rows,
  textOf,
  placeholder,
  autoFocus = false,
  header,
  ...list
}: SearchableListProps<Row>) => {
  const [text, setText] = useState('');
  const sought = useDeferredValue(dquote(text).trim().toLowerCase());
  const texts = useMemo(() => rows?.map((row) => textOf(row).toLowerCase()), [rows, textOf]);
  const found = useMemo(
    () => (sought ? rows?.filter((_, index) => texts?.[index]?.includes(sought)) : rows),
    [rows, texts, sought],
  );
  return (
    <View style={styles.list}>
      <View style={styles.search}>
        <SearchInput
          autoFocus={autoFocus}
          placeholder={placeholder}
          onChangeText={setText}
          onClearText={() => setText('')}
        />
      </View>
      {header}
      <DataList {...list} emptyPicture={sought ? 'search' : list.emptyPicture} rows={found} />
    </View>
  );
};

const styles = StyleSheet.create({
  list: { flex: 1 },
  search: { paddingHorizontal: space.s, borderBottomWidth: 1, borderBottomColor: shade.line },
});
