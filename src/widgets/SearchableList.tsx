import { type ReactNode, useDeferredValue, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { onlyOne } from '@/foundation/helper/onlyOne';
import { DataList, type DataListProps } from './DataList';
import { foundIn, soughtIn } from './foundIn';
import { noMatch } from './noMatch';
import { SearchInput } from './SearchInput';
import { shade, space } from './theme';

interface SearchableListProps<Row> extends DataListProps<Row> {
  /** The text to search, ignoring case. */
  textOf: (row: Row) => string;
  placeholder?: string;
  autoFocus?: boolean;
  /** Matches each word separately, in any order. If nothing matches, all rows stay visible. */
  isLenient?: boolean;
  /** Shows all rows if nothing matches. */
  keepsRows?: boolean;
  /** The initial search text, for example from the last time. */
  preset?: string;
  onSearch?: (text: string) => void;
  /** Opens a row. Enter calls it when the search finds only one. */
  onOpen?: (row: Row) => unknown;
  /** Shown between the search field and the rows. */
  header?: ReactNode;
}

/** A list with a search field that filters as the user types. */
export const SearchableList = <Row,>({
  rows,
  textOf,
  placeholder,
  autoFocus = false,
  isLenient = false,
  keepsRows = isLenient,
  preset = '',
  onSearch,
  onOpen,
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
          onSubmit={() => {
            // What was typed last may not be shown yet.
            const now = soughtIn(text);
            const only = now && rows && texts && onlyOne(foundIn(rows, texts, now, isLenient));
            if (only) onOpen?.(only);
          }}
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
