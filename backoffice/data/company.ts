/*
 * Turns a profile into one demo company: its own details plus a set of tables. Customers are built
 * first, goods are then priced for them, and the ledger and outstanding orders are derived from
 * the rows of both. Smaller tables such as projects, banners and templates are written out in
 * place, some of them pointing at the first customers and products. Everything is computed afresh
 * on each call, with dates placed relative to the clock module's day.
 */
import { day } from './clock';
import { goodsTables } from './goods';
import { hardware } from './hardware';
import { ledgerTable, outstandingTable } from './ledger';
import { appointmentTable, customerTables, scheduleTable, staffTables } from './people';
import type { Profile } from './profile';
import { settingsTable } from './settings';
import { sheetTable } from './sheets';
import { type Row, Table } from './table';
import { trading } from './trading';

/**
 * Inferred from the builder, so a table added there becomes part of the type without a second
 * declaration. Code that replaces a table, as enlarge does, is checked against it.
 */
export type Company = ReturnType<typeof buildCompany>;

function buildCompany(profile: Profile) {
  const people = customerTables(profile);
  // Needs the customer rows, because special prices can be agreed with a single customer. Swapping
  // this with the line above would leave nothing to price for.
  const goods = goodsTables(profile, people.customers.rows);
  // These are the row objects of the customers table itself. ledgerTable sets current_balance on
  // them, so a copy made here would leave the table without the derived balances.
  const customers = people.customers.rows;
  const products = goods.products.rows;
  // The details and ownSettings objects are handed over from the profile without copying, so a
  // change to them would also show up in companies built later from the same profile.
  return {
    code: profile.code,
    name: profile.name,
    details: profile.details,
    ownSettings: profile.ownSettings as Record<string, Row>,
    tables: {
      ...staffTables(profile),
      ...people,
      ...goods,
      sheets: sheetTable(profile),
      settings: settingsTable(profile),
      schedules: scheduleTable(people.customers),
      appointments: appointmentTable(people.customers),
      ledger: ledgerTable(customers, products),
      outstanding: outstandingTable(customers, products),
      uploadTypes: new Table(
        'type_name',
        ['SHELF', 'DELIVERY', 'DAMAGE', 'PAYMENT'].map((type_name) => ({ type_name, type_status: 1 })),
      ),
      projects: new Table('project_code', [
        {
          project_code: 'PRJ-COOL',
          project_desc: 'Chiller placement',
          project_value: '25000',
          project_cost: 18000,
          project_status: 1,
          project_details: JSON.stringify({ UDF_SITE_NO: '14', cust_code: customers[0]?.cust_code }),
        },
        {
          project_code: 'PRJ-SHELF',
          project_desc: 'Shelf rental',
          project_value: 8000,
          project_cost: '5200',
          project_status: 1,
          project_details: '{}',
        },
      ]),
      banners: new Table(
        'banner_link',
        ['EV1', 'NEW', 'SAVE'].map((name, place) => ({
          banner_link: `http://office.invalid/images/poster-${name}.png`,
          date_from: day(-10),
          date_to: day(60),
          sequence_no: place + 1,
          active_status: 1,
        })),
      ),
      alerts: new Table('alert_name', [
        {
          alert_name: 'Festive season',
          content: 'Order by Thursday noon for delivery before the weekend.',
          date_from: day(-10),
          date_to: day(30),
          active_status: 1,
        },
      ]),
      /** Matches the id of a salesperson or the code of a customer. */
      notices: new Table('id', [
        {
          id: 1,
          reader: '1',
          title: 'New prices',
          message: 'Some prices have changed. Download the new ones now.',
          cancelable: 1,
          buttons: [{ text: 'Download', action: 'instantDownloadInv' }],
        },
      ]),
      templates: new Table('id', [
        {
          id: '21',
          tmplt_name: 'Shelf, small shop',
          active_status: 1,
          cust_code: customers.slice(0, 6).map((customer) => String(customer.cust_code)),
          salesperson_id: ['2', '5'],
          items: products.slice(0, 8).map((product) => String(product.product_code)),
        },
        {
          id: '22',
          tmplt_name: 'Van, first load',
          active_status: 1,
          cust_code: [],
          salesperson_id: ['2', '4'],
          items: products.slice(8, 20).map((product) => String(product.product_code)),
        },
      ]),
    },
  };
}

/**
 * Each call builds new tables, so one caller can enlarge or edit its companies without changing
 * the tables another call received.
 */
export const demoCompanies = (): Company[] => [buildCompany(trading), buildCompany(hardware)];
