import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { CustomerList } from '@/customers/CustomerList';
import { showAs } from '@/foundation/helper/dateTexts';
import { useStored } from '@/storage/useStored';
import { AboveKeyboard } from '@/widgets/AboveKeyboard';
import { Button } from '@/widgets/Button';
import { DateTimePicker } from '@/widgets/calendar/DateTimePicker';
import { IconButton } from '@/widgets/IconButton';
import { InputBox } from '@/widgets/input/InputBox';
import { Resting } from '@/widgets/Resting';
import { TextField } from '@/widgets/TextField';
import { shade, space, TOUCH } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { jobText } from '../schedules/jobTexts';
import { SiteAddress } from '../schedules/SiteAddress';
import ContactPicker from './ContactPicker';
import { FormBar } from './FormBar';
import { RequestPhotos } from './RequestPhotos';
import { TechnicianList } from './TechnicianList';
import type { Technician } from './technicians';
import { useContactChoice } from './useContactChoice';
import { useRequestForm } from './useRequestForm';

interface NewRequestProps {
  technicians: readonly Technician[];
  /** Called when the request has been sent. */
  onSent: () => void;
}

/** The form for requesting a service job. */
export const NewRequest = ({ technicians, onSent }: NewRequestProps) => {
  const texts = useTexts();
  const [opened, setOpened] = useState<'customer' | 'technician' | 'time' | 'remark'>();
  const [isFinding, setFinding] = useState(false);
  const { form, change, isSaving, send } = useRequestForm({ technicians, onSent, open: setOpened });
  const contacts = useContactChoice(change);
  const close = () => setOpened(undefined);
  const customers = useStored(
    (db) =>
      opened === 'customer'
        ? db
            .from('customer_table')
            .where({ customer_status: 1 })
            .sort('cust_company_name')
            .pick('cust_code', 'cust_company_name', 'cust_remark')
        : undefined,
    [opened],
  );
  const { custChosen, techChosen, scheduleDate, newNote } = form;
  return (
    <AboveKeyboard>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
        <Resting isResting={isSaving} style={styles.form}>
          <FormBar
            text={custChosen && (custChosen.cust_company_name || custChosen.cust_code)}
            hint={texts.choose_customer}
            onPress={() => setOpened('customer')}
          />
          <FormBar
            text={technicians.find(({ id }) => id === techChosen)?.name}
            hint={texts.select_pic}
            onPress={() => setOpened('technician')}
          />
          <FormBar
            text={scheduleDate && showAs(scheduleDate, 'DD MMMM YY | hh:mmA')}
            hint={texts.sched_datetime}
            icon="event"
            onPress={() => setOpened('time')}
          />
          <SiteAddress {...form} onChange={change} onFinding={setFinding} />
          <TextField
            aria-label={texts.site_pic}
            placeholder={texts.site_pic}
            value={form.sitePic}
            onChangeText={(sitePic) => change({ sitePic })}
            end={
              <IconButton
                name="contacts"
                aria-label={jobText('contacts')}
                size={24}
                width={TOUCH - 4}
                color={shade.accent}
                onClick={contacts.open}
              />
            }
          />
          <TextField
            aria-label={texts.site_pic_contact}
            placeholder={texts.site_pic_contact}
            inputMode="tel"
            value={form.siteContact}
            onChangeText={(siteContact) => change({ siteContact })}
          />
          <FormBar text={newNote} hint={texts.remark} icon="edit" onPress={() => setOpened('remark')} />
          <RequestPhotos
            photos={form.imageList}
            onChange={(edit) => change((before) => ({ imageList: edit(before.imageList) }))}
          />
        </Resting>
        <Button text={texts.send.toUpperCase()} busy={isSaving || isFinding} onPress={send} />
      </ScrollView>

      <CustomerList
        customerList={customers}
        open={opened === 'customer'}
        onClose={close}
        onPress={({ cust_code, cust_company_name }) => {
          change({ custChosen: { cust_code, cust_company_name } });
          close();
        }}
      />
      <TechnicianList
        title={texts.select_pic}
        technicianList={technicians}
        open={opened === 'technician'}
        onClose={close}
        onPress={({ id, isLeader }) => {
          change({ techChosen: id, isLeader });
          close();
        }}
      />
      {opened === 'time' && (
        <DateTimePicker
          title={texts.sched_datetime}
          date={scheduleDate}
          onCancel={() => {
            change({ scheduleDate: undefined });
            close();
          }}
          onConfirm={(date) => {
            change({ scheduleDate: date });
            close();
          }}
        />
      )}
      {opened === 'remark' && (
        <InputBox
          show
          title={texts.remark}
          value={newNote}
          onClose={close}
          save={({ value }) => {
            change({ newNote: value });
            close();
          }}
        />
      )}
      {contacts.isOpen && <ContactPicker onContact={contacts.take} onDismiss={contacts.close} />}
    </AboveKeyboard>
  );
};

const styles = StyleSheet.create({
  // Room for the floating button that opens the pending jobs.
  page: { gap: space.m, padding: space.m, paddingBottom: 88 },
  form: { gap: space.s },
});
