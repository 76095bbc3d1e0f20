/*
 * Shows the active salesperson's saved visits as a searchable list and starts opening,
 * transferring or deleting them. A transfer that meets an incomplete document stops and reports it
 * here, which opens the document's details over the list. Once that document is stored and nothing
 * is lacking in it, the same transfer starts again from the beginning.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DocumentDetails } from '@/cart/saved/DocumentDetails';
import { incompleteDocuments } from '@/documents/incompleteDocuments';
import { visitText } from '@/fieldwork/visitTexts';
import { show } from '@/navigation/go';
import { isUnderWay } from '@/outbox/progress';
import { isInMenu } from '@/startup/isInMenu';
import { companyDB } from '@/storage/files/companyDB';
import { activeSalesperson } from '@/storage/files/companyList';
import { useStored } from '@/storage/useStored';
import { SearchableList } from '@/widgets/SearchableList';
import { shade, space } from '@/widgets/theme';
import { useLatest } from '@/widgets/useLatest';
import { useTexts } from '@/widgets/useTexts';
import { CheckInItems } from './CheckInItems';
import { openSavedVisit } from './openSavedVisit';
import { type ListedVisit, savedVisits } from './savedVisits';
import { deleteVisit, transferVisit } from './transferVisit';

/**
 * The list's row key is the id that also finds the visit in `check_in_table`.
 */
const idOf = ({ check_in_id }: ListedVisit): string => check_in_id;
/** Users search for names without typing the spaces. */
const customerOf = ({ cust_name }: ListedVisit): string => cust_name.replaceAll(' ', '');

/** Visits saved on this device that have not been transferred yet. */
export const SavedCheckin = () => {
  const texts = useTexts();
  // Read on every render and listed as a dependency of the query, so the list follows a change of
  // salesperson.
  const owner = activeSalesperson();
  const visits = useStored((db) => savedVisits(db, owner), [owner]);

  // A tap does nothing while the visit is being sent, since opening it would start an edit of data
  // already on its way.
  const open = useLatest((id: string) => {
    if (!isUnderWay('visit', id)) openSavedVisit(companyDB(), id);
  });
  // Keeps the visit next to the document, because the transfer to resume is known only by the
  // visit's id.
  const [incomplete, setIncomplete] = useState<{ readonly visit: string; readonly document: string }>();
  const transfer = useLatest((visit: string) =>
    transferVisit(companyDB(), visit, (document) => setIncomplete({ visit, document })),
  );
  /** Closing the details of a document without completing it leaves the transfer. */
  const continueAfter = async (visit: string, document: string): Promise<void> => {
    // Only the stored document is checked here, as the restarted transfer checks all of the
    // visit's documents again. With A and B incomplete, storing A restarts the transfer, which
    // then stops at B and opens that one.
    const lacking = await incompleteDocuments(companyDB(), [document]);
    if (lacking.length === 0) await transfer(visit);
  };
  // No question is asked here because `deleteVisit` asks before it cancels anything.
  const remove = useLatest((id: string) => deleteVisit(companyDB(), id));
  return (
    <View style={styles.screen}>
      <SearchableList
        isLenient
        rows={visits}
        keyOf={idOf}
        textOf={customerOf}
        placeholder={`${texts.search_cust}...`}
        onOpen={({ check_in_id }) => open(check_in_id)}
        renderRow={(visit) => (
          <CheckInItems itemSource={visit} onClick={open} onTransferClick={transfer} onDeleteClick={remove} />
        )}
        emptyText={visitText('none_saved')}
        emptyWhy={visitText('saved_here')}
        emptyAction={
          isInMenu('Checkin') ? { text: visitText('new_visit'), onPress: () => show('Checkin') } : undefined
        }
        contentContainerStyle={styles.rows}
      />
      {incomplete && (
        <DocumentDetails
          documentId={incomplete.document}
          onClose={() => setIncomplete(undefined)}
          onStored={(document) => continueAfter(incomplete.visit, document)}
        />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: shade.ground },
  rows: { paddingBottom: space.s },
});
