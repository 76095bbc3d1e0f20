/*
 * Asks whether a detail is always shown or only after a tap, and stores the answer. `offerChoice`
 * finds the texts and values in `CHOICES`, marks the current option and waits for the user.
 */
import * as values from '@/foundation/constants/preferenceValues';
import { choose } from '@/foundation/messages';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import type { TextKey } from '@/foundation/texts/UiTexts';
import { readPreference, storePreference } from '@/storage/access/userPreferences';

/** Details that are always shown, or only after a tap. */

interface Choice {
  readonly title: TextKey;
  readonly always: string;
  readonly onTap: string;
}

/**
 * Each key is also the name of the preference that is read and stored, so a new entry needs a
 * preference of the same name. `ChoiceName` follows from these keys.
 */
const CHOICES = {
  stdPrice: {
    title: 'show_std_title',
    always: values.PREF_SHOW_STD_PRICE_ALWAYS,
    onTap: values.PREF_SHOW_STD_PRICE_ONCLICK,
  },
  minPrice: {
    title: 'show_min_title',
    always: values.PREF_SHOW_MIN_PRICE_ALWAYS,
    onTap: values.PREF_SHOW_MIN_PRICE_ONCLICK,
  },
  stockQuantity: {
    title: 'show_qty_title',
    always: values.PREF_SHOW_STOCKQTY_ALWAYS,
    onTap: values.PREF_SHOW_STOCKQTY_ONCLICK,
  },
} as const satisfies Record<string, Choice>;

export type ChoiceName = keyof typeof CHOICES;

export const offerChoice = async (name: ChoiceName): Promise<void> => {
  const { title, always, onTap }: Choice = CHOICES[name];
  const texts = currentLanguage.language();
  const options = [
    { text: texts.always, value: always },
    { text: texts.on_click, value: onTap },
  ].map((option) => ({ ...option, isCurrent: option.value === readPreference(name) }));
  const chosen = await choose(texts[title], options);
  // Without a choice, the preference keeps its value.
  if (chosen) storePreference(name, chosen.value);
};
