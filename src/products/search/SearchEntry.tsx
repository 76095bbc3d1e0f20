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
  typing: Pick<ReturnType<typeof useTyping>, 'text' | 'change' | 'submit'>;
  udfSearch: UdfSearch;
  hasRows: boolean;
  /** What can be found, when it is more than products. */
  placeholder?: string;
  /** The field that the typing begins in. */
  ref: RefObject<TextInput | null>;
}

/** Where products are searched: by one text, or by the fields that the company tells its products apart by. */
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
