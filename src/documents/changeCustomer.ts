import type { CompanyStore } from '@/storage/schema/tables';
import { type Companion, companionsOf, isTied } from './companions';
import { leaveToPayer, releasePayments, tieAgain } from './companionTies';
import { fitToCustomer, type UnfitLines } from './lines/fitToCustomer';
import { notePaidOnline } from './payments/paidOnline';
import { savedDocument } from './savedDocument';
import type { ChosenCustomer, WorkingDocument } from './workingDocument';

/** What the user should know after a document got another customer. */
export interface Unfit extends UnfitLines {
  /** Payments that the former customer made online. They stay with that customer. */
  readonly paid: readonly Companion[];
  /** Payments that the former customer can still make by a link. They stay with that customer, too. */
  readonly linked: readonly string[];
  /** Payments that go along, or come back to their payer. The office may have them otherwise. */
  readonly moved: readonly Companion[];
}

const paymentsHere = (companions: readonly Companion[]): readonly Companion[] =>
  companions.filter(({ kind, isHere }) => kind === 'payment' && isHere);

const releaseLinked = (db: CompanyStore, with_doc_id: string): readonly string[] => {
  const open = db.from('salesperson_payment').where({ with_doc_id, is_paid: false, has_link: true });
  const ids = open.pick('payment_id').map(({ payment_id }) => payment_id);
  open.update({ with_doc_id: '', left_doc_id: with_doc_id });
  return ids;
};

/**
 * Gives a document to another customer. What was entered stays, except details that belong to the former one:
 * invoices of returned goods, projects, and what was or can still be paid online. Returns `undefined` if only
 * the branch changed.
 */
export type ChangeCustomer = (customer: ChosenCustomer) => Unfit | undefined;

const changeCustomer = (
  db: CompanyStore,
  document: WorkingDocument,
  customer: ChosenCustomer,
): Unfit | undefined =>
  db.write(() => {
    const former = document.customer().cust_code;
    if (!document.keepCustomer(customer)) throw new Error("The customer wasn't stored");
    if (former === customer.cust_code) return undefined;
    const number = document.number();
    const companions = companionsOf(db, number);
    const linked = releaseLinked(db, number);
    releasePayments(db, number);
    db.from('salesperson_payment').where({ with_doc_id: number }).update({ cust_code: customer.cust_code });
    tieAgain(db, { left_doc_id: number, cust_code: customer.cust_code });
    const made = companions.flatMap(
      ({ kind, id, isHere }) => (kind === 'document' && isHere && savedDocument(db, id)) || [],
    );
    const unfit = [document, ...made].map((one) => fitToCustomer(one, former));
    return {
      invoice: unfit.flatMap(({ invoice }) => invoice),
      project: unfit.flatMap(({ project }) => project),
      paid: [
        ...paymentsHere(companions).filter((payment) => !isTied(payment)),
        ...leaveToPayer(db, number, former),
      ],
      linked,
      moved: paymentsHere(companionsOf(db, number)),
    };
  });

/** Asks the server what was paid online, then returns the change, which fits into a transaction. */
export const prepareCustomerChange = async (
  db: CompanyStore,
  document: WorkingDocument,
): Promise<ChangeCustomer> => {
  await notePaidOnline(db, document.number());
  return (customer) => changeCustomer(db, document, customer);
};
