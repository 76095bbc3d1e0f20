import { officeTime } from './data/clock';
import { type Company, demoCompanies } from './data/company';
import { enlarge } from './data/large';
import { PASSWORD } from './data/people';
import { ROLES } from './data/profile';
import { type Row, same } from './data/table';
import type { Fault } from './faults';

/** What the office knows: its companies, what it has received, and how it is told to misbehave. */

export interface Received {
  /** The action, page or path it came by. */
  kind: string;
  client: string;
  id: string;
  /** How often this id has come; the last one counts. */
  times: number;
  at: string;
  /** How new it says that it is; "" if it doesn't. */
  sentAt: string;
  object: Row;
}

export interface Office {
  companies: Company[];
  /** Newest last. */
  received: Received[];
  faults: Fault[];
  /** The numbers given to devices, by company, user and device token. */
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

/** Where one of them is a bare day, days are compared. */
const isOlder = (one: string, other: string): boolean => {
  if (!one || !other) return false;
  const haveTimes = one.length > 10 && other.length > 10;
  return haveTimes ? Date.parse(one) < Date.parse(other) : dayOf(one) < dayOf(other);
};

/** A repeated id replaces what came before under it. False: it is older than that, and refused. */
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
  office.received.push({ kind, client, id: String(id), times, at, sentAt: String(sentAt), object });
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

/** The logins to try, for people. */
export const demoLogins: DemoLogin[] = demoCompanies().flatMap((company) =>
  company.tables.logins.rows.map((login) => ({
    username: String(login.login),
    password: PASSWORD,
    role: ROLES[String(login.role_id)] ?? 'customer',
    company: company.name,
    hint: String(login.hint),
  })),
);
