/*
 * Lets the user pick a driver and an assistant from the company's lists and stores both by name.
 * One state holds the two crews and another the crew whose list is open; without an open list, the
 * summary shows. A choice changes just the state until `save` writes the preferences and then
 * dismisses the page. The stored names are looked up again on the next mount, so earlier choices
 * are preselected.
 */
import { useState } from 'react';
import { entriesOf } from '@/foundation/helper/entriesOf';
import { flags } from '@/foundation/state/flags';
import { asText } from '@/storage/access/toRow';
import { readPreference, storePreference } from '@/storage/access/userPreferences';
import { useTexts } from '@/widgets/useTexts';
import { NameList, Summary } from './Choices';
import { placeOf } from './placeOf';
import { StarterPage } from './StarterPage';

export interface StarterProps {
  open: boolean;
  /** The choices are stored by then. */
  onDismiss: () => void;
}

interface Crew {
  label: 'driver' | 'assistant';
  names: readonly string[];
  /** The index of the chosen name, or -1. */
  chosen: number;
}

/**
 * A stored name that has left the list gives -1, so the user has to choose again.
 */
const crewOf = (label: Crew['label'], list: unknown): Crew => {
  const names = (entriesOf(list) ?? []).map(asText);
  return { label, names, chosen: placeOf(readPreference(label) ?? '', names) };
};

const readCrew = (): readonly Crew[] => {
  const { drivers, assistant } = Object(flags.app_drivers ?? {});
  return [crewOf('driver', drivers), crewOf('assistant', assistant)];
};

/** Asks for today's driver and assistant. */
export const CashSalesStarter = ({ open, onDismiss }: StarterProps) => {
  const texts = useTexts();
  // Passed uncalled, so that React reads flags and preferences at the first render and not at
  // every one.
  const [crew, setCrew] = useState(readCrew);
  const [listed, setListed] = useState<Crew>();
  // Stays below the hooks, which React needs in the same order at every render.
  if (!open) return null;

  const choose = (chosen: number) => {
    // `listed` is the very object in `crew`, so comparing by identity finds it. The other crew is
    // kept as it is.
    setCrew(crew.map((one) => (one === listed ? { ...one, chosen } : one)));
    setListed(undefined);
  };
  const save = () => {
    // Without names `chosen` is -1, and `names[-1]` is undefined, so an empty text is stored.
    for (const { label, names, chosen } of crew) storePreference(label, names[chosen] ?? '');
    onDismiss();
  };
  // If the company lists no names, nothing needs to be chosen.
  const isReady = crew.every(({ names, chosen }) => chosen >= 0 || names.length === 0);
  return (
    <StarterPage
      title={listed ? texts[listed.label] : texts.cnfrm_driver_assistant}
      action={
        listed
          ? { text: texts.back, isReady, onPress: () => setListed(undefined) }
          : { text: texts.save, isReady, onPress: save }
      }
    >
      {listed ? (
        <NameList names={listed.names} chosen={listed.chosen} onChoose={choose} />
      ) : (
        <Summary
          choices={crew.map((one) => ({
            label: texts[one.label],
            chosen: one.names[one.chosen] ?? '',
            onPress: () => setListed(one),
          }))}
        />
      )}
    </StarterPage>
  );
};
