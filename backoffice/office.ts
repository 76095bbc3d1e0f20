import { officeTime } from './data/clock';
import { type Company, demoCompanies } from './data/company';
import { enlarge } from './data/large';
import { PASSWORD } from './data/people';
import { ROLES } from './data/profile';
import { type Row, same } from './data/table';
import type { Fault } from './faults';

/** The state of the office: its companies, received records and simulated faults. */

export interface Received {
  /** The action, page or path that received it. */
  kind: string;
  client: string;
  id: string;
  /** How often this id was received. Only the latest content is kept. */
  times: number;
  at: string;
  /** The time that the sender gave, or "". */
  sentAt: string;
  object: Row;
  /** Valid lines of earlier versions of a sales document that were never cancelled, only left out. */
  leftOut: Row[];
}

export interface Office {
  companies: Company[];
  /** Newest last. */
  received: Received[];
  faults: Fault[];
  /** Device numbers by company, user and device token. */
  devices: Map<string, number>;
  paidOnline: Set<string>;
}

export function openOffice(large: boolean): Office {
  const companies = demoCompanies();
  if (large && companies[0]) enlarge(companies[0]);
  return { companies, received: [], faults: [], devices: new Map(), paidOnline: new Set() };
}

export const companyOf = (office: Office, code: unknown) =>
  office.companies.find((company) => same(company.code, code));

const dayOf = (time: string): string => (time.length > 10 ? officeTime(Date.parse(time)).slice(0, 10) : time);

/** If either value has no time, only the dates are compared. */
const isOlder = (one: string, other: string): boolean => {
  if (!one || !other) return false;
  const haveTimes = one.length > 10 && other.length > 10;
  return haveTimes ? Date.parse(one) < Date.parse(other) : dayOf(one) < dayOf(other);
};

const isValid = ({ cancel_status }: Row): boolean => Number(cancel_status ?? 0) === 0;

/** Back offices that keep the lines of a document by their ids would still deliver and bill these. */
const linesLeftOut = (before: Received, { cancel_status, OrderitemList }: Row): Row[] => {
  if (!isValid({ cancel_status })) return [];
  const sent = new Set(
    ((OrderitemList as Row[] | undefined) ?? []).map((line) => String(line.order_item_id)),
  );
  const former = isValid(before.object) ? ((before.object.OrderitemList as Row[] | undefined) ?? []) : [];
  return [...before.leftOut, ...former.filter(isValid)].filter(
    (line) => !sent.has(String(line.order_item_id)),
  );
};

/** Stores a record, replacing an earlier one with the same id. Returns false if the stored one is newer. */
export function keep(
  office: Office,
  kind: string,
  client: string,
  id: unknown,
  object: Row,
  sentAt: unknown = '',
): boolean {
  const place = office.received.findIndex(
    (entry) => entry.kind === kind && entry.client === client && same(entry.id, id),
  );
  const before = office.received[place];
  if (before && isOlder(String(sentAt), before.sentAt)) return false;
  if (before) office.received.splice(place, 1);
  const times = (before?.times ?? 0) + 1;
  const at = officeTime();
  const leftOut = before && kind === 'transfer_order' ? linesLeftOut(before, object) : [];
  office.received.push({ kind, client, id: String(id), times, at, sentAt: String(sentAt), object, leftOut });
  return true;
}

export const receivedObjects = (office: Office, client: string, kind: string) =>
  office.received
    .filter((entry) => entry.kind === kind && entry.client === client)
    .map(({ object }) => object);

interface DemoLogin {
  username: string;
  password: string;
  role: string;
  company: string;
  hint: string;
}

/** The demo logins shown to users. */
export const demoLogins: DemoLogin[] = demoCompanies().flatMap((company) =>
  company.tables.logins.rows.map((login) => ({
    username: String(login.login),
    password: PASSWORD,
    role: ROLES[String(login.role_id)] ?? 'customer',
    company: company.name,
    hint: String(login.hint),
  })),
);
