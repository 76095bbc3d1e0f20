/*
 * Runs the screen for a visit from check-in through check-out to the documents made for it. The
 * running visit is read from the database and followed there, so edits go through `writeTexts` and
 * come back as a new reading. Check-out stores the visit and then either offers documents for it
 * or moves on to the saved visit. While `savedId` is set, customer and times come from the stored
 * row instead of the running visit.
 */
import { useEffect, useState } from 'react';
import { readRoleRules } from '@/fieldwork/roleRules';
import { type Place, readVisit, writeTexts } from '@/fieldwork/visit';
import { visitText } from '@/fieldwork/visitTexts';
import { ADD_CHECK_IN } from '@/foundation/constants/values';
import { offerToRetry, tell, tellMissing } from '@/foundation/messages';
import { notifySaved } from '@/foundation/notifySaved';
import { flags, isOn } from '@/foundation/state/flags';
import { restart } from '@/navigation/go';
import { watchUser } from '@/navigation/watchUser';
import { companyDB } from '@/storage/files/companyDB';
import { activeSalesperson } from '@/storage/files/companyList';
import { useStored } from '@/storage/useStored';
import { useTexts } from '@/widgets/useTexts';
import { insertCheckIn, keepDraftVisit } from '../record/CheckIn';
import { customerOfVisit } from '../record/customerOfVisit';
import { isComplete, type MissingPart } from '../record/isComplete';
import { chooseCustomer } from './chooseCustomer';
import { createDocument } from './createDocument';
import { DocumentOptions } from './DocumentOptions';
import { PositionLines } from './PositionLines';
import { useVisitFrame } from './useVisitFrame';
import { useVisitPosition } from './useVisitPosition';
import { useVisitSwitch } from './useVisitSwitch';
import { VisitMap } from './VisitMap';
import { VisitPage } from './VisitPage';
import { POSITION, VisitSwitch } from './VisitSwitch';

/**
 * Only zero for both counts as no position: latitude 0 with longitude 101.7 is a known place on
 * the equator.
 */
const isUnknown = ({ latitude, longitude }: Place): boolean => latitude === 0 && longitude === 0;

const tellSaved = (customer: string): void => void notifySaved(visitText('saved', { customer }));

/** The current visit, or a new one. */
export const NewVisit = () => {
  const texts = useTexts();
  const owner = activeSalesperson();
  const db = companyDB();
  const { here, placeNow, foundAt, findPlace } = useVisitPosition();
  // `useStored` gives undefined while the database is closed; the direct reading then fills in, so
  // `visit` has a value at each render.
  const visit = useStored((stored) => readVisit(stored, owner)) ?? readVisit(db, owner);
  const { preferredDocList, addNewDocAtEnd } = readRoleRules(db, owner);
  /** The visit just saved, while the user is offered documents for it. */
  const [savedId, setSavedId] = useState<string>();
  // A row found here opens the document sheet by itself, without `isOffering`.
  const saved = useStored((stored) => stored.get('check_in_table', savedId));
  const [isOffering, setIsOffering] = useState(false);
  const [missing, setMissing] = useState<MissingPart>();
  const isRunning = visit.startedAt !== undefined;
  // A new visit doesn't inherit the marks of the last one.
  useEffect(() => {
    if (!isRunning) setMissing(undefined);
  }, [isRunning]);
  const choose = () => chooseCustomer(ADD_CHECK_IN);
  const hasDocuments = preferredDocList.length > 0;

  const checkOut = async (): Promise<void> => {
    // The first position may have arrived while the question was open.
    const ending = readVisit(db, owner);
    const ways = { chooseCustomer: choose, show: setMissing };
    if (!isComplete({ texts: ending.texts, choice: ending }, ways)) return;
    // The test looks at the position where the visit started, not at the present one. A retry runs
    // the whole check-out again, so the visit is read and checked afresh, and the question returns
    // if the start is still unknown. With the flag on, a visit without a position is stored.
    if (isUnknown(ending.start) && !isOn(flags.app_checkin_hidemap)) {
      return offerToRetry(texts.no_gps, async () => {
        await findPlace();
        await checkOut();
      });
    }
    const id = await insertCheckIn(db, placeNow());
    // The order of these cases matters. Any answer other than 'waiting' leaves only the notice,
    // without a sheet or a change of screen. When documents are offered, the notice waits until
    // the user dismisses the sheet.
    if (!id) await tell(texts.err_msg, 'danger');
    // Looking for the position takes time.
    else if (watchUser({ place: 'Checkin' })() !== 'waiting') tellSaved(ending.customer.cust_name);
    else if (hasDocuments && addNewDocAtEnd) setSavedId(id);
    else restart('SavedCheckin', 'CheckinList');
  };
  const { position, press } = useVisitSwitch({ visit, placeNow, chooseCustomer: choose, checkOut });

  // Checks the start before the customer. If neither is there, the message leads to the customer
  // list; with a customer but no start, it leads to the check-in.
  const offer = (): void => {
    const hasCustomer = visit.customer.cust_code !== '';
    if (!visit.startedAt) {
      void tellMissing(texts.checkin_first, () => (hasCustomer ? press(POSITION.in) : choose()));
    } else if (!hasCustomer) void tellMissing(texts.plz_sel_cust, choose);
    else setIsOffering(true);
  };
  const closeOffer = (): void => {
    setIsOffering(false);
    setSavedId(undefined);
  };
  // `saved` still holds the row of this render after `closeOffer` has reset the id, so the notice
  // can name the customer.
  const dismissOffer = (): void => {
    closeOffer();
    if (saved) tellSaved(saved.cust_name);
  };
  // `keepVisit` is passed as a function, so a running visit is kept as a draft only if
  // `createDocument` calls it; a visit already saved just returns its id. The sheet stays open if
  // no document results.
  const make = async (type: string): Promise<void> => {
    const customer = saved ? customerOfVisit(db, saved) : visit.customer;
    const keepVisit = () => saved?.check_in_id ?? keepDraftVisit(db, placeNow());
    if (await createDocument(db, type, customer, keepVisit)) closeOffer();
  };

  // Without document types for this role, the frame gets no action for adding one.
  useVisitFrame({
    cust_code: visit.customer.cust_code,
    onAddDocument: hasDocuments ? offer : undefined,
  });
  return (
    <>
      <VisitPage
        missing={missing}
        customer={saved ? customerOfVisit(db, saved) : visit.customer}
        onCustomer={choose}
        from={saved?.check_in_date ?? visit.startedAt}
        to={saved?.check_out_date}
        job={visit.job}
        texts={visit.texts}
        onTexts={(change) => writeTexts(db, change, owner)}
        places={<VisitMap here={here} />}
        position={<PositionLines place={here.name} foundAt={foundAt} />}
        foot={<VisitSwitch position={position} onPress={press} />}
      />
      <DocumentOptions
        title={texts.create_doc}
        listItems={preferredDocList}
        open={isOffering || saved !== undefined}
        onPress={make}
        onDismiss={dismissOffer}
      />
    </>
  );
};
