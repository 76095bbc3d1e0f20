/*
 * Parses the profile's text tables into logins, document numbers, customers, salesperson relations
 * and branches, then derives jobs and visits from the customers. The customer table has to be
 * built first, because scheduling reads its agents and addresses. Ids come from the position of a
 * line, so inserting a line in the middle shifts the ids after it. Staff ids written in the
 * profile link the tables: they appear as login ids, as agents of a customer and as assignees of
 * jobs.
 */
import { day, officeTime } from './clock';
import { type Profile, TOWNS } from './profile';
import { mixNumbers, type Row, readLines, Table } from './table';

/** Staff, customers, their branches, planned visits and service jobs. */

/** The password of all demo logins. */
export const PASSWORD = 'demo';

/** The first id of customers who place orders themselves. */
const FIRST_SHOP = 901;

/**
 * Collects the logins in one list, staff first and shop customers after them, and then derives one
 * row of document numbers per login. That order matters, because the suffixes are looked up by
 * position.
 */
export function staffTables(profile: Profile) {
  const staff = readLines(profile.staff);
  // The sixth column, the number suffix, is skipped here and read again below for the document
  // numbers. Staff id 7 becomes staff code S007.
  const logins: Row[] = staff.map(([id, login = '', name, role, projects, , hint]) => ({
    login_id: Number(id),
    login,
    name,
    password: PASSWORD,
    email: `${login}@${profile.details.email?.split('@')[1]}`,
    contact: `012-555 9${id?.padStart(3, '0')}`,
    proj_no: projects,
    staff_code: `S${id?.padStart(3, '0')}`,
    role_id: Number(role),
    hint,
    device_locked: login === 'locked',
  }));
  const names = new Map(readLines(profile.customers).map(([code, name]) => [code, name]));
  // Lines without a user name are dropped before numbering, so the shop ids run on from 901
  // without gaps.
  const shops = readLines(profile.shops).filter(([login]) => login);
  for (const [place, [login, cust_code, hint]] of shops.entries()) {
    logins.push({
      login_id: FIRST_SHOP + place,
      login,
      name: names.get(cust_code),
      password: PASSWORD,
      role_id: 0,
      cust_code,
      hint,
    });
  }
  // Staff logins have the same index here as in the staff list. Shop logins lie beyond its end,
  // find no staff line and get the suffix WEB.
  const numbers = logins.map(({ login_id }, place) => ({
    login_id,
    doc_suffix: staff[place]?.[5] ?? 'WEB',
    so_prefix: 'SO-41',
    inv_prefix: 'INV-17',
    cash_prefix: 'CS-230',
    cn_prefix: 'CN-5',
    co_prefix: 'CO-2',
    qt_prefix: 'QT-12',
    or_prefix: 'OR-88',
    do_prefix: 'DO-9',
  }));
  return { logins: new Table('login_id', logins), numbers: new Table('login_id', numbers) };
}

/**
 * The prefix becomes part of the keys, so the result can be spread twice into one row, for billing
 * and for shipping. An unknown town leaves the state empty.
 */
const address = (prefix: string, lines: string[], town = '', last = '') => ({
  [`${prefix}_address1`]: lines[0] ?? '',
  [`${prefix}_address2`]: lines[1] ?? '',
  [`${prefix}_address3`]: last,
  [`${prefix}_address4`]: '',
  [`${prefix}_state`]: TOWNS[town]?.[2] ?? '',
  [`${prefix}_country`]: 'Malaysia',
});

/**
 * Splits at the first comma followed by a space and keeps the comma on the first line: "Lot 5,
 * Jalan Satu, Taman Dua" gives "Lot 5," and "Jalan Satu, Taman Dua". Text without such a comma
 * stays whole, and the second address line is then empty.
 */
const inTwoLines = (text = '') => {
  const cut = text.indexOf(', ');
  return cut < 0 ? [text] : [text.slice(0, cut + 1), text.slice(cut + 2)];
};

/**
 * One pass over the customer lines fills two lists: the mapping returns the customer and adds its
 * salesperson relations on the side.
 */
