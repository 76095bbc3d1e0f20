/*
 * Shows the search for bundles in a modal, with a text field above the list of results. The query,
 * the results and the open state belong to the `search` object from the caller, so the caller can
 * show the same query elsewhere, as the top bar of the segments does. Choosing a result resets the
 * search first and then hands the result to `onPress`.
 */
import { StyleSheet, View } from 'react-native';
import { HighlightedText } from '@/products/search/HighlightedText';
import { DataList } from '@/widgets/DataList';
import { Icon } from '@/widgets/Icon';
import { noMatch } from '@/widgets/noMatch';
import { ScreenModal } from '@/widgets/ScreenModal';
import { SearchInput } from '@/widgets/SearchInput';
import { Touch } from '@/widgets/Touch';
import { shade, space, TOUCH, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import type { BundleResult, BundleSearching } from './useBundleSearch';

interface BundleSearchProps {
  search: BundleSearching;
  /** Hides the name of the event in each result. */
  skipParent?: boolean;
  /**
   * Runs after the query has been cleared and the modal told to close, so it can navigate at once.
   */
  onPress: (result: BundleResult) => void;
}

interface ResultProps extends Omit<BundleSearchProps, 'search'> {
  result: BundleResult;
}

const Result = ({ result, skipParent, onPress }: ResultProps) => {
  // `second` and `third` share one line: `third` follows an arrow if `redirect_name` is
  // `subchild`. An empty `second` hides the whole line, including `third`.
  const { first, second, third, keyword, highlight, redirect_name } = result;
  // Marks the matched words in one line only. With a `highlight` of 2, the second text gets
  // `keyword`, while the first and third get an empty list and stay plain even if they contain the
  // same words.
  const wordsIn = (line: number): readonly string[] => (line === highlight ? keyword : []);
  return (
    <Touch onPress={() => onPress(result)} style={styles.result}>
      {!skipParent && <HighlightedText text={first} words={wordsIn(1)} style={styles.event} />}
      {second !== '' && (
        <View style={styles.line}>
          <HighlightedText text={second} words={wordsIn(2)} style={styles.text} />
          {redirect_name === 'subchild' && (
            <>
              <Icon name="arrow-forward" size={16} color={shade.quiet} />
              <HighlightedText text={third} words={wordsIn(3)} style={styles.text} />
            </>
          )}
        </View>
      )}
    </Touch>
  );
};

/** Searches events, their segments and goods. Keeps the text until the user selects a result. */
export const BundleSearch = ({ search, skipParent, onPress }: BundleSearchProps) => {
  // The empty list has two meanings. A query of nothing but spaces counts as not started and shows
  // the search prompt, while other text shows that there are no items, with a reason from
  // `noMatch`.
  const texts = useTexts();
  // Results are keyed by their place in the list, so a row can be reused for another result when
  // the query changes. `Result` holds no state that could be carried over; state added there would
  // need a different key.
  const { query, setQuery, results, isOpen, isSearching, close } = search;
  return (
    <ScreenModal open={isOpen} onClose={close} title={texts.search}>
      <View style={styles.search}>
        <SearchInput
          preset={query}
          autoCapitalize="none"
          placeholder={texts.search_bundle}
          showLoading={isSearching}
          onChangeText={setQuery}
          onClearText={() => setQuery('')}
        />
      </View>
      <DataList
        rows={results}
        keyOf={(_, place) => String(place)}
        renderRow={(result) => (
          <Result
            result={result}
            skipParent={skipParent}
            onPress={(chosen) => {
              // Cleared here and not in `onClose`, where the modal only calls `close`. Both calls
              // come before `onPress`, since that may open another screen and the modal shouldn't
              // remain open over it.
              setQuery('');
              close();
              onPress(chosen);
            }}
          />
        )}
        emptyPicture="search"
        {...(query.trim() === ''
          ? { emptyText: texts.search_bundle }
          : { emptyText: texts.no_items, emptyWhy: noMatch() })}
      />
    </ScreenModal>
  );
};

const styles = StyleSheet.create({
  search: { paddingHorizontal: space.s, borderBottomWidth: 1, borderBottomColor: shade.line },
  result: {
    minHeight: TOUCH,
    justifyContent: 'center',
    gap: space.xs,
    paddingHorizontal: space.m,
    paddingVertical: space.s,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: shade.line,
  },
  event: { ...type.body, fontWeight: '600', color: shade.ink },
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: space.xs },
  text: { ...type.body, flexShrink: 1, color: shade.ink },
});
