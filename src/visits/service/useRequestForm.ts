import { useEffect, useRef, useState } from 'react';
import { notify, offerToRetry, tellMissing } from '@/foundation/messages';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { report } from '@/platform/report';
import { unlessFull } from '@/platform/unlessFull';
import { watchWork } from '@/server/watchWork';
import { companyDB } from '@/storage/files/companyDB';
import { activeRole, activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore } from '@/storage/schema/tables';
import { jobText } from '../schedules/jobTexts';
import { EMPTY_FORM, forgetInput, jobForm, keepInput, type RequestForm, readInput } from './requestForm';
import { sendRequest } from './sendRequest';
import type { Technician } from './technicians';

const SALESPERSON = 2;
const PAUSE = 700;

/** The request being sent, with its retries. Its form may be closed and opened again meanwhile. */
let sending: Promise<void> | undefined;

/** A function for changes that arrive late, such as photos: it gets the latest form. */
type Edit = Partial<RequestForm> | ((before: RequestForm) => Partial<RequestForm>);

interface RequestFormOptions {
  /** The people who can be chosen. */
  readonly technicians: readonly Technician[];
  /** Called when the request has been sent. */
  readonly onSent: () => void;
  readonly open: (missing: 'customer' | 'technician') => void;
}

/** The state of the form for a new job. */
export const useRequestForm = ({ technicians, onSent, open }: RequestFormOptions) => {
  const [form, setForm] = useState(() => readInput(companyDB(), activeSalesperson()));
  const [earlier] = useState(sending);
  const [isSaving, setSaving] = useState(earlier !== undefined);
  const latest = useRef(form);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => {
    const isStillAtWork = watchWork();
    void earlier?.then(() => {
      if (!isStillAtWork()) return;
      latest.current = readInput(companyDB(), activeSalesperson());
      setForm(latest.current);
      setSaving(false);
    });
  }, [earlier]);
  // Photos make the form large, so it is stored once, after a pause.
  const keep = (): void => {
    const [db, owner] = [companyDB(), activeSalesperson()];
    clearTimeout(timer.current);
    timer.current = setTimeout(() => unlessFull(() => keepInput(db, owner, latest.current)), PAUSE);
  };

  const change = (edit: Edit): void => {
    const changed = typeof edit === 'function' ? edit(latest.current) : edit;
    latest.current = { ...latest.current, ...changed };
    setForm(latest.current);
    keep();
  };
  const empty = (db: CompanyStore, owner: number): void => {
    clearTimeout(timer.current);
    forgetInput(db, owner);
    latest.current = EMPTY_FORM;
    setForm(EMPTY_FORM);
  };

  const sendForm = async (): Promise<void> => {
    const { plz_sel_cust, sel_pic, update_success, action_fail } = currentLanguage.language();
    const { custChosen, techChosen } = latest.current;
    if (!custChosen) return tellMissing(plz_sel_cust, () => open('customer'));
    // The form may have been left open since somebody was chosen who no longer does jobs.
    if (!technicians.some(({ id }) => id === techChosen))
      return tellMissing(sel_pic, () => open('technician'));
    // The user may have changed by the time the reply arrives.
    const [db, me] = [companyDB(), activeSalesperson()];
    const isStillAtWork = watchWork();
    const isSalesperson = Number(activeRole()) === SALESPERSON;
    setSaving(true);
    const name = custChosen.cust_company_name ?? custChosen.cust_code;
    const request = jobForm(latest.current, { me, isSalesperson });
    const result = await sendRequest(db, request, name).catch((error) => {
      report(error, 'requesting a job');
      return 'failed' as const;
    });
    setSaving(false);
    if (result !== 'failed') empty(db, me);
    // Another user would repeat it in their own name.
    if (!isStillAtWork()) return;
    if (result === 'failed') return offerToRetry(action_fail, sendForm);
    onSent();
    return notify(result === 'sent' ? update_success : jobText('kept'));
  };
  const send = (): Promise<void> => {
    sending = sendForm().finally(() => {
      sending = undefined;
    });
    return sending;
  };

  return { form, change, isSaving, send };
};
