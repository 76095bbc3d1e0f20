import { type ReactNode, useDeferredValue, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DataList, type DataListProps } from './DataList';
import { foundIn, soughtIn } from './foundIn';
import { noMatch } from './noMatch';
import { SearchInput } from './SearchInput';
import { shade, space } from './theme';

interface SearchableListProps<Row> extends DataListProps<Row> {
  /** What the search looks through, ignoring case. */
  textOf: (row: Row) => string;
  placeholder?: string;
  autoFocus?: boolean;
  /** Looks for each word by itself, in any order; where nothing is found all rows stay. */
  isLenient?: boolean;
  /** Where nothing is found all rows stay. */
  keepsRows?: boolean;
  /** What was sought when the list was open last. */
  preset?: string;
  onSearch?: (text: string) => void;
  /** Stays between the search field and the rows. */
  header?: ReactNode;
}

/** A list with a search field that narrows it while the user types. */
export const SearchableList = <Row,>({
  rows,
  textOf,
  placeholder,
  autoFocus = false,
  isLenient = false,
  keepsRows = isLenient,
  preset = '',
  onSearch,
  header,
  ...list
}: SearchableListProps<Row>) => {
  const [text, setText] = useState(preset);
  const sought = useDeferredValue(soughtIn(text));
  const texts = useMemo(() => rows?.map((row) => textOf(row).toLowerCase()), [rows, textOf]);
  const found = useMemo(() => {
    const matching = rows && texts && foundIn(rows, texts, sought, isLenient);
    return keepsRows && matching?.length === 0 ? rows : matching;
  }, [rows, texts, sought, isLenient, keepsRows]);
  const search = (changed: string) => {
    setText(changed);
    onSearch?.(changed);
  };
  return (
    <View style={styles.list}>
      <View style={styles.search}>
        <SearchInput
          autoFocus={autoFocus}
          placeholder={placeholder}
          preset={preset}
          onChangeText={search}
          onClearText={() => search('')}
        />
      </View>
      {header}
      <DataList
        {...list}
        {...(sought && { emptyPicture: 'search', emptyWhy: noMatch(), emptyAction: undefined })}
        rows={found}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  list: { flex: 1 },
  search: {
    paddingHorizontal: space.s,
    backgroundColor: shade.paper,
    borderBottomWidth: 1,
    borderBottomColor: shade.line,
  },
});
