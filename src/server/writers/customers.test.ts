/*
 * Checks how lists from the server end up in the company's tables: what is merged with stored
 * rows, what replaces them and what is left out. Each test logs in salesperson 5 at a company of
 * its own, stores records through the functions that the app calls or through the writers
 * directly, and then reads the tables back. Several tests store twice, because the rules mostly
 * concern rows that already exist.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { getAddress, insertCustomerList } from '@/api/customerRecords';
import { flags } from '@/foundation/state/flags';
import {
  v3db_inserCustomer,
  v3db_insertCustomerSalesperson,
  v3db_insertSchedCustSalesperson,
} from '@/storage/access/writesOfCustomers';
import { v3db_insertStockTemplate } from '@/storage/access/writesOfStockTemplates';
import { companyDB } from '@/storage/files/companyDB';
import { workFor } from '../testOffice';
import { isNewCustomer, storeRelations } from './customers';
import { storeDocumentTemplates } from './salesRecords';

const customer = (cust_id: number, more: object = {}) => ({
  cust_id,
  cust_code: `C${cust_id}`,
  cust_company_name: `Shop ${cust_id}`,
  billing_address1: '1 Jalan Besar',
  created_date: '2026-03-05',
  ...more,
});
const visit = (unique_key: string, sched_datetime: string, more: object = {}) => ({
  id: 1,
  unique_key,
  sched_datetime,
  ...more,
});
const stored = (code: string) => companyDB().get('customer_table', code);
const relations = () =>
  companyDB()
    .from('salesperson_customer_table')
    .all()
    .map(({ salesperson_customer_id, customer_id }) => [salesperson_customer_id, customer_id]);

/**
 * Gives each test its own company file, `customers1`, `customers2` and so on, so that counts such
 * as `toHaveLength(1)` don't include rows of earlier tests.
 */
let companies = 0;

