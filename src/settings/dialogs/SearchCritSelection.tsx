/*
 * Lets the user choose how products are sorted, which search method is used, and which product
 * fields are searched, highlighted and shown on cart lines. The sort, the method and the highlight
 * are stored as soon as they change. The searched and shown fields stay in the dialog's state and
 * go to the caller through `onClose`. Each toggle makes new criteria with `turnSearched` or
 * `turnShown`, and closing puts them in their final form with `settled`.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import * as values from '@/foundation/constants/preferenceValues';
import { flags, isOn } from '@/foundation/state/flags';
import type { TextKey, Texts } from '@/foundation/texts/UiTexts';
import { readPreference, storePreference } from '@/storage/access/userPreferences';
import { searchMethod } from '@/storage/readers/searchMethod';
import { PlainText } from '@/widgets/PlainText';
import { RadioButton } from '@/widgets/RadioButton';
import { ScreenModal } from '@/widgets/ScreenModal';
import { SectionTitle } from '@/widgets/SectionTitle';
import { Toggle } from '@/widgets/Toggle';
import { shade, space, type } from '@/widgets/theme';
import { ChoiceRow } from './ChoiceRow';
import { type Criteria, PRODUCT_FIELDS, settled, turnSearched, turnShown } from './searchCriteria';

interface SearchCritSelectionProps {
  willModalOpen: boolean;
  lang: Texts;
  /** Whether each field is searched. */
  nameValue: boolean;
  codeValue: boolean;
  descriptionValue: boolean;
  remarkValue: boolean;
  /** Whether each field is shown on cart lines. */
  nameValueCart: boolean;
  codeValueCart: boolean;
  descriptionValueCart: boolean;
  remarkValueCart: boolean;
  highlightItem: string;
  /**
   * `search` comes in the order in which fields are searched and `cart` in display order, whatever
   * the order of the taps. With name and remark turned on in both columns, `search` is remark,
   * name and `cart` is name, remark.
   */
  onClose: (chosen: { search: readonly string[]; cart: readonly string[] }) => void;
}

const FIELD_TEXTS: Readonly<Record<(typeof PRODUCT_FIELDS)[number], TextKey>> = {
  [values.PREF_SEARCH_PNAME]: 'product_name',
  [values.PREF_SEARCH_PCODE]: 'prod_code',
  [values.PREF_SEARCH_PDESC]: 'prod_desc',
  [values.PREF_SEARCH_PREMARK]: 'prod_remark',
};

const SORTS: readonly (readonly [value: string, text: TextKey])[] = [
  [values.PREF_SEARCH_SORT_DEF, 'default'],
  [values.PREF_SEARCH_SORT_NAME, 'product_name'],
  [values.PREF_SEARCH_SORT_CODE, 'prod_code'],
  [values.PREF_SEARCH_SORT_READY_STK, 'ready_bal'],
  [values.PREF_SEARCH_SORT_AVBL_STK, 'avail_bal'],
];

const METHODS: readonly (readonly [value: string, title: TextKey, subtitle: TextKey])[] = [
  [values.PREF_SEARCH_OPT_MFS, 'multifunction_search', 'multifunction_search_msg'],
  [values.PREF_SEARCH_OPT_QSA, 'quick_search', 'quick_search_msg'],
  [values.PREF_SEARCH_OPT_UDF, 'udf_search', 'udf_search_msg'],
];

/** Users can't change a method that the back office has set. */
const canChooseMethod = (): boolean =>
  !isOn(flags.app_catalog_lumosearch) && !isOn(flags.app_force_quick_search);

/**
 * The UDF method needs at least one entry in `app_search_udf`; a value that isn't an array counts
 * as none. The method is listed even then, but its row gets no `onPress`.
 */
const isOffered = (method: string): boolean =>
  method !== values.PREF_SEARCH_OPT_UDF ||
  (Array.isArray(flags.app_search_udf) && flags.app_search_udf.length > 0);

/**
 * Turns switches into field names by position, so the arguments must follow the order of
 * `PRODUCT_FIELDS`: name, code, description, remark. `picked(true, false, false, true)` gives name
 * and remark.
 */
const picked = (...isPicked: readonly boolean[]): string[] =>
  PRODUCT_FIELDS.filter((_field, place) => isPicked[place]);

/**
 * Mounted only while the dialog is open, so each opening starts from the stored preferences and
 * the props of that moment. Props that change later don't reach the state.
 */
