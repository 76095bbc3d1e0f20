/*
 * Shows today's open appointments above a calendar of all of them, and downloads fresh data when
 * the screen opens or the header icon is pressed. The list reads from the phone's store, not from
 * the download's result, so stored appointments can be shown while a download runs. Choosing an
 * entry in either place saves its customer for check-in and then switches to the check-in screen.
 */
import { memo, useCallback, useMemo, useState } from 'react';
import { ActivityIndicator, ScrollView, StyleSheet, View } from 'react-native';
import { SaveCustomerForCheckin } from '@/fieldwork/SaveCustomerForCheckin';
import { restart } from '@/navigation/go';
import { useHeader } from '@/navigation/useHeader';
import {
  downloadCustomerList,
  downloadGeneralInfo,
  downloadMultiSalespersonCustomerBranch,
  downloadSalespersonCustomerRelationList,
} from '@/server/sync/downloads';
import { activeSalesperson } from '@/storage/files/companyList';
import { useStored } from '@/storage/useStored';
import { VTFlatCalendar } from '@/widgets/calendar/VTFlatCalendar';
import { HeaderIcon } from '@/widgets/HeaderIcon';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { shade, space, TOUCH, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { useWhenDrawn } from '@/widgets/useWhenDrawn';
import { AppointmentView } from './AppointmentView';
import { type AgendaEntry, agendaByDay, isDone, readAgenda } from './agenda';

const { Events, makeEvent } = VTFlatCalendar;
/**
 * One shared list, because a new `[]` on each render would change the dependency of `useMemo` and
 * group the agenda again every time.
 */
const NONE: readonly AgendaEntry[] = [];
/** Time in ms for the calendar panel to close. */
const UNTIL_CLOSED = 1000;

const visit = async (entry: AgendaEntry): Promise<void> => {
  // The entry serves both as the customer and, copied, as the appointment of the visit. The screen
  // changes only if the customer was accepted; otherwise the user stays on the agenda.
  if (await SaveCustomerForCheckin(entry, { appointment: { ...entry } })) restart('Checkin', 'Checkin');
};

/** The downloads are independent: if one fails, the others still take effect. */
const download = (): Promise<unknown> =>
  Promise.all([
    downloadGeneralInfo(),
    downloadSalespersonCustomerRelationList(),
    downloadCustomerList(),
    downloadMultiSalespersonCustomerBranch(),
  ]);

/** Memoized, so that the calendar isn't rendered again when a download starts and ends. */
const Agenda = memo(() => {
  const texts = useTexts();
  const owner = activeSalesperson();
  // The owner is a dependency because both the customers and the current visit are read for that
  // salesperson.
  const agenda = useStored((db) => readAgenda(db, owner), [owner]) ?? NONE;
  const entriesOn = useMemo(() => agendaByDay(agenda), [agenda]);
  // Finished entries are left out only here; the calendar below still shows them. The date is
  // taken at each render, so after midnight the list moves on with the next render.
  const pending = entriesOn(new Date()).filter((entry) => !isDone(entry));
  return (
    <ScrollView style={styles.screen} contentContainerStyle={styles.content}>
      <PlainText style={styles.today}>{texts.today}</PlainText>
      {pending.map((entry) => (
        <AppointmentView key={entry.id} item={entry} onPress={visit} />
      ))}
      {pending.length === 0 && (
        <View style={styles.none}>
          <Icon name="circle" size={10} color={shade.danger} />
          <PlainText style={styles.noneText}>{texts.today_no_appmnt.toUpperCase()}</PlainText>
        </View>
      )}
      <VTFlatCalendar
        containerStyle={styles.calendar}
        onDayEvent={(day) => <Events {...makeEvent(day, entriesOn(day), 'appmnt_date', 'appmnt_status')} />}
        onRenderExpanded={(day, close) =>
          entriesOn(day).map((entry) => (
            <AppointmentView
              key={entry.id}
              item={entry}
              onPress={(chosen) => {
                close();
                // The visit waits until the panel has had 1000 ms to close, since `visit` may
                // replace the whole screen. The chosen entry is held by the callback, so closing
                // the panel doesn't lose it.
                setTimeout(() => visit(chosen), UNTIL_CLOSED);
              }}
            />
          ))
        }
      />
    </ScrollView>
  );
});

/** The merchandiser's appointments by day and month. */
export const MchProfile = () => {
  const texts = useTexts();
  // Starts as true, so the header shows the indicator from the first render and not a refresh icon
  // that could start a second download.
  const [isLoading, setIsLoading] = useState(true);
  // The empty dependency list keeps this function the same between renders, for `useWhenDrawn` as
  // well as for the header icon.
  const refresh = useCallback(async () => {
    setIsLoading(true);
    await download();
    setIsLoading(false);
  }, []);
  useWhenDrawn(refresh);

  // The indicator takes the place of the refresh icon, so the header can't start another download
  // while one is running.
  useHeader({
    title: texts.activities,
    right: isLoading ? (
      <ActivityIndicator size="small" color={shade.accent} style={styles.busy} />
    ) : (
      <HeaderIcon name="refresh" onPress={refresh} />
    ),
  });
  // `memo` can skip this only because no props are passed. An inline callback as a prop would
  // render the calendar again on each change of `isLoading`.
  return <Agenda />;
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: shade.paper },
  content: { paddingBottom: space.l },
  busy: { width: TOUCH },
  today: { ...type.heading, color: shade.ink, paddingHorizontal: space.m, paddingTop: space.m },
  none: { flexDirection: 'row', alignItems: 'center', gap: space.s, padding: space.m },
  noneText: { ...type.body, color: shade.quiet },
  calendar: { marginTop: space.l },
});