describe('customers from the server', () => {
  beforeEach(async () => {
    // The flags are shared by all tests here, and the one about relations sets this to '1'.
    flags.app_cust_online_only = '0';
    companies += 1;
    await workFor(`customers${companies}`, '5');
  });

  it('adds visits and appointments, and replaces files only if there are new ones', async () => {
    const file = { id: 'F1', link: 'a.pdf' };
    const first = customer(1, {
      schedule_list: [visit('V1', '2026-03-05 09:30:00', { sched_note: 'old' })],
      appointments: [{ id: 3, appmnt_date: '2026-03-05' }],
      attachments: [file],
    });
    // Sends the same customer again with the known visit and appointment in second place, so that
    // the order of the reply differs from the expected one.
    const second = customer(1, {
      schedule_list: [visit('V2', '0000-00-00 00:00:00'), visit('V1', '2026-03-06 10:00:00')],
      appointments: [{ id: 4 }, { id: 3, appmnt_code: 'moved' }],
      attachments: [],
      agents: { 1: 'Mei', 4: 'Ali' },
    });
    // The record without `cust_id` is skipped without making the whole list fail; the count of 2
    // below confirms it.
    expect(await insertCustomerList({ result: [first, customer(2), { cust_code: 'no id' }] })).toBe('1');
    // Months count from 0 in `Date`, so 2 is March.
    expect(stored('C1')?.schedules[0]?.sched_date).toEqual(new Date(2026, 2, 5, 9, 30));
    v3db_inserCustomer([second]);
    expect(stored('C1')?.agents).toEqual(['Mei', 'Ali']);
    // `toMatchObject` ignores further fields but compares the length of lists, so this also proves
    // that V1 wasn't stored twice. The second V1 has no note, and 'old' is not kept. A missing
    // `period_start` becomes 10 November 2000.
    expect(stored('C1')?.schedules).toMatchObject([
      { unique_key: 'V1', sched_note: '', period_start: new Date(2000, 10, 10) },
      { unique_key: 'V2' },
    ]);
    // MySQL's zero date is stored as null, not as an invalid date.
    expect(stored('C1')?.schedules[1]?.sched_date).toBeNull();
    expect(stored('C1')?.appointments).toMatchObject([{ id: '3', appmnt_code: 'moved' }, { id: '4' }]);
    // The second record had an empty list of attachments, which leaves the stored file in place.
    expect(stored('C1')?.attachments).toMatchObject([file]);
    expect(companyDB().from('customer_table').count()).toBe(2);
    expect(await insertCustomerList({ result: [] })).toBe('0');
    expect(getAddress(stored('C1') ?? {}).trim()).toBe('1 Jalan Besar');
    // The day of creation itself counts as new, the day after no longer does.
    expect(await isNewCustomer('C1', '2026-03-05')).toBe(true);
    expect(await isNewCustomer('C1', '2026-03-06')).toBe(false);
  });

  it('stores lists that PHP encoded as objects', async () => {
    // PHP encodes an array as a JSON object unless its keys run from 0 without gaps, hence the key
    // 1 here.
    expect(await insertCustomerList({ result: { 1: customer(1, { agents: { 2: 'Ali' } }) } })).toBe('1');
    expect(stored('C1')?.agents).toEqual(['Ali']);
    expect(v3db_insertCustomerSalesperson({ 1: { salesperson_customer_id: 7, customer_id: 1 } })).toBe(true);
    expect(relations()).toHaveLength(1);
  });

  it("keeps a job's period and place, which only the download of jobs contains", async () => {
    const job = visit('V1', '2026-03-05 09:30:00', { period_start: '2026-03-01', period_end: '2026-03-07' });
    v3db_inserCustomer([customer(1, { schedule_list: [{ ...job, site_location_desc: '{"name":"Dock"}' }] })]);
    // The same visit without period and place: its date moves to 6 March, while the fields that
    // this reply lacks keep their stored values.
    await insertCustomerList({
      result: [customer(1, { schedule_list: [visit('V1', '2026-03-06 10:00:00')] })],
    });
    expect(stored('C1')?.schedules).toMatchObject([
      {
        sched_datetime: '2026-03-06 10:00:00',
        period_end: new Date(2026, 2, 7),
        site_location_desc: '{"name":"Dock"}',
      },
    ]);
  });

  it('keeps relations with different customers separate', () => {
    // The record names salesperson 3, but the row must belong to 5, who is passed as the owner.
    storeRelations(companyDB(), [{ salesperson_customer_id: 60, customer_id: 20, salesperson_id: 3 }], 5);
    expect(companyDB().from('salesperson_customer_table').first()).toMatchObject({
      salesperson_id: 5,
      active_status: 1,
    });
    v3db_insertSchedCustSalesperson([customer(12), customer(13)]);
    v3db_insertSchedCustSalesperson([customer(12)]);
    // Customers without a relation ID get one made from both numbers: 13 × 5 = 65. For customer 12
    // that would be 60, which already belongs to customer 20, so the key is '12-5'. Storing
    // customer 12 again adds no row.
    expect(relations()).toEqual([
      ['60', 20],
      ['12-5', 12],
      ['65', 13],
    ]);
    flags.app_cust_online_only = '1';
    // A reply that isn't a list must not empty the table, although a list replaces all relations
    // under this flag, as the next call shows.
    v3db_insertCustomerSalesperson(true);
    expect(relations()).toHaveLength(3);
    v3db_insertCustomerSalesperson([{ salesperson_customer_id: 1, customer_id: 9, salesperson_id: 5 }]);
    expect(relations()).toEqual([['1', 9]]);
  });

  it('reads up to three discounts of an earlier invoice and replaces the previous one', () => {
    const line = (id: number, discount?: string) => ({ id, invoice_code: 'INV-1', uom: 'CTN', discount });
    storeDocumentTemplates(companyDB(), [line(9)]);
    storeDocumentTemplates(companyDB(), [line(1, '5/10/2%'), line(2, '5+3'), line(3, '10%'), line(4)]);
    const rows = companyDB().from('cust_doc_template').all();
    expect(rows.map((row) => [row.discount_1, row.discount_2, row.discount_3])).toEqual([
      [5, 10, 2],
      [5, 3, 0],
      [10, 0, 0],
      [0, 0, 0],
    ]);
  });

  it('combines the salespeople of a stock template and deletes an inactive one', () => {
    const template = (salesperson_id: unknown[], active_status = 1) => ({
      id: 4,
      active_status,
      salesperson_id,
      details: [
        { id: 1, dtl_code: 'TEA', active_status: 1 },
        { id: 2, dtl_code: 'RICE', active_status: 0 },
      ],
      products: [{ product_code: 'TEA', product_name: 'Tea' }],
    });
    v3db_insertStockTemplate([template(['7'])]);
    // The list of '9', 8 and '9' is reduced to one '9', followed by the '7' stored before. RICE is
    // missing because its line is inactive.
    expect(v3db_insertStockTemplate([template(['9', 8, '9'])])).toMatchObject([
      { id: '4', salesperson_id: ['9', '7'], details: [{ dtl_code: 'TEA' }] },
    ]);
    expect(companyDB().get('product_table', 'TEA')?.product_name).toBe('Tea');
    expect(v3db_insertStockTemplate([template([], 0)])).toEqual([]);
    expect(companyDB().from('stocktemplate').count()).toBe(0);
  });
});
