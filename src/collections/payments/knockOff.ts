import type { SettledDocument } from '@/documents/payments/storePayment';
import type { AgeingDocument } from '@/server/pages/ageingDocument';
import type { Row } from '@/storage/schema/tables';
import { balanceOf, type DebtMonth, monthsOf, sum, yearMonthOf } from './debtMonths';
import { type Debt, debtOf, isDebt, type SettledHere, settledDocument, storedDebt } from './debts';

/** Distributes a payment over the customer's debts. Each function returns the next state. */

export interface KnockOff {
  /** The visible documents, oldest first. */
  readonly debts: readonly Debt[];
  /** The documents of all months, as they were loaded. */
  readonly all: readonly Debt[];
  /** Receipts and credit notes that aren't fully applied. */
  readonly unappliedDocuments: readonly AgeingDocument[];
  readonly months: readonly DebtMonth[];
  /** The index of the visible month. */
  readonly month: number;
  /** The total of all documents; `shownOutstanding` is that of the visible ones. */
  readonly outstanding: number;
  readonly shownOutstanding: number;
  readonly unapplied: number;
  /** Whether these are the documents of a saved payment instead of the customer's account. */
  readonly isStored: boolean;
}

export const NOTHING_OWED: KnockOff = {
  debts: [],
  all: [],
  unappliedDocuments: [],
  months: [],
  month: 0,
  outstanding: 0,
  shownOutstanding: 0,
  unapplied: 0,
  isStored: false,
};

/** Documents of the same day keep the order of the back office. */
const oldestFirst = (debts: readonly Debt[]): Debt[] =>
  [...debts].sort((one, other) => (one.date < other.date ? -1 : Number(one.date > other.date)));

export const unappliedIn = (documents: readonly AgeingDocument[]) => {
  const unappliedDocuments = documents.filter((document) => !isDebt(document));
  return { unappliedDocuments, unapplied: sum(unappliedDocuments, ({ afterKnockOff }) => afterKnockOff) };
};

/** The state after the account of a chosen customer was loaded. */
export const loadedDebts = (documents: readonly AgeingDocument[], here: SettledHere): KnockOff => {
  const owed = documents.filter(isDebt).map((document) => debtOf(document, here));
  const months = monthsOf(owed);
  const all = oldestFirst(owed);
  const outstanding = Number(months[0]?.outstanding ?? 0);
  return {
    debts: all,
    all,
    months,
    month: 0,
    outstanding,
    shownOutstanding: outstanding,
    ...unappliedIn(documents),
    isStored: false,
  };
};

/** The state of a saved payment, which only has the documents that it settles. */
export const storedDebts = ({
  payment_doc,
  unapplied_amount,
}: Pick<Row<'salesperson_payment'>, 'payment_doc' | 'unapplied_amount'>): KnockOff => {
  const debts = payment_doc.map(storedDebt);
  const outstanding = sum(debts, balanceOf);
  return {
    ...NOTHING_OWED,
    debts,
    all: debts,
    outstanding,
    shownOutstanding: outstanding,
    unapplied: unapplied_amount ?? 0,
    isStored: true,
  };
};

/** The documents that this payment settles. */
export const settled = ({ debts }: KnockOff): Debt[] =>
  debts.filter((debt) => debt.knockoff_amount > 0 && !debt.isInProgress);

export const settledDocuments = (state: KnockOff): SettledDocument[] => settled(state).map(settledDocument);

export const appliedTotal = (state: KnockOff): number =>
  sum(settled(state), ({ knockoff_amount }) => knockoff_amount);

const chosenDebts = ({ debts }: KnockOff): Debt[] => debts.filter(({ isChosen }) => isChosen);

/** The amount that a payment can settle: the balances of the selected documents, or of all. */
export const payable = (state: KnockOff): number => {
  const chosen = chosenDebts(state);
  const open = (chosen.length > 0 ? chosen : state.debts).filter((debt) => !debt.isInProgress);
  return sum(open, ({ balance }) => Math.max(0, balance));
};

