/*
 * Lays out a visit from top to bottom: customer bar, times, places, branch, job and form, with the
 * caller's foot below the scrolling part. It also owns the scrolling, because only this component
 * knows where the form begins. The form reports offsets within itself, and reveal turns them into
 * page positions. Texts and the customer stay with the caller.
 */
import { type ReactNode, useCallback, useEffect, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { ChosenCustomer } from '@/documents/workingDocument';
import type { Purpose } from '@/fieldwork/visitChoice';
import type { VisitTexts } from '@/fieldwork/visitForm';
import { AboveKeyboard } from '@/widgets/AboveKeyboard';
import { shade } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import type { MissingPart } from '../record/isComplete';
import { JobPanel } from '../schedules/JobPanel';
import { useJob } from '../schedules/useJob';
import { CustomerBar } from './CustomerBar';
import { FactLine } from './FactLine';
import { TimePanel } from './TimePanel';
import { VisitForm } from './VisitForm';

interface VisitPageProps {
  customer: ChosenCustomer;
  onCustomer: () => void;
  from?: Date;
  to?: Date;
  job?: Purpose;
  /** Scrolled into view. */
  missing?: MissingPart;
  texts: VisitTexts;
  onTexts: (change: Partial<VisitTexts>) => void;
  /** The map, or the places of a saved visit. */
  places: ReactNode;
  /** Shown below the branch. */
  position?: ReactNode;
  foot: ReactNode;
}

/** The page shared by new and saved visits. */
export const VisitPage = (props: VisitPageProps) => {
  const texts = useTexts();
  const { customer, from, to } = props;
  const job = useJob(props.job);
  const scroll = useRef<ScrollView>(null);
  const formTop = useRef(0);
  // Adds the two offsets: a form that starts at 300 with a field at 120 scrolls to 420. The empty
  // dependency list keeps the function stable, as the effect in VisitFields runs again when it
  // changes.
  const reveal = useCallback((top: number) => scroll.current?.scrollTo({ y: formTop.current + top }), []);
  // Compares the time as a number, since a new Date object for the same moment would otherwise
  // scroll the page up while the user is typing.
  const start = from?.getTime();
  // biome-ignore lint/correctness/useExhaustiveDependencies: shows the times when the visit begins or ends
  useEffect(() => scroll.current?.scrollTo({ y: 0 }), [start]);
  // An id without a name still counts as a branch and is shown under the general site name.
  const hasBranch = customer.branch_id !== '' || customer.branch_name !== '';
  return (
    <AboveKeyboard>
      <CustomerBar customer={customer} onPress={props.onCustomer} />
      <ScrollView ref={scroll} keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <TimePanel from={from} to={to} />
        {props.places}
        {hasBranch && <FactLine icon="store" text={customer.branch_name.trim() || texts.site_name} />}
        {props.position}
        {job && <JobPanel job={job} />}
        <View
          onLayout={({ nativeEvent }) => {
            // Measured again whenever the layout changes, for instance when the job panel above
            // appears and pushes the form down.
            formTop.current = nativeEvent.layout.y;
          }}
        >
          <VisitForm
            texts={props.texts}
            job={job}
            missing={props.missing}
            onReveal={reveal}
            onChange={props.onTexts}
          />
        </View>
      </ScrollView>
      <View style={styles.foot}>{props.foot}</View>
    </AboveKeyboard>
  );
};

const styles = StyleSheet.create({
  content: { paddingBottom: 24 },
  foot: { borderTopWidth: 1, borderTopColor: shade.line },
});
