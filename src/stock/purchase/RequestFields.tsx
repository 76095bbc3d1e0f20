/*
 * Shows the number, location and two dates of a purchase request as rows that open a picker when
 * pressed. The values are read from the editor, and each pick goes back to it and closes the
 * picker, so nothing but the opened field is held here. The warehouses on offer come from the
 * phone's own storage.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { showAs } from '@/foundation/helper/dateTexts';
import { isDate, readDate } from '@/foundation/helper/readDate';
import { flags, isOn } from '@/foundation/state/flags';
import { useStored } from '@/storage/useStored';
import { BottomSheet } from '@/widgets/BottomSheet';
import { DayCalendar } from '@/widgets/calendar/DayCalendar';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { WarehouseChoose } from '@/widgets/stock/WarehouseChoose';
import { Touch } from '@/widgets/Touch';
import { shade, space, TOUCH, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import type { usePurchaseRequest } from './usePurchaseRequest';

interface FieldProps {
  label: string;
  value: string;
  /** Without it, the field is read-only. */
  onPress?: () => void;
}

/**
 * A read-only field keeps its arrow but draws it transparent, so its value lines up with those of
 * the other fields.
 */
const Field = ({ label, value, onPress }: FieldProps) => (
  <Touch disabled={!onPress} onPress={onPress} style={styles.field}>
    <PlainText style={styles.label}>{label.toUpperCase()}</PlainText>
    <PlainText numberOfLines={1} style={styles.value}>
      {value}
    </PlainText>
    <Icon name="expand-more" size={20} color={onPress ? shade.accent : 'transparent'} />
  </Touch>
);

/**
 * Falls back to today if the text is missing or isn't a date. This is for display only: the
 * request gets a date from here when the user picks a day, not when today is shown in its place.
 */
const dayOf = (text: string | null | undefined): Date => {
  const date = readDate(text, 'local');
  return isDate(date) ? date : new Date();
};

/**
 * In English, 5 March 2026 becomes '05 MARCH 2026'.
 */
const dayText = (text: string | null | undefined): string =>
  showAs(dayOf(text), 'DD MMMM YYYY').toUpperCase();

/**
 * The two date names are also property names of the request and are handed to setDate, so they
 * can't be renamed here alone.
 */
type OpenedField = 'location' | 'doc_date' | 'delivery_date';

/** The fields of a purchase request other than its products. */
export const RequestFields = ({ editor }: { editor: ReturnType<typeof usePurchaseRequest> }) => {
  const texts = useTexts();
  const { request, location } = editor;
  // Offers only warehouses with wh_status 1. The field shows the editor's location itself, so a
  // location that isn't in this list is still displayed.
  const warehouses = useStored((db) => db.from('client_warehouse').where({ wh_status: 1 }).all(), []);
  // One value for all pickers, so opening one closes the others.
  const [opened, setOpened] = useState<OpenedField>();
  const close = () => setOpened(undefined);
  // The const assertion keeps the field names as literals; as plain strings they could neither
  // index the request nor be given to setOpened.
  const dates = [
    { field: 'doc_date', label: texts.order_date },
    { field: 'delivery_date', label: texts.expected_delivery },
  ] as const;
  // With app_purchase_request_lock_wh on, the location gets no onPress, so it is read-only and its
  // picker can't be opened. The document number is read-only in any case. Each date has its own
  // sheet, mounted only while that date is opened, so its calendar starts from the day the request
  // has now.
  return (
    <View style={styles.fields}>
      <Field label={texts.doc_id} value={request?.doc_id ?? ''} />
      <Field
        label={texts.location}
        value={location}
        onPress={isOn(flags.app_purchase_request_lock_wh) ? undefined : () => setOpened('location')}
      />
      {dates.map(({ field, label }) => (
        <Field key={field} label={label} value={dayText(request?.[field])} onPress={() => setOpened(field)} />
      ))}
      <WarehouseChoose
        open={opened === 'location'}
        warehouseList={warehouses}
        selected={location}
        onChange={(code) => {
          editor.setLocation(code);
          close();
        }}
        onReset={() => {
          // Passes no code, unlike a choice from the list: the editor determines which location a
          // reset leads to.
          editor.resetLocation();
          close();
        }}
        onClose={close}
      />
      {dates.map(
        ({ field, label }) =>
          opened === field && (
            <BottomSheet key={field} open title={label} onClose={close}>
              <DayCalendar
                label={label}
                day={dayOf(request?.[field])}
                onDay={(day) => {
                  // The first day pressed is taken at once, stored under the date whose sheet is
                  // open.
                  editor.setDate(field, day);
                  close();
                }}
              />
            </BottomSheet>
          ),
      )}
    </View>
  );
};

/**
 * A long value shrinks and is held to 65% of the row, so the label, which takes the remaining
 * width, keeps some room.
 */
const styles = StyleSheet.create({
  fields: { backgroundColor: shade.paper, paddingHorizontal: space.m },
  field: {
    minHeight: TOUCH,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: shade.line,
  },
  label: { ...type.small, flex: 1, color: shade.quiet },
  value: { ...type.body, flexShrink: 1, maxWidth: '65%', fontWeight: '600', color: shade.ink },
});
