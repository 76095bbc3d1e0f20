import { useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { readRoleRules } from '@/fieldwork/roleRules';
import { readChoice } from '@/fieldwork/visitChoice';
import { visitText } from '@/fieldwork/visitTexts';
import { EDIT_CHECK_IN } from '@/foundation/constants/values';
import { ask, notify, tell } from '@/foundation/messages';
import { restart } from '@/navigation/go';
import { useAskOnLeaving } from '@/navigation/useAskOnLeaving';
import { companyDB } from '@/storage/files/companyDB';
import { activeSalesperson } from '@/storage/files/companyList';
import type { Row } from '@/storage/schema/tables';
import { useStored } from '@/storage/useStored';
import { Button } from '@/widgets/Button';
import { space } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { updateCheckIn } from '../record/CheckIn';
import { isEdited, jobOfVisit, textsOf } from '../record/checkInRecord';
import { customerOfVisit } from '../record/customerOfVisit';
import { isComplete, type MissingPart } from '../record/isComplete';
import { chooseCustomer } from './chooseCustomer';
import { createDocument } from './createDocument';
import { DocumentOptions } from './DocumentOptions';
import { SavedPlaces } from './SavedPlaces';
import { useVisitFrame } from './useVisitFrame';
import { VisitPage } from './VisitPage';

const backToList = (): void => restart('SavedCheckin', 'CheckinList');

/** Edits a saved visit. The current visit isn't affected. */
export const SavedVisit = ({ visit }: { visit: Row<'check_in_table'> }) => {
  const texts = useTexts();
  const owner = activeSalesperson();
  const db = companyDB();
  const id = visit.check_in_id;
  const choice = useStored((stored) => readChoice(stored, owner, EDIT_CHECK_IN));
  const [written, setWritten] = useState(() => textsOf(visit));
  const [isOffering, setIsOffering] = useState(false);
  const [missing, setMissing] = useState<MissingPart>();
  const isSaved = useRef(false);
  const { preferredDocList } = readRoleRules(db, owner);
  const choose = () => chooseCustomer(EDIT_CHECK_IN);
  const hasDocuments = preferredDocList.length > 0;
  const customer = choice?.customer;

  useVisitFrame({
    id,
    cust_code: customer?.cust_code ?? '',
    onAddDocument: hasDocuments ? () => setIsOffering(true) : undefined,
  });

  const save = async (): Promise<boolean> => {
    if (!choice) return false;
    if (!isComplete({ texts: written, choice }, { chooseCustomer: choose, show: setMissing })) return false;
    isSaved.current = await updateCheckIn(db, id, choice, written);
    if (!isSaved.current) await tell(texts.err_msg, 'danger');
    return isSaved.current;
  };
  const mayLeave = async (): Promise<boolean> => {
    const answers = { yes: texts.update_caps, no: visitText('leave') };
    return isSaved.current || !(await ask(visitText('unsaved'), answers)) || save();
  };
  const opened = [{ customer: customerOfVisit(db, visit) }, textsOf(visit)] as const;
  useAskOnLeaving(choice !== undefined && isEdited(opened, [choice, written]), mayLeave);
  if (!choice || !customer) return null;

  const update = async (): Promise<void> => {
    if (await save()) backToList();
  };
  return (
    <>
      <VisitPage
        missing={missing}
        customer={customer}
        // The visit's documents belong to its customer.
        onCustomer={() =>
          hasDocuments
            ? notify(`${texts.no_change_cust}\n${visitText('other_visit')}`, { tone: 'info' })
            : choose()
        }
        from={visit.check_in_date}
        to={visit.check_out_date}
        job={jobOfVisit(visit, choice)}
        texts={written}
        onTexts={(change) => setWritten((before) => ({ ...before, ...change }))}
        places={<SavedPlaces visit={visit} />}
        foot={<Button text={texts.update_caps} onPress={update} style={styles.button} />}
      />
      <DocumentOptions
        title={texts.create_doc}
        listItems={preferredDocList}
        open={isOffering}
        onPress={async (type) => {
          if (await createDocument(db, type, customer, () => id)) setIsOffering(false);
        }}
        onDismiss={() => setIsOffering(false)}
      />
    </>
  );
};

const styles = StyleSheet.create({ button: { margin: space.s } });