export function customerTables(profile: Profile) {
  const relations: Row[] = [];
  const customers: Row[] = readLines(profile.customers).map(
    ([code, name, person, phone, street, postcode, town = '', category, terms, limit, staff = ''], place) => {
      const id = 101 + place;
      // Staff "2,5" of customer 101 gives the relations 101-2 and 101-5. Write the list without
      // spaces, since splitting doesn't trim and the schedules compare agents as exact text.
      for (const salesperson of staff.split(',')) {
        relations.push({
          salesperson_customer_id: `${id}-${salesperson}`,
          customer_id: id,
          salesperson_id: Number(salesperson),
          active_status: 1,
        });
      }
      // A town that isn't in the list puts the customer near latitude and longitude 0.
      const [latitude, longitude] = TOWNS[town] ?? [0, 0];
      // The map offsets lie between -0.01 and 0.01 degrees. For place 1, 37 % 21 is 16, which
      // moves the latitude by 0.006. References, remarks and attachments go to every fourth, sixth
      // and fifth customer, so that both filled and empty values occur.
      return {
        cust_id: id,
        cust_code: code,
        created_date: day(-900 + place * 20),
        cust_company_name: name,
        cust_incharge_person: person,
        cust_reference: place % 4 === 0 ? `ROUTE ${1 + (place % 5)}` : '',
        cust_email: '',
        cust_tel: phone,
        cust_fax: '',
        cust_remark: place % 6 === 0 ? 'Deliver before 11 am' : '',
        ...address('billing', inTwoLines(street), town),
        billing_city: town,
        billing_zipcode: postcode,
        ...address('shipping', inTwoLines(street), town),
        shipping_city: town,
        shipping_zipcode: postcode,
        termcode: terms,
        selling_price_type: category,
        current_balance: 0,
        credit_limit: Number(limit),
        // Spread out, so that the map markers don't overlap.
        latitude: Number((latitude + ((place * 37) % 21) / 1000 - 0.01).toFixed(6)),
        longitude: Number((longitude + ((place * 53) % 21) / 1000 - 0.01).toFixed(6)),
        customer_status: 1,
        agents: staff.split(','),
        attachments:
          place % 5 === 0
            ? [
                {
                  id: `A${id}`,
                  cust_code: code,
                  content_type: 'image',
                  link: `http://office.invalid/images/category-${code}.png`,
                  active_status: 1,
                },
              ]
            : [],
      };
    },
  );
  const codes = new Map(customers.map((row) => [row.cust_code, row]));

  // The number in the branch code counts through the whole branch list, not per customer: the
  // third line ends in -03 even if it is the customer's first branch. The town is passed twice,
  // once to find the state and once to appear as the third address line.
  const branches: Row[] = readLines(profile.branches).map(
    ([custCode, name, contact, phone, street, postcode, town], place) => ({
      branch_id: 501 + place,
      cust_id: codes.get(custCode)?.cust_id,
      agent_id: 2,
      branch_active: 1,
      branch_code: `${custCode}-${String(place + 1).padStart(2, '0')}`,
      branch_name: name,
      branch_attn: contact,
      branch_phone: phone,
      branch_fax: '',
      branch_area: town,
      branch_remark: '',
      ...address('billing', inTwoLines(street), town, town),
      billing_postcode: postcode,
      ...address('shipping', inTwoLines(street), town, town),
      shipping_postcode: postcode,
    }),
  );

  return {
    customers: new Table('cust_code', mixNumbers(customers)),
    relations: new Table('salesperson_customer_id', mixNumbers(relations)),
    branches: new Table('branch_code', mixNumbers(branches)),
  };
}

/** Jobs for the technician and visits for the salesperson, from last week on. */
export function scheduleTable(customers: Table) {
  const notes = [
    'Chiller does not cool',
    'New shelf display',
    'Coffee machine service',
    'Collect empty crates',
  ];
  // Takes the first twelve customers who have agent 5 or 6, in table order.
  const jobs = customers.rows
    .filter((row) => (row.agents as string[]).includes('6') || (row.agents as string[]).includes('5'))
    .slice(0, 12)
    .map((customer, place) => {
      // A customer with both agents counts as a technician's job, as 6 is tested first. The others
      // go to salesperson 2.
      const technician = (customer.agents as string[]).includes('6');
      // The first three jobs lie in the past and are marked as done; the fourth has offset 0.
      const offset = place - 3;
      // Start times run from 09:30 to 16:30 and begin again with the ninth job. A technician's job
      // stays unassigned if its place is a multiple of 3. The sixth job also gets a period of
      // several days.
      return {
        id: 3001 + place,
        unique_key: `JOB-${3001 + place}`,
        cust_code: customer.cust_code,
        branch_code: '',
        salesperson_id: technician ? 6 : 2,
        sched_datetime: `${day(offset)} ${String(9 + (place % 8)).padStart(2, '0')}:30:00`,
        sched_note: notes[place % notes.length],
        sched_status: offset < 0 ? 1 : 0,
        active_status: 1,
        in_progress: 0,
        tech_assignee: 1,
        tech_assigned: technician && place % 3 ? 6 : 0,
        created_by: 1,
        updated_by: 0,
        updated_at: officeTime(),
        site_in_charge: customer.cust_incharge_person,
        site_in_charge_contact: customer.cust_tel,
        site_location: [customer.billing_address1, customer.billing_address2, customer.billing_city]
          .filter(Boolean)
          .join(' '),
        site_location_desc: '',
        tags: JSON.stringify({ SERVICE: technician ? ['FILTER'] : [] }),
        project_no: '[]',
        ...(place === 5 ? { period_start: day(0), period_end: day(4) } : {}),
      };
    });
  return new Table<Row>('id', mixNumbers(jobs));
}

/** The merchandiser's appointments, today and on the days around it. */
export function appointmentTable(customers: Table) {
  // The first visit is dated one day back and marked as done, the next three fall on day 0, and
  // from the fifth on there is one per day. The hour grows with the place without wrapping, so the
  // times hold for up to 15 customers.
  const appointments = customers.rows
    .filter((row) => (row.agents as string[]).includes('5'))
    .map((customer, place) => ({
      id: `AP${701 + place}`,
      cust_code: customer.cust_code,
      branch_code: '',
      appmnt_id: 701 + place,
      appmnt_code: `VISIT-${701 + place}`,
      appmnt_date: day(Math.max(0, place - 3) - (place === 0 ? 1 : 0)),
      appmnt_time: `${String(9 + place).padStart(2, '0')}:00`,
      appmnt_duration: '45',
      appmnt_status: place === 0 ? 1 : 0,
      active_status: 1,
      updated_by: '',
    }));
  return new Table('id', mixNumbers(appointments));
}
