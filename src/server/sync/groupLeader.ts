/*
 * Reads the leader's team from the settings, removes customers that came from former members and
 * downloads those of the present ones. Someone who no longer leads a team first gets the relations
 * replaced by their own. The preference isGroupLeader is written last, so a failed run leaves it
 * unchanged and the next run repeats the work.
 */
import { parseJson } from '@/foundation/helper/parseJson';
import { settingsOf } from '@/storage/access/settingsOfPerson';
import { asNumber, isList, recordsOf, type ServerRecord } from '@/storage/access/toRow';
import { readPreference, storePreference } from '@/storage/access/userPreferences';
import { among, eq } from '@/storage/engine/conditions';
import { customersInUse } from '@/storage/readers/customersInUse';
import type { CompanyStore } from '@/storage/schema/tables';
import { deleteCustomers } from '../writers/customers';
import { branchCustomers, branches, customers, outstandingOrders, relations } from './catalogue/customers';
import type { Ending, Job } from './Job';
import { replaceRows } from './replaceRows';
import type { Work } from './work';

/** Adds the customers of team members for salespeople who lead a team. */

/** Login ids. */
interface Team {
  readonly members: readonly number[];
  /**
   * Former members, with the minus sign already removed.
   */
  readonly left: readonly number[];
}

const EVERYBODY = 1;

/** The setting contains each leader's team: a list of ids, negative for former members, or `EVERYBODY`. */
const teamOf = ({ db, salesperson }: Work): Team => {
  const setting = settingsOf(db, salesperson).find(
    ({ module }) => module.toLowerCase() === 'app_sp_group',
  )?.switch;
  const teams = parseJson(setting) || {};
  const team = (teams as ServerRecord)[salesperson];
  // For `EVERYBODY` the ids come from login_table, so the logins must be stored before this job
  // runs.
  const ids = isList(team)
    ? recordsOf(team).map(({ id }) => Math.trunc(asNumber(id)))
    : asNumber(team) === EVERYBODY
      ? db
          .from('login_table')
          .pick('loginId')
          .map(({ loginId }) => loginId)
      : [];
  // For salesperson 2 and the ids 2, 5 and -7, members is [5] and left is [7]. An id of 0 lands in
  // neither list.
  return {
    members: ids.filter((id) => id > 0 && id !== salesperson),
    left: ids.filter((id) => id < 0).map((id) => -id),
  };
};

const RELATIONS = 'salesperson_customer_table';

/** Deletes those customers that nobody on this device serves or has entered anything for. */
const dropUnserved = (db: CompanyStore, ids: readonly number[]): void => {
  // Covers the relations of all salespeople in this database. Callers must have removed the
  // outdated relations before, or their customers still count as served.
  const served = db.from(RELATIONS).pick('customer_id');
  const needed = new Set([...served.map(({ customer_id }) => customer_id), ...customersInUse(db)]);
  deleteCustomers(
    db,
    ids.filter((id) => !needed.has(id)),
  );
};

/** Removes the leader's customers that came from these team members. */
const letGo = ({ db, salesperson }: Work, people: readonly number[]): void => {
  if (people.length === 0) return;
  db.write(() => {
    const own = db.from(RELATIONS).where({ salesperson_id: salesperson });
    // `relate` ends these ids with the person the customer came through: "40-7" is customer 40
    // through 7. The hyphen in the suffix keeps 7 from matching "40-17".
    const gone = own
      .pick('salesperson_customer_id', 'customer_id')
      .filter(({ salesperson_customer_id }) =>
        people.some((id) => salesperson_customer_id.endsWith(`-${id}`)),
      );
    const ids = gone.map(({ salesperson_customer_id }) => salesperson_customer_id);
    own.where(among('salesperson_customer_id', ids)).delete();
    dropUnserved(
      db,
      gone.map(({ customer_id }) => customer_id),
    );
  });
};

/**
 * `full` requests everything from the default date. For another person `download` records no time,
 * so members are always fetched completely. One failed job fails the group, but the others still
 * run to their end.
 */
const fetchAll = async (work: Work, jobs: readonly Job[], person = 0): Promise<Ending> => {
  const endings = await Promise.all(jobs.map((job) => job.run(work, { person, full: true })));
  return endings.includes('failed') ? 'failed' : 'stored';
};

/**
 * Wrapped as a job so that `replaceRows` can run the whole sequence as one download.
 */
const ownCustomers: Job = {
  ...customers,
  run: async (work) => {
    const ending = await fetchAll(work, [customers, relations]);
    return ending === 'failed' ? ending : fetchAll(work, [branchCustomers]);
  },
};

const fetchMember = async (work: Work, person: number): Promise<Ending> => {
  const ending = await fetchAll(work, [customers, branches, outstandingOrders], person);
  return ending === 'failed' ? ending : fetchAll(work, [branchCustomers], person);
};

/** Former leaders keep only their own customers. */
const keepOwnOnly = async (work: Work): Promise<boolean> => {
  const { db, salesperson } = work;
  // Must be read before the replacement, which removes the relations that show whom the leader
  // served.
  const before = db.from(RELATIONS).where({ salesperson_id: salesperson }).pick('customer_id');
  const isDone = await replaceRows(work, RELATIONS, ownCustomers, eq('salesperson_id', salesperson));
  if (isDone) {
    dropUnserved(
      db,
      before.map(({ customer_id }) => customer_id),
    );
  }
  return isDone;
};

const run = async (work: Work): Promise<Ending> => {
  const { db, salesperson } = work;
  const { members, left } = teamOf(work);
  // A team with only former members still counts, so `letGo` handles it instead of a complete
  // replacement.
  const isLeader = members.length > 0 || left.length > 0;
  const wasLeader = readPreference('isGroupLeader', db, salesperson);
  if (wasLeader && !isLeader && !(await keepOwnOnly(work))) return 'failed';
  // Comes before the downloads: a customer dropped here who also belongs to a present member
  // returns with that member's full list.
  letGo(work, left);
  const endings = await Promise.all(members.map((person) => fetchMember(work, person)));
  if (endings.includes('failed')) return 'failed';
  storePreference('isGroupLeader', isLeader, db, salesperson);
  return isLeader ? 'stored' : 'nothing';
};

export const groupLeader: Job = { label: 'dwn_opt_5', weight: 1, run };
