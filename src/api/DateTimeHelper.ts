/*
 * Formats, parses and shifts dates in chained steps that all change the same object. The input
 * stays in `init`, while `datetime` holds the latest result. Formatting continues from `datetime`,
 * but parsing, shifting and the range check start from `init`, so they ignore what earlier
 * formatting produced.
 */
import { readDateUTC, writeDate } from '@/foundation/helper/datePatterns';
import { readDate } from '@/foundation/helper/readDate';

const MINUTE = 60_000;
/** UTC+8 all year. */
const MALAYSIA = 8 * 60;

/** Returns a date whose UTC fields show the local time. */
const wallClock = (date: Date): Date => new Date(date.getTime() - date.getTimezoneOffset() * MINUTE);

/**
 * Here the local fields show the time in Malaysia. A device on UTC has the offset 0 and shifts by
 * 480 minutes; one on UTC+8 has -480 and shifts by 0.
 */
const inMalaysia = (date: Date): Date =>
  new Date(date.getTime() + (MALAYSIA + date.getTimezoneOffset()) * MINUTE);

/** Changes a date in chained steps, for example `new DateTimeHelper().now().toDateTimeStr().get()`. */
export class DateTimeHelper<Value extends Date | string = Date> {
  readonly format_mysql = 'YYYY-MM-DD HH:mm:ss';
  readonly format_readable = 'DD MMM YYYY';
  readonly format_readable_time = 'DD MMM YYYY hh:mmA';
  readonly format_printable = 'DD/MM/YYYY hh:mmA';
  readonly format_MY = 'DD/MM/YYYY';

  init: Date | string | number;
  readonly isString: boolean;
  /** The result of the previous steps. It starts with the current time, whatever `init` is. */
  datetime: Date | string = new Date();
  readonly MY_instance: Date;

  constructor(value: Date | string | number = new Date()) {
    this.init = value;
    this.isString = typeof value === 'string';
    // Computed once from the input, so later steps don't change what `tzDT` and `tzD` return.
    this.MY_instance = inMalaysia(readDate(value, 'local'));
  }

  /**
   * Returns this object under a new type, not a copy, so two chains on one helper overwrite each
   * other's result.
   */
  private become<Next extends Date | string>(datetime: Next): DateTimeHelper<Next> {
    this.datetime = datetime;
    return this as unknown as DateTimeHelper<Next>;
  }

  now(): DateTimeHelper {
    return this.become(new Date());
  }

  toDateTimeStr(): DateTimeHelper<string> {
    return this.format(this.format_printable);
  }

  format(pattern: string = this.format_MY): DateTimeHelper<string> {
    return this.become(writeDate(readDate(this.datetime), pattern));
  }

  readable(withTime = false): DateTimeHelper<string> {
    return this.format(withTime ? this.format_readable_time : this.format_readable);
  }

  /** Parses the constructor's text as UTC. */
  toDate(pattern: string = this.format_mysql): DateTimeHelper {
    return this.become(readDateUTC(String(this.init), pattern));
  }

  toWallClockDate(): DateTimeHelper {
    // Also replaces `init`, so later steps that read it start from the shifted time.
    this.init = wallClock(readDate(this.init, 'utc'));
    return this.become(this.init);
  }

  precise(): DateTimeHelper {
    return this.become(wallClock(readDate(this.init)));
  }

  get(): Value {
    return this.datetime as Value;
  }

  inRange(from: Date | string, to: Date | string): boolean {
    const moment = readDate(this.init).getTime();
    return readDate(from).getTime() <= moment && moment <= readDate(to).getTime();
  }

  tzDT(): string {
    return writeDate(this.MY_instance, this.format_printable);
  }

  tzD(): string {
    return writeDate(this.MY_instance, this.format_MY);
  }
}
