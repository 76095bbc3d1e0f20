/*
 * Shows the settings for automatic downloads: the main switch, the interval and the data sets to
 * include. `switchAutoSync` and `changeInterval` each return the next `sync` state, whose
 * `needsRestart` decides what happens on closing. Choices of data sets are stored at once and
 * mirrored in `chosen`, which matches `SYNCED_DATA` by position.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { lastSyncText } from '@/foundation/helper/lastSync';
import { askWhich } from '@/foundation/messages';
import type { Texts } from '@/foundation/texts/UiTexts';
import { restartApp } from '@/platform/restart';
import { withoutDownloads } from '@/server/sync/work';
import { readPreference, storePreference } from '@/storage/access/userPreferences';
import { activeSalesperson } from '@/storage/files/companyList';
import { useStored } from '@/storage/useStored';
import { CircularSlider } from '@/widgets/CircularSlider';
import { PlainText } from '@/widgets/PlainText';
import { ScreenModal } from '@/widgets/ScreenModal';
import { SectionTitle } from '@/widgets/SectionTitle';
import { SwitchRow } from '@/widgets/SwitchRow';
import { shade, space, type } from '@/widgets/theme';
import {
  changeInterval,
  INTERVALS,
  intervalText,
  readAutoSync,
  SYNCED_DATA,
  switchAutoSync,
} from './autoSync';

interface AutoSyncPreferencesProps {
  willModalOpen: boolean;
  lang: Texts;
  onBackClick: () => void;
}

/**
 * The first preference name of a data set stands for the whole set, which works because `choose`
 * writes the same value to all its names. A set without names counts as off.
 */
const readSwitches = (): readonly boolean[] =>
  SYNCED_DATA.map(({ switches: [name] }) => name !== undefined && readPreference(name) === true);

/**
 * Mounted only while the dialog is open, so both states are initialised anew at each opening.
 */
const Page = ({ lang, onBackClick }: Omit<AutoSyncPreferencesProps, 'willModalOpen'>) => {
  const [sync, setSync] = useState(readAutoSync);
  const [chosen, setChosen] = useState(readSwitches);
  const logs = useStored((db) =>
    db.from('updateLog').where({ salesperson_id: activeSalesperson() }).pick('table', 'date'),
  );

  // The question has a single answer, so it announces the restart rather than offering a choice.
  // `onBackClick` runs in either case and comes before the restart, since nothing after the
  // restart can be relied on to run.
  const close = async (): Promise<void> => {
    if (sync.needsRestart) await askWhich(lang.restart_msg, [{ text: lang.restart, answer: true }]);
    onBackClick();
    if (sync.needsRestart) await withoutDownloads(restartApp);
  };

  // Stores the choice under each name of the data set, then replaces the flag at the same
  // position. For place 1, turning on changes [true, false, false] to [true, true, false].
  const choose = (place: number, isChosen: boolean): void => {
    for (const name of SYNCED_DATA[place]?.switches ?? []) storePreference(name, isChosen);
    setChosen(chosen.map((before, at) => (at === place ? isChosen : before)));
  };

  // The slider works in minutes while `sync` keeps seconds: 900 seconds appear as 15.
  return (
    <ScreenModal open ignoresBack title={lang.preference} onClose={close}>
      <ScrollView>
        <SwitchRow
          title={lang.auto_sync_enable}
          value={sync.isOn}
          onChange={(isOn) => setSync(switchAutoSync(sync, isOn))}
        />
        <View style={!sync.isOn && styles.off}>
          <SectionTitle text={lang.interval} />
          <PlainText style={styles.interval}>
            {lang.run_every.replace('@', intervalText(sync.seconds))}
          </PlainText>
          <CircularSlider
            {...INTERVALS}
            label={lang.interval}
            value={sync.seconds / 60}
            disabled={!sync.isOn}
            onChange={(minutes) => setSync(changeInterval(sync, minutes))}
          />
          <SectionTitle text={lang.option} />
          {SYNCED_DATA.map(({ title, log }, place) => {
            // `logs` is undefined until it has been read; the subtitle then shows '-', as for a
            // table never downloaded.
            const date = logs?.find(({ table }) => table === log)?.date;
            return (
              <SwitchRow
                key={title}
                title={lang[title]}
                subtitle={`${lang.last_sync}: ${date ? lastSyncText(date) : '-'}`}
                value={chosen[place] ?? false}
                disabled={!sync.isOn}
                onChange={(isChosen) => choose(place, isChosen)}
              />
            );
          })}
        </View>
      </ScrollView>
    </ScreenModal>
  );
};

/** Whether, how often and which master data is downloaded automatically. */
export const AutoSyncPreferences = ({ willModalOpen, ...page }: AutoSyncPreferencesProps) =>
  willModalOpen ? <Page {...page} /> : null;

/**
 * This only dims the section. The slider and switches are blocked by their own `disabled`.
 */
const styles = StyleSheet.create({
  off: { opacity: 0.3 },
  interval: { ...type.body, color: shade.ink, textAlign: 'right', paddingHorizontal: space.m },
});