/** What the customer owes after this payment, apart from documents that other payments settle. */
export const stillOwed = (state: KnockOff): number =>
  sum(state.all, (debt) => (debt.isInProgress ? 0 : Math.max(0, debt.balance))) - appliedTotal(state);

export const chosenFigures = (state: KnockOff) => {
  const chosen = chosenDebts(state);
  return {
    count: chosen.length,
    isAll: chosen.length > 0 && chosen.length === state.debts.filter((debt) => !debt.isInProgress).length,
    amount: sum(chosen, ({ amount }) => amount),
    balance: sum(chosen, ({ chosenBalance }) => chosenBalance),
  };
};

/** Skips documents that are in progress elsewhere. Unchanged documents keep their identity. */
const change = (state: KnockOff, changed: (debt: Debt) => Partial<Debt>): KnockOff => {
  const next = state.debts.map((debt) => {
    if (debt.isInProgress) return debt;
    const fields = changed(debt);
    const isSame = Object.entries(fields).every(([name, value]) => debt[name as keyof Debt] === value);
    return isSame ? debt : { ...debt, ...fields };
  });
  return next.every((debt, place) => debt === state.debts[place]) ? state : { ...state, debts: next };
};

const NOT_SETTLED = { knockoff_amount: 0, isChosen: false } as const;

export const discardAll = (state: KnockOff): KnockOff => change(state, () => NOT_SETTLED);

export const showMonth = (state: KnockOff, month: number): KnockOff => {
  const wanted = state.months[month]?.yearMonth;
  const debts = state.all.filter((debt) => {
    const own = yearMonthOf(debt);
    return own !== undefined && (wanted === undefined || own === wanted);
  });
  return discardAll({ ...state, debts, month, shownOutstanding: sum(debts, balanceOf) });
};

/** Removes floating-point errors from the remaining amount. */
const rest = (amount: number): number => Number(amount.toFixed(6));

/** Settles the selected documents, or all, in their order until the money is used up. */
export const applyAmount = (state: KnockOff, amount: number): KnockOff => {
  const isChoosing = chosenDebts(state).length > 0;
  let left = amount;
  return change(state, (debt) => {
    if (isChoosing && !debt.isChosen) return {};
    const knockoff_amount = Math.max(0, Math.min(debt.balance, left));
    left = rest(left - knockoff_amount);
    return { knockoff_amount, isChosen: false };
  });
};

/** Any amount is accepted here. Saving fails if the total exceeds the payment. */
export const settle = (state: KnockOff, key: string, knockoff_amount: number): KnockOff =>
  change(state, (debt) => (debt.key === key ? { knockoff_amount } : {}));

/** Carries over what the payment settled before its documents were loaded again, up to their new balances. */
export const settleAgain = (state: KnockOff, before: KnockOff): KnockOff => {
  const amounts = new Map(settled(before).map(({ key, knockoff_amount }) => [key, knockoff_amount]));
  return change(state, ({ key, balance }) => ({
    knockoff_amount: Math.max(0, Math.min(amounts.get(key) ?? 0, balance)),
  }));
};

/** Documents of which less can be settled than before they were loaded again: cancelled, or paid by others. */
export const noLongerOwed = (before: KnockOff, loaded: KnockOff): string[] => {
  const left = new Map(
    settled(settleAgain(loaded, before)).map(({ key, knockoff_amount }) => [key, knockoff_amount]),
  );
  return settled(before)
    .filter(({ key, knockoff_amount }) => (left.get(key) ?? 0) < knockoff_amount)
    .map(({ code }) => code);
};

/** The proposed amount for a document: the remaining money, at most the balance. */
export const proposal = (state: KnockOff, { balance }: Debt, amount: number): number =>
  Math.min(Math.max(0, rest(amount - appliedTotal(state))), balance);

export const toggleChosen = (state: KnockOff, key: string): KnockOff =>
  change(state, (debt) => (debt.key === key ? { isChosen: !debt.isChosen } : {}));

export const toggleAll = (state: KnockOff): KnockOff => {
  const { isAll } = chosenFigures(state);
  return change(state, () => ({ isChosen: !isAll }));
};
