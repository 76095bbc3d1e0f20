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

/** A repeated id replaces what came before under it. */
export function keep(office: Office, kind: string, client: string, id: unknown, object: Row): void {
  const place = office.received.findIndex(
    (entry) => entry.kind === kind && entry.client === client && same(entry.id, id),
  );
  const before = place < 0 ? undefined : office.received.splice(place, 1)[0];
  const times = (before?.times ?? 0) + 1;
  office.received.push({ kind, client, id: String(id), times, at: officeTime(), object });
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
