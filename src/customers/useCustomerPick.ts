import { useRef, useState } from 'react';
import { prepareCustomerChange } from '@/documents/changeCustomer';
import type { SavedHeader } from '@/documents/records';
import type { WorkingDocument } from '@/documents/workingDocument';
import { tell } from '@/foundation/messages';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { flags, isOn } from '@/foundation/state/flags';
import { askWhoseItIs } from '@/navigation/askWhoseItIs';
import { useOnFocus, useScreen } from '@/navigation/useScreen';
import { v3api_getCustomerOverdue } from '@/server/rest/v3api_get';
import { watchWork } from '@/server/watchWork';
import { withCompanyDB } from '@/storage/files/activeStore';
import { companyDB } from '@/storage/files/companyDB';
import {
  checkBranchByCustomerId,
  getBranchByCode,
  getCustomerDataByCustCode,
} from '@/storage/readers/customers';
import type { Asked, Caller } from './callers';
import { type Branch, type CustomerPick, keepPick } from './customerPick';
import { tellCustomerChange } from './linesToCheck';
import { openProducts } from './quickOrder';

declare module '@/navigation/params' {
  interface ScreenParams {
    Customer: Asked & {
      /** The saved document that is being edited. */
      order?: SavedHeader;
      /** `ADD_BUNDLE` or `EDIT_BUNDLE`, for an order of bundles. */
      bundleType?: string;
      /** The number of the saved payment that gets the customer. */
      payment?: string;
    };
  }
}

interface Choice extends CustomerPick {
  /** Whether the product search opens next. */
  readonly isQuickOrder?: boolean;
  /** Adds lines for the customer once the branch is chosen. Returns whether any were added. */
  readonly addLines?: () => boolean;
}

/** Shows a warning about overdue invoices. Not awaited, since the connection may be slow. */
const warnOfOverdue = async (code: string): Promise<void> => {
  const isStillAtWork = watchWork();
  const answer = await v3api_getCustomerOverdue(code);
  if (isStillAtWork() && typeof answer === 'object' && answer.message) tell(answer.message);
};

/**
 * Handles a tap on a customer: asks for a branch if there are several, then returns the choice to the caller.
 */
export const useCustomerPick = (caller: Caller) => {
  const screen = useScreen<'Customer'>();
  const [offered, setOffered] = useState<{ choice: Choice; branches: readonly Branch[] }>();

  // Ignores further taps until the screen is shown again. A choice only counts while it is shown.
  const taken = useRef<Choice | 'left'>(undefined);
  useOnFocus(() => {
    taken.current = undefined;
    return () => {
      taken.current = 'left';
    };
  });

  /** Asks what only the user knows about earlier entries. */
  const mayTake = async (choice: Choice): Promise<boolean> => {
    const { cust_code, cust_company_name } = choice.customer;
    const picked = { cust_code, cust_name: cust_company_name ?? cust_code };
    const entered = await caller.entered?.(companyDB());
    if (taken.current !== choice || !(await askWhoseItIs(entered, picked))) return false;
    const task = await caller.askForSchedule?.(companyDB(), choice);
    if (task === 'check out') screen.goBack();
    return task === undefined || task === 'go on';
  };

  /** Returns `undefined` on failure, or if the user has left. */
  const keep = (choice: Choice, document: WorkingDocument | undefined) =>
    withCompanyDB(async (db) => {
      const changeCustomer = document && (await prepareCustomerChange(db, document));
      if (taken.current !== choice) return undefined;
      return db.write(() => {
        if (choice.addLines?.() === false) return undefined;
        return { unfit: keepPick(db, caller, choice, changeCustomer) };
      });
    }, undefined);

  const take = async (choice: Choice): Promise<boolean> => {
    const { customer, isQuickOrder } = choice;
    const order = screen.getParam('order');
    const document = caller.document?.(order);
    if (!(await mayTake(choice))) return false;
    const kept = await keep(choice, document);
    if (!kept) {
      if (taken.current === choice) void tell(currentLanguage.language().err_msg);
      return false;
    }
    setOffered(undefined);
    if (!caller.answer) {
      screen.navigate('CustomerDetails', { param: await getCustomerDataByCustCode(customer.cust_code) });
      return true;
    }
    if (document && isQuickOrder) {
      openProducts(order);
    } else {
      if (document && isOn(flags.app_cust_overdue)) warnOfOverdue(customer.cust_code);
      // `from` determines both the caller and the type of its result.
      const onGoBack = screen.getParam('onGoBack') as ((answer: unknown) => void) | undefined;
      onGoBack?.(caller.answer(customer));
      screen.goBack();
    }
    if (document && kept.unfit) tellCustomerChange(companyDB(), document, kept.unfit);
    return true;
  };

  const finish = async (choice: Choice): Promise<void> => {
    if (taken.current) return;
    taken.current = choice;
    if (!(await take(choice)) && taken.current === choice) taken.current = undefined;
  };

  const pick = async (choice: Choice): Promise<void> => {
    if (taken.current) return;
    const { customer, schedule } = choice;
    const branch = schedule?.branch_code ? await getBranchByCode(schedule.branch_code) : undefined;
    const branches = caller.keys && !branch ? await checkBranchByCustomerId(customer.cust_id) : [];
    if (branches.length === 0) await finish({ ...choice, branch });
    else setOffered({ choice, branches });
  };

  return {
    pick,
    /** The tapped customer's branches, while one must be chosen. */
    offered,
    chooseBranch: (branch?: Branch) => offered && finish({ ...offered.choice, branch }),
    cancel: () => setOffered(undefined),
  };
};
