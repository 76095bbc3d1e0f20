import { useEffect, useRef, useState } from 'react';
import type { TextInput } from 'react-native';
import { PREF_ACTION_QUANTITY } from '@/foundation/constants/preferenceValues';
import { ask } from '@/foundation/messages';
import { show } from '@/navigation/go';
import { getActionData } from '@/storage/access/arrangedPreferences';
import { useLatest } from '@/widgets/useLatest';
import { useTexts } from '@/widgets/useTexts';
import { firstField, moveFrom } from './fieldOrder';
import type { AfterSave } from './useSaving';

/** The fields that the return key moves through, by their keys in the salesperson's order. */
export interface Fields {
  /** Returns a `ref` callback for the field. */
  readonly at: (key: string) => (field: TextInput | null) => void;
  readonly focus: (key: string) => void;
  readonly goOnFrom: (key: string) => void;
}

export const useFields = (
  isPriceLocked: boolean,
  save: (next: AfterSave) => void,
  /** Replaces the quantity field if the product has variants. */
  openVariants?: () => void,
): Fields => {
  const texts = useTexts();
  const shown = useRef(new Map<string, TextInput | null>()).current;
  const [order, setOrder] = useState<readonly string[]>([]);

  const focus = (key: string): void => shown.get(key)?.focus();

  const start = useLatest((arranged: readonly string[]) => {
    setOrder(arranged);
    focus(firstField(arranged, isPriceLocked) ?? '');
  });
  useEffect(() => {
    getActionData(true).then((rows) => start(rows.map((row) => row.pref_key)));
  }, [start]);

  const offerSettings = async (): Promise<void> => {
    if (await ask(texts.no_action, { yes: texts.setting, no: texts.ok })) show('Settings');
  };

  return {
    at: (key) => (field) => {
      shown.set(key, field);
    },
    focus,
    goOnFrom: (key) => {
      const move = moveFrom(order, key);
      if (move === 'end') void offerSettings();
      // Waits until the changes made on blur are applied.
      else if (move && 'save' in move) setTimeout(() => save(move.save));
      else if (move?.focus === PREF_ACTION_QUANTITY && openVariants) openVariants();
      else if (move) focus(move.focus);
    },
  };
};
