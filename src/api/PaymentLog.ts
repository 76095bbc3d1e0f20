/*
 * Holds one change of a payment as pairs of old and new values. Amounts and dates pass through
 * small converters, both in the constructor and in the underscore setters, so the stored fields
 * have one type whatever was entered. The other values are stored as they come.
 */
import { getFormattedDate } from '@/foundation/helper/dateTexts';
import { randomId } from '@/foundation/helper/ids';
import { readNumber } from '@/foundation/helper/numbers';
import { isDate, readDate } from '@/foundation/helper/readDate';

type Amount = number | string | undefined;
type Moment = Date | string | undefined;
type Rows = readonly object[];

/**
 * NaN becomes 0 here, so an unreadable amount can't spread through later sums.
 */
const amountOf = (value: Amount): number => readNumber(value) || 0;

/**
 * A missing or unreadable date becomes the current moment, so a date field can't show whether a
 * date was given.
 */
const dateOf = (value: Moment): Date => {
  const date = readDate(value);
  return isDate(date) ? date : new Date();
};

/**
 * Formats the value and reads the text back, which drops whatever the formatted date doesn't
 * contain.
 */
const dayOf = (value: Moment): Date => dateOf(getFormattedDate(value));

/** A change of a saved payment, with its values before and after. The setters convert what was entered. */
export class PaymentLog {
  readonly random_id: string;
  prev_amount: number;
  new_amount: number;
  prev_outstanding: number;
  new_outstanding: number;
  prev_date: Date;
  new_date: Date;
  prev_cheque_date: Date;
  new_cheque_date: Date;

  /**
   * The arguments are positional, and old and new values alternate. Swapping two neighbours often
   * still compiles, because their types are equal.
   */
  constructor(
    random_id?: string,
    public payment_id?: string,
    public prev_cust?: string,
    public new_cust?: string,
    prev_amount?: Amount,
    new_amount?: Amount,
    prev_outstanding?: Amount,
    new_outstanding?: Amount,
    prev_date?: Moment,
    new_date?: Moment,
    public prev_dtl: Rows = [],
    public new_dtl: Rows = [],
    public prev_doc: Rows = [],
    public new_doc: Rows = [],
    public prev_cheque?: string,
    public new_cheque?: string,
    public prev_bank?: string,
    public new_bank?: string,
    public prev_method?: string,
    public new_method?: string,
    prev_cheque_date?: Moment,
    new_cheque_date?: Moment,
  ) {
    // An empty string is kept as the id, since `??` replaces just null and undefined.
    this.random_id = random_id ?? String(randomId());
    this.prev_amount = amountOf(prev_amount);
    this.new_amount = amountOf(new_amount);
    this.prev_outstanding = amountOf(prev_outstanding);
    this.new_outstanding = amountOf(new_outstanding);
    this.prev_date = dateOf(prev_date);
    this.new_date = dateOf(new_date);
    // The constructor keeps the cheque dates as `dateOf` reads them, while the setters below send
    // them through `dayOf`.
    this.prev_cheque_date = dateOf(prev_cheque_date);
    this.new_cheque_date = dateOf(new_cheque_date);
  }

  /**
   * The underscore names can be assigned but not read: without a getter, reading one gives
   * undefined. Assigning to the plain field skips the conversion.
   */
  set _prev_amount(value: Amount) {
    this.prev_amount = amountOf(value);
  }
  set _new_amount(value: Amount) {
    this.new_amount = amountOf(value);
  }
  set _prev_outstanding(value: Amount) {
    this.prev_outstanding = amountOf(value);
  }
  set _new_outstanding(value: Amount) {
    this.new_outstanding = amountOf(value);
  }
  set _prev_date(value: Moment) {
    this.prev_date = dateOf(value);
  }
  set _new_date(value: Moment) {
    this.new_date = dateOf(value);
  }
  set _prev_cheque_date(value: Moment) {
    this.prev_cheque_date = dayOf(value);
  }
  set _new_cheque_date(value: Moment) {
    this.new_cheque_date = dayOf(value);
  }
}
