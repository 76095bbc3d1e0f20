/*
 * Chooses the input for the search screen: a grid of user-defined fields if the settings contain
 * any, otherwise a single text field. Both get the same ref, so the screen can focus whichever is
 * shown. The text is owned by the caller, and the customer's name is added in both cases.
 */
import type { RefObject } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import { SearchInput } from '@/widgets/SearchInput';
import { space } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { CUSTOMER_BAR, CustomerAboveKeyboard } from './CustomerAboveKeyboard';
import type { SearchSettings } from './searchSettings';
import { UdfFields } from './UdfFields';
import type { useTyping } from './useTyping';
import type { UdfSearch } from './useUdfSearch';

interface SearchEntryProps {
  settings: Pick<SearchSettings, 'udfFields' | 'customer'>;
  /**
   * The result of submit is ignored here, so the caller may pass an async function.
   */
  typing: Pick<ReturnType<typeof useTyping>, 'text' | 'change'> & { readonly submit: () => unknown };
  udfSearch: UdfSearch;
  hasRows: boolean;
  /** Set if the search finds more than products. */
  placeholder?: string;
  /** The field that is focused first. */
  ref: RefObject<TextInput | null>;
}

/** The search input: a single text field, or one field for each searchable user-defined field. */
export const SearchEntry = ({ settings, typing, udfSearch, hasRows, placeholder, ref }: SearchEntryProps) => {
  const texts = useTexts();
  const { udfFields, customer } = settings;
  return (
    <>
      {udfFields.length > 0 ? (
        <UdfFields ref={ref} fields={udfFields} search={udfSearch} hasRows={hasRows} />
      ) : (
        <View style={styles.field}>
          <SearchInput
            createRef={ref}
            autoCapitalize="none"
            inputAccessoryViewID={CUSTOMER_BAR}
            placeholder={`${placeholder ?? texts.search_prod}...`}
            value={typing.text}
            onChangeText={typing.change}
            onSubmit={typing.submit}
            onClearText={() => {
              // Clearing goes through change like typing does, so the owner of the text learns of
              // it. The focus then returns to the field for the next entry.
              typing.change('');
              ref.current?.focus();
            }}
          />
        </View>
      )}
      <CustomerAboveKeyboard name={customer.cust_name} />
    </>
  );
};

const styles = StyleSheet.create({ field: { marginHorizontal: space.s } });
