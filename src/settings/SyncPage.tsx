/*
 * Draws the settings page from `ROWS`, leaving out the rows whose `isShown` rejects the stored
 * data. A tap on a setting row goes through `open`, which either starts a flow of its own or puts
 * a dialog name into state for `SettingsDialogs`. Download rows call `start` instead and take
 * their progress from `running`.
 */
import { useEffect, useReducer, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { lastSyncText } from '@/foundation/helper/lastSync';
import { useHeader } from '@/navigation/useHeader';
import { openPrinterSetup } from '@/output/printer/printerSlots';
import { keepAwake } from '@/platform/keepAwake';
import { readPreference } from '@/storage/access/userPreferences';
import { activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore } from '@/storage/schema/tables';
import { useStored } from '@/storage/useStored';
import { shade } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { changeLanguage } from './changeLanguage';
import { DownloadRow } from './downloads/DownloadRow';
import { type DownloadName, downloadOf } from './downloads/staffDownloads';
import { useDownloads } from './downloads/useDownloads';
import { SettingRowView } from './SettingRowView';
import { SettingsDialogs } from './SettingsDialogs';
import { type DialogName, nameOf, ROWS, type RowTarget } from './settingRows';

/**
 * The download log is limited to the active salesperson, so a table that only somebody else has
 * downloaded appears without a record.
 */
const readPage = (db: CompanyStore) => {
  const salesperson_id = activeSalesperson();
  return {
    hasWarehouse: db.from('client_warehouse').where({ wh_status: 1 }).exists(),
    searchesOnline: readPreference('searchesOnline', db),
    downloaded: db.from('updateLog').where({ salesperson_id }).pick('table', 'date'),
  };
};

export const SyncPage = () => {
  const texts = useTexts();
  useHeader({ title: texts.setting });
  useEffect(keepAwake, []);
  // The count itself is never read. Raising it makes React render the page again, which setting
  // rows request through `onTurn`.
  const [, drawAgain] = useReducer((count: number) => count + 1, 0);
  const [opened, setOpened] = useState<DialogName>();
  const { running, start } = useDownloads();
  const known = useStored(readPage, []);
  // The hooks must all stay above this return, because React needs the same hooks in each render.
  if (!known) return null;

  /** A dialog may finish after it was closed. It must not close the one opened since. */
  const close = () => setOpened((shown) => (shown === opened ? undefined : shown));
  // Language and printer have their own flows. What remains after these two tests is a
  // `DialogName`.
  const open = (what: RowTarget): unknown => {
    if (what === 'language') return changeLanguage();
    return what === 'printer' ? openPrinterSetup() : setOpened(what);
  };

  // 'everything' doesn't count here, so on its own it disables no other row. If one single
  // download runs, the other single rows are disabled, while the running row and 'everything' stay
  // enabled.
  const isAnyRunning = Object.entries(running).some(([name, progress]) => name !== 'everything' && progress);
  const downloadRow = (name: DownloadName) => {
    const { title, subtitle, running: runningTitle, log, fetch, tell } = downloadOf(name);
    const progress = running[name];
    const date = known.downloaded.find(({ table }) => table === log)?.date;
    // Shown only for downloads that have no subtitle of their own.
    const last = `${texts.last_sync} : ${date ? lastSyncText(date) : texts.no_record}`;
    return (
      <DownloadRow
        key={name}
        title={texts[(progress && runningTitle) ?? title]}
        subtitle={subtitle ? texts[subtitle] : last}
        progress={progress && tell(progress, texts)}
        disabled={isAnyRunning && !progress && name !== 'everything'}
        onPress={() => start(name, fetch)}
      />
    );
  };

  return (
    <View style={styles.page}>
      <ScrollView>
        {ROWS.filter(({ isShown }) => isShown?.(known) ?? true).map((row) =>
          'downloads' in row ? (
            downloadRow(row.downloads)
          ) : (
            <SettingRowView key={nameOf(row)} row={row} onOpen={open} onTurn={drawAgain} />
          ),
        )}
      </ScrollView>
      <SettingsDialogs opened={opened} onClose={close} />
    </View>
  );
};

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: shade.paper } });
