/*
 * Shows a switch for each document field that isn't restricted and returns the chosen fields on
 * closing. The values passed in only fill the initial state; later changes stay in `fields` until
 * `onClose` hands them to the caller, which has to store them.
 */
import { useState } from 'react';
import { ScrollView } from 'react-native';
import {
  PREF_ADDON_ATTACHMENT,
  PREF_ADDON_DDATE,
  PREF_ADDON_DNOTE,
  PREF_ADDON_ODATE,
} from '@/foundation/constants/preferenceValues';
import { generalRestriction } from '@/foundation/state/documentRules';
import { listOf } from '@/foundation/state/flags';
import type { TextKey, Texts } from '@/foundation/texts/UiTexts';
import { ScreenModal } from '@/widgets/ScreenModal';
import { SwitchRow } from '@/widgets/SwitchRow';

interface DocumentFieldSelectionProps {
  willModalOpen: boolean;
  lang: Texts;
  deliveryDateValue: boolean;
  orderDateValue: boolean;
  deliveryNoteValue: boolean;
  attachmentValue: boolean;
  onClose: (fields: readonly string[]) => void;
}

/** The back office hides fields by their text key. */
const FIELDS: readonly (readonly [field: string, text: TextKey])[] = [
  [PREF_ADDON_DNOTE, 'delivery_note'],
  [PREF_ADDON_DDATE, 'delivery_date'],
  [PREF_ADDON_ODATE, 'order_date'],
  [PREF_ADDON_ATTACHMENT, 'attachment'],
];

/**
 * The result follows this order, not that of the switches or of the user's taps: delivery date and
 * order date come out in that order, whichever was turned on first.
 */
const STORED_ORDER = [PREF_ADDON_DDATE, PREF_ADDON_DNOTE, PREF_ADDON_ATTACHMENT, PREF_ADDON_ODATE];

/**
 * Attachments can't be hidden by the restriction; the other fields disappear if their text key is
 * listed there.
 */
const isOffered = (text: TextKey): boolean =>
  text === 'attachment' || !listOf(generalRestriction('settings', true)).includes(text);

const Selection = ({ lang, onClose, ...given }: Omit<DocumentFieldSelectionProps, 'willModalOpen'>) => {
  // Holds the hidden fields too. They have no switch, so one that was on when the dialog opened is
  // returned unchanged.
  const [fields, setFields] = useState<Readonly<Record<string, boolean>>>({
    [PREF_ADDON_DDATE]: given.deliveryDateValue,
    [PREF_ADDON_ODATE]: given.orderDateValue,
    [PREF_ADDON_DNOTE]: given.deliveryNoteValue,
    [PREF_ADDON_ATTACHMENT]: given.attachmentValue,
  });
  return (
    <ScreenModal
      open
      ignoresBack
      onClose={() => onClose(STORED_ORDER.filter((field) => fields[field]))}
      title={lang.preference}
    >
      <ScrollView>
        {FIELDS.filter(([, text]) => isOffered(text)).map(([field, text]) => (
          <SwitchRow
            key={field}
            title={lang[text]}
            value={fields[field] ?? false}
            onChange={(isOn) => setFields({ ...fields, [field]: isOn })}
          />
        ))}
      </ScrollView>
    </ScreenModal>
  );
};

/** The document fields that the cart shows in addition to its lines. */
export const DocumentFieldSelection = ({ willModalOpen, ...others }: DocumentFieldSelectionProps) =>
  willModalOpen ? <Selection {...others} /> : null;
