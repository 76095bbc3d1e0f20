/*
 * Lets the user change the customer, texts and fields of a stored visit and writes them back. The
 * customer choice lives in storage and is read through useStored, while the typed texts live in
 * component state until they are stored. Both the update button and the document options first run
 * the completeness check, whose result marks the missing part on the page. Storing the visit and
 * leaving the screen are separate steps, so a failed write keeps the user here with the texts
 * intact.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { readRoleRules } from '@/fieldwork/roleRules';
import { readChoice } from '@/fieldwork/visitChoice';
import { visitText } from '@/fieldwork/visitTexts';
import { EDIT_CHECK_IN } from '@/foundation/constants/values';
import { notify, tell } from '@/foundation/messages';
import { restart } from '@/navigation/go';
import { useAskToDrop } from '@/navigation/useAskToDrop';
import { companyDB } from '@/storage/files/companyDB';
import { activeSalesperson } from '@/storage/files/companyList';
import type { Row } from '@/storage/schema/tables';
import { useStored } from '@/storage/useStored';
import { Button } from '@/widgets/Button';
import { space } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { updateCheckIn } from '../record/CheckIn';
import { jobOfVisit, textsOf } from '../record/checkInRecord';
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
  // Reads the choice kept under EDIT_CHECK_IN, the same mode that choose passes on, so a customer
  // picked there appears here without a callback.
  const choice = useStored((stored) => readChoice(stored, owner, EDIT_CHECK_IN));
  // The row only seeds the state on the first render. Later changes to the row don't overwrite
  // what has been typed.
  const [written, setWritten] = useState(() => textsOf(visit));
  const [isOffering, setIsOffering] = useState(false);
  const [missing, setMissing] = useState<MissingPart>();
  const { preferredDocList } = readRoleRules(db, owner);
  const choose = () => chooseCustomer(EDIT_CHECK_IN);
  const hasDocuments = preferredDocList.length > 0;
  const customer = choice?.customer;

  // This hook and the next must run before the early return below, because React needs the same
  // hooks in each render. Hence the empty code while there is no customer.
  useVisitFrame({
    id,
    cust_code: customer?.cust_code ?? '',
    onAddDocument: hasDocuments ? () => setIsOffering(true) : undefined,
  });

  const allowLeaving = useAskToDrop([choice, written]);
  if (!choice || !customer) return null;

  const canStore = (): boolean =>
    isComplete({ texts: written, choice }, { chooseCustomer: choose, show: setMissing });
  // Leaving is allowed only after a successful write. On failure the error is shown and the result
  // goes back to the caller, so update stays on the page.
  const store = async (): Promise<boolean> => {
    const isStored = await updateCheckIn(db, id, choice, written);
    if (isStored) allowLeaving();
    else await tell(texts.err_msg, 'danger');
    return isStored;
  };
  const update = async (): Promise<void> => {
    if (canStore() && (await store())) backToList();
  };
  const make = async (type: string): Promise<void> => {
    // An incomplete visit closes the options and creates nothing, which brings the user back to
    // the form with its missing part.
    if (!canStore()) return setIsOffering(false);
    // The visit already has an id, so the callback just returns it. If the user cancels, the
    // options stay open and the visit isn't stored.
    if (!(await createDocument(db, type, customer, () => id))) return;
    setIsOffering(false);
    await store();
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
        onPress={make}
        onDismiss={() => setIsOffering(false)}
      />
    </>
  );
};

const styles = StyleSheet.create({ button: { margin: space.s } });
