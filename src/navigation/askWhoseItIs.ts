import type { ChosenCustomer } from '@/documents/workingDocument';
import { askWhich, buttonText } from '@/foundation/messages';
import { ownTexts } from '@/foundation/texts/ownTexts';

type Named = Pick<ChosenCustomer, 'cust_code' | 'cust_name'>;

/** Something that was entered for a customer and may be meant for another one: a visit, a payment, a count. */
export interface Entered {
  readonly customer: Named;
  /** What becomes of it if the user starts over, and how to keep it. */
  readonly otherwise: string;
  /** Drops it, or puts it away for its customer. Returns false if that failed. */
  readonly startOver: () => unknown;
  /** Set if starting over deletes nothing. */
  readonly isKept?: true;
}

const text = ownTexts({
  en: {
    question: 'What you entered is for @before: was it meant for @customer, or do you want to start over?',
    correct: 'Correct the customer',
    over: 'Start over',
  },
  zh: {
    question: '已输入的内容是给 @before 的。应该是给 @customer 的，还是要重新开始？',
    correct: '更正客户',
    over: '重新开始',
  },
});

/**
 * Asks a user who chooses another customer whether to correct what was entered or to start over. Returns false
 * if the user cancels. The first choice of a customer needs no question.
 */
export const askWhoseItIs = async (entered: Entered | undefined, picked: Named): Promise<boolean> => {
  if (!entered?.customer.cust_code || entered.customer.cust_code === picked.cust_code) return true;
  const names = { before: entered.customer.cust_name, customer: picked.cust_name };
  const answer = await askWhich(`${text('question', names)}\n\n${entered.otherwise}`, [
    { text: buttonText('cancel'), answer: 'none', style: 'cancel' },
    { text: text('over'), answer: 'new', style: entered.isKept ? undefined : 'destructive' },
    { text: text('correct'), answer: 'correct' },
  ]);
  if (answer === 'new') return (await entered.startOver()) !== false;
  return answer === 'correct';
};