const Selection = ({ lang, onClose, ...given }: Omit<SearchCritSelectionProps, 'willModalOpen'>) => {
  const [sort, setSort] = useState<string>(() => readPreference('searchSort'));
  // `searchMethod` is asked only if the user may choose. Otherwise the list of methods isn't
  // drawn, and nothing reads this state.
  const [method, setMethod] = useState(() => (canChooseMethod() ? searchMethod() : ''));
  const [criteria, setCriteria] = useState<Criteria>({
    search: picked(given.nameValue, given.codeValue, given.descriptionValue, given.remarkValue),
    cart: picked(given.nameValueCart, given.codeValueCart, given.descriptionValueCart, given.remarkValueCart),
    highlight: given.highlightItem,
  });

  // The highlight can change without a press on a radio button, because turning off the
  // highlighted field moves it. If name is highlighted and name and code are searched, turning off
  // name makes code the highlight, which is stored here. Other changes leave the preference alone.
  const change = (next: Criteria) => {
    if (next.highlight !== criteria.highlight) storePreference('searchHighlight', next.highlight);
    setCriteria(next);
  };
  // The preference is read only on the first render, so the state has to change too, or the mark
  // would stay on the earlier choice.
  const chooseSort = (value: string) => {
    storePreference('searchSort', value);
    setSort(value);
  };
  const chooseMethod = (value: string) => {
    storePreference('searchMethod', value);
    setMethod(value);
  };
  // Toggling leaves the fields in the order of the taps, so `settled` sorts them before they are
  // handed over. It can also replace a highlight that isn't a searched field, which is why the
  // result is compared with the state and stored if it differs. The sort and the method were
  // stored when chosen, so closing has nothing to do for them.
  const close = () => {
    const { search, cart, highlight } = settled(criteria);
    if (highlight !== criteria.highlight) storePreference('searchHighlight', highlight);
    onClose({ search, cart });
  };

  return (
    <ScreenModal open ignoresBack onClose={close} title={lang.preference}>
      <ScrollView>
        <SectionTitle text={lang.search_sort} />
        {SORTS.map(([value, text]) => (
          <ChoiceRow
            key={value}
            title={lang[text]}
            isChosen={value === sort}
            onPress={() => chooseSort(value)}
          />
        ))}
        {canChooseMethod() && (
          <>
            <SectionTitle text={lang.lumosearch} />
            {METHODS.map(([value, title, subtitle]) => (
              <ChoiceRow
                key={value}
                title={lang[title]}
                subtitle={lang[subtitle]}
                isChosen={value === method}
                onPress={isOffered(value) ? () => chooseMethod(value) : undefined}
              />
            ))}
          </>
        )}
        <View style={[styles.fieldRow, styles.heading]}>
          <PlainText style={[styles.column, styles.name]}>{lang.highlight}</PlainText>
          <PlainText style={styles.column}>{lang.cart}</PlainText>
          <PlainText style={styles.column}>{lang.search_prod}</PlainText>
        </View>
        {PRODUCT_FIELDS.map((field) => {
          const text = lang[FIELD_TEXTS[field]];
          // Only a searched field can be highlighted, so the radio button gives way to plain text
          // while the field's search toggle is off.
          const isSearched = criteria.search.includes(field);
          return (
            <View key={field} style={styles.fieldRow}>
              <View style={styles.name}>
                {isSearched ? (
                  <RadioButton
                    text={text}
                    active={criteria.highlight === field}
                    click={() => change({ ...criteria, highlight: field })}
                  />
                ) : (
                  <PlainText style={styles.label}>{text}</PlainText>
                )}
              </View>
              <View style={styles.switch}>
                <Toggle
                  aria-label={`${text}, ${lang.cart}`}
                  value={criteria.cart.includes(field)}
                  onValueChange={(isShown) => change(turnShown(criteria, field, isShown))}
                />
              </View>
              <View style={styles.switch}>
                <Toggle
                  aria-label={`${text}, ${lang.search_prod}`}
                  value={isSearched}
                  onValueChange={(isOnNow) => change(turnSearched(criteria, field, isOnNow))}
                />
              </View>
            </View>
          );
        })}
      </ScrollView>
    </ScreenModal>
  );
};

/** How products are searched, and which of their fields are shown. */
export const SearchCritSelection = ({ willModalOpen, ...others }: SearchCritSelectionProps) =>
  willModalOpen ? <Selection {...others} /> : null;

/**
 * The width shared by the headings and the toggles below them, which keeps the two columns
 * aligned.
 */
const COLUMN = 88;

/**
 * The first heading cell uses `column` and then `name`. The order matters: `name` takes back the
 * fixed width and the centring, and its `flex` fills the space that the two columns leave.
 */
const styles = StyleSheet.create({
  heading: { marginTop: space.m },
  fieldRow: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: space.m,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: shade.line,
  },
  column: { ...type.small, width: COLUMN, fontWeight: '600', textAlign: 'center', color: shade.quiet },
  name: { flex: 1, width: undefined, textAlign: 'left' },
  label: { ...type.body, color: shade.ink },
  switch: { width: COLUMN, alignItems: 'center' },
});
