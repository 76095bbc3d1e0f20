/*
 * Turns presses on a position switch into questions and visit actions. The shown position is the
 * pressed target while a press is being handled, and otherwise follows from whether the visit has
 * a start time. The position `in` starts a visit, `check` discards the running one, and the
 * remaining one checks out. One press is handled at a time, and the pressed target is dropped at
 * the end whatever the outcome.
 */
import { useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { resetVisit, startVisit } from '@/fieldwork/changeVisit';
import type { Place, Visit } from '@/fieldwork/visit';
import { visitText } from '@/fieldwork/visitTexts';
import { ask, askToRemove, askWhich, tellMissing } from '@/foundation/messages';
import { useIsConnected } from '@/navigation/useIsConnected';
import { companyDB } from '@/storage/files/companyDB';
import { useTexts } from '@/widgets/useTexts';
import { POSITION, type Position } from './VisitSwitch';

const SPRING_BACK = 500;

interface VisitSwitchOptions {
  readonly visit: Visit;
  readonly placeNow: () => Place;
  readonly chooseCustomer: () => void;
  readonly checkOut: () => Promise<void>;
}

/**
 * The switch follows the state of the visit. A press shows at once and is reverted if the action fails or is
 * cancelled.
 */
export const useVisitSwitch = ({ visit, placeNow, chooseCustomer, checkOut }: VisitSwitchOptions) => {
  const texts = useTexts();
  const isConnected = useIsConnected();
  const [pressed, setPressed] = useState<Position>();
  // A ref changes at once, without waiting for a render, so a second press that arrives before the
  // next render is already ignored.
  const isAsking = useRef(false);
  const isRunning = visit.startedAt !== undefined;

  const isMeant = (question: string, yes: string, no: string): Promise<boolean> =>
    askWhich<boolean>(
      question,
      [
        { text: yes, answer: true },
        { text: no, answer: false, style: 'cancel' },
      ],
      visitText('title'),
    );

  const begin = async (): Promise<void> => {
    if (!(await isMeant(texts.checkin_confirm, texts.ok, texts.cancel))) return;
    // `placeNow` is called only after the user has confirmed, so the visit starts with the newest
    // position and not with the one from when the question opened.
    if (visit.customer.cust_code) startVisit(companyDB(), placeNow());
    else void tellMissing(texts.plz_sel_cust, chooseCustomer);
  };
  const giveUp = async (): Promise<void> => {
    const deleted = visitText('deletes_visit', { customer: visit.customer.cust_name });
    const question = `${texts.checkin_pause_res}\n\n${deleted}`;
    const answers = { yes: texts.reset_title, no: texts.cancel };
    if (await askToRemove(question, answers, visitText('title'))) resetVisit(companyDB());
  };
  const end = async (): Promise<void> => {
    if (!(await isMeant(texts.checkin_save, texts.save, texts.cancel_caps))) return;
    // With a connection this is true straight away. Without one the user has to agree a second
    // time before `checkOut` runs.
    const isSure =
      isConnected || (await ask(texts.checkin_wo_internet, { yes: texts.save, no: texts.cancel_caps }));
    if (isSure) await checkOut();
  };
  // Without a running visit there is nothing to check out, so the switch just stays at the target
  // for 500 ms before `press` clears it.
  const springBack = () => new Promise<void>((resolve) => setTimeout(resolve, SPRING_BACK));

  const position = pressed ?? (isRunning ? POSITION.in : POSITION.check);
  const press = async (target: Position): Promise<void> => {
    if (target === position || isAsking.current) return;
    Keyboard.dismiss();
    isAsking.current = true;
    setPressed(target);
    try {
      if (target === POSITION.in) await begin();
      else if (target === POSITION.check) await giveUp();
      else await (isRunning ? end() : springBack());
    } finally {
      isAsking.current = false;
      // The position now follows `visit.startedAt` again, so a cancelled question puts the switch
      // back where it was.
      setPressed(undefined);
    }
  };
  return { position, press };
};
