/*
 * Turns the name of the opened settings dialog into the element that shows it, or into nothing
 * when no name is given. The parent owns that name, so each dialog ends by calling back through
 * `onClose`. The two field selections take their initial switches from stored preference lists and
 * hand the chosen fields back when they close; those fields are then stored under the keys they
 * were read from.
 */
import type { ReactNode } from 'react';
import * as keys from '@/foundation/constants/keys';
import * as values from '@/foundation/constants/preferenceValues';
import type { TextKey } from '@/foundation/texts/UiTexts';
import { PrinterPaperSetup } from '@/output/printer/PrinterPaperSetup';
import { highlightedField } from '@/products/search/searchSettings';
import { insertUserPreference } from '@/storage/access/preferenceLists';
import { readPreference } from '@/storage/access/userPreferences';
import { companyDB } from '@/storage/files/companyDB';
import { chosenFields } from '@/storage/readers/productFields';
import { useTexts } from '@/widgets/useTexts';
import { AddItemAction } from './dialogs/AddItemAction';
import { DataRecovery } from './dialogs/DataRecovery';
import { DefaultWarehouseSetting } from './dialogs/DefaultWarehouseSetting';
import { DocumentFieldSelection } from './dialogs/DocumentFieldSelection';
import { PricePriorityAction } from './dialogs/PricePriorityAction';
import { SearchCritSelection } from './dialogs/SearchCritSelection';
import { ProblemReport } from './ProblemReport';
import { ChangePasswordModal, tellPasswordChange } from './password/ChangePasswordModal';
import { ResetPanel } from './reset/ResetPanel';
import type { DialogName } from './settingRows';

/**
 * Text keys rather than texts, so the list can stand outside the component and doesn't depend on
 * the language.
 */
const RESET_LINES: readonly TextKey[] = [
  'reset_2',
  'reset_3',
  'reset_4',
  'reset_5',
  'reset_6',
  'reset_7',
  'reset_8',
  'reset_9',
];

/**
 * Looks the list up once and returns a test for single fields, so four switches cost one lookup.
 * If there is no stored list, each test answers false.
 */
const has = (list: string) => {
  const fields = chosenFields(companyDB(), list)?.pref_list ?? [];
  return (field: string): boolean => fields.includes(field);
};

/**
 * Replaces nothing in memory and isn't awaited: callers go on before the write has finished. The
 * spread makes a mutable copy of the readonly list.
 */
const keep = (name: string, fields: readonly string[]): void => {
  void insertUserPreference({ key: name, name, seq: 0, active: true, data: [...fields] });
};

interface SettingsDialogsProps {
  opened: DialogName | undefined;
  onClose: () => void;
}

/** The dialogs of the staff settings. Only one is open at a time. */
export const SettingsDialogs = ({ opened, onClose }: SettingsDialogsProps) => {
  const lang = useTexts();
  const common = { willModalOpen: true, lang, onClose };

  // In the element below, `{...common}` must stay before the dialog's own `onClose`. That one then
  // replaces the plain callback; in the reverse order the chosen fields would never be stored.
  const searchFields = () => {
    const isSearched = has(keys.PREF_SEARCH_CRITERIA);
    const isInCart = has(keys.PREF_CART_INFO_CRITERIA);
    return (
      <SearchCritSelection
        {...common}
        nameValue={isSearched(values.PREF_SEARCH_PNAME)}
        codeValue={isSearched(values.PREF_SEARCH_PCODE)}
        descriptionValue={isSearched(values.PREF_SEARCH_PDESC)}
        remarkValue={isSearched(values.PREF_SEARCH_PREMARK)}
        nameValueCart={isInCart(values.PREF_SEARCH_PNAME)}
        codeValueCart={isInCart(values.PREF_SEARCH_PCODE)}
        descriptionValueCart={isInCart(values.PREF_SEARCH_PDESC)}
        remarkValueCart={isInCart(values.PREF_SEARCH_PREMARK)}
        highlightItem={highlightedField(readPreference('searchHighlight'))}
        onClose={({ search, cart }) => {
          // Closing doesn't wait for the two writes. Both lists are stored on each closing, even
          // if the user changed nothing.
          onClose();
          keep(keys.PREF_SEARCH_CRITERIA, search);
          keep(keys.PREF_CART_INFO_CRITERIA, cart);
        }}
      />
    );
  };

  const documentFields = () => {
    const isOffered = has(keys.PREF_DOCUMENT_FIELDS);
    return (
      <DocumentFieldSelection
        {...common}
        deliveryDateValue={isOffered(values.PREF_ADDON_DDATE)}
        orderDateValue={isOffered(values.PREF_ADDON_ODATE)}
        deliveryNoteValue={isOffered(values.PREF_ADDON_DNOTE)}
        attachmentValue={isOffered(values.PREF_ADDON_ATTACHMENT)}
        onClose={(fields) => {
          onClose();
          keep(keys.PREF_DOCUMENT_FIELDS, fields);
        }}
      />
    );
  };

  // The `Record` type makes the compiler demand an entry for each `DialogName`. The entries are
  // functions, so the preference lists are read just for the dialog that is opened.
  const dialogs: Readonly<Record<DialogName, () => ReactNode>> = {
    search: searchFields,
    documentFields,
    password: () => (
      <ChangePasswordModal
        open
        language={lang}
        onClose={onClose}
        onSaveDone={(outcome) => {
          onClose();
          void tellPasswordChange(outcome);
        }}
      />
    ),
    // This dialog closes through `onBackClick`; it doesn't use the `onClose` that comes with
    // `common`.
    warehouse: () => <DefaultWarehouseSetting {...common} onBackClick={onClose} />,
    paper: () => <PrinterPaperSetup open language={lang} onClose={onClose} />,
    recovery: () => <DataRecovery {...common} />,
    entryOrder: () => <AddItemAction {...common} />,
    priceOrder: () => <PricePriorityAction {...common} />,
    report: () => <ProblemReport open onClose={onClose} />,
    reset: () => <ResetPanel open onClose={onClose} lines={RESET_LINES} />,
  };
  return opened ? dialogs[opened]() : null;
};
