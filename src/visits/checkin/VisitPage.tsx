import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { ChosenCustomer } from '@/documents/workingDocument';
import type { Purpose } from '@/fieldwork/choice';
import type { VisitTexts } from '@/fieldwork/visitForm';
import { shade } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { JobPanel } from '../schedules/JobPanel';
import { useJob } from '../schedules/useJob';
import { CustomerBar } from './CustomerBar';
import { FactLine } from './FactLine';
import { TimePanel } from './TimePanel';
import { VisitForm } from './VisitForm';

interface VisitPageProps {
  customer: ChosenCustomer;
  isBusy: boolean;
  onCustomer: () => void;
  from?: Date;
  to?: Date;
  job?: Purpose;
  texts: VisitTexts;
  onTexts: (change: Partial<VisitTexts>) => void;
  /** The map, or the places of a saved visit. */
  places: ReactNode;
  /** Below the branch. */
  position?: ReactNode;
  foot: ReactNode;
}

/** A visit, new or saved. */
export const VisitPage = (props: VisitPageProps) => {
  const texts = useTexts();
  const { customer, from, to } = props;
  const job = useJob(props.job);
  const hasBranch = customer.branch_id !== '' || customer.branch_name !== '';
  return (
    <View style={styles.screen}>
      <CustomerBar customer={customer} isBusy={props.isBusy} onPress={props.onCustomer} />
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <TimePanel from={from} to={to} />
        {props.places}
        {hasBranch && <FactLine icon="store" text={customer.branch_name.trim() || texts.site_name} />}
        {props.position}
        {job && <JobPanel job={job} />}
        <VisitForm texts={props.texts} job={job} onChange={props.onTexts} />
      </ScrollView>
      <View style={styles.foot}>{props.foot}</View>
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: shade.paper },
  content: { paddingBottom: 24 },
  foot: { borderTopWidth: 1, borderTopColor: shade.line },
});
