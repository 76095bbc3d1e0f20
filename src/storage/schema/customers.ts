/*
 * Declares customers and the tables around them: branches, assignments to salespeople, downloaded
 * lists, attachments and reserved products. Two identifiers connect them. Branches and assignments
 * refer to a customer by the integer cust_id or customer_id, while attachments and reserved
 * products use the text cust_code. Code that goes from one group to the other has to pass through
 * customer_table, which holds both.
 */
import { boolean, date, integer, links, real, table, text, texts } from '../engine/fields';

/**
 * The key is cust_code, so a lookup by key needs the code, not the id. Branches and assignments
 * know only the number, which is why cust_id is indexed as well. Almost every other field may be
 * empty, including customer_status, and a customer without a status isn't found by readers that
 * ask for status 1.
 */
export const customer_table = table(
  'cust_code',
  {
    cust_id: integer,
    created_date: text.maybe,
    cust_code: text,
    cust_company_name: text.maybe,
    cust_incharge_person: text.maybe,
    cust_reference: text.maybe,
    cust_email: text.maybe,
    cust_tel: text.maybe,
    cust_fax: text.maybe,
    cust_remark: text.maybe,
    billing_addrress_one: text.maybe,
    billing_address_two: text.maybe,
    billing_address_three: text.maybe,
    billing_address_four: text.maybe,
    billing_city: text.maybe,
    billing_state: text.maybe,
    billing_zipcode: text.maybe,
    billing_country: text.maybe,
    shipping_address_one: text.maybe,
    shipping_address_two: text.maybe,
    shipping_address_three: text.maybe,
    shipping_address_four: text.maybe,
    shipping_city: text.maybe,
    shipping_state: text.maybe,
    shipping_zipcode: text.maybe,
    shipping_country: text.maybe,
    termcode: text.maybe,
    selling_price_type: integer.maybe,
    cust_price_tag: text.maybe,
    current_balance: real.maybe,
    customer_status: integer.maybe,
    updated_at: date.maybe,
    latitude: real.maybe,
    longitude: real.maybe,
    credit_limit: real.maybe,
    currency: text.maybe,
    currency_rate: real.maybe,
    schedules: links('customer_sched_table'),
    attachments: links('customer_attachment_table'),
    appointments: links('customer_appoinments'),
    agents: texts,
  },
  { search: ['cust_code', 'cust_company_name'], index: ['cust_id', '~cust_code'] },
);

/**
 * A branch belongs to a customer and a salesperson, both by number, and has its own key. Its
 * address fields are named differently from the customer's, such as billing_address1 and
 * billing_postcode instead of billing_address_two and billing_zipcode, and there is no city, so
 * addresses can't be copied between the two tables by field name.
 */
export const customer_salesperson_branch = table(
  'branch_code',
  {
    branch_id: integer,
    cust_id: integer,
    salesperson_id: integer,
    branch_code: text,
    branch_name: text,
    branch_attn: text.maybe,
    branch_phone: text.maybe,
    branch_fax: text.maybe,
    branch_area: text.maybe,
    branch_remark: text.maybe,
    branch_active: integer,
    billing_address1: text.maybe,
    billing_address2: text.maybe,
    billing_address3: text.maybe,
    billing_address4: text.maybe,
    billing_state: text.maybe,
    billing_postcode: text.maybe,
    billing_country: text.maybe,
    shipping_address1: text.maybe,
    shipping_address2: text.maybe,
    shipping_address3: text.maybe,
    shipping_address4: text.maybe,
    shipping_state: text.maybe,
    shipping_postcode: text.maybe,
    shipping_country: text.maybe,
    updated_at: date.maybe,
  },
  { index: ['cust_id', 'branch_id'] },
);

/** Assigns customers to salespeople. */
export const salesperson_customer_table = table(
  'salesperson_customer_id',
  {
    salesperson_customer_id: text,
    customer_id: integer,
    salesperson_id: integer,
    active_status: integer.maybe.or(1),
  },
  { per: 'salesperson_id' },
);

/** The customer lists whose data is stored, by request, with the tags that the server gave them. */
export const customer_list_tag = table(
  'request',
  { request: text, tag: text, is_complete: boolean.or(false) },
  { describes: ['customer_table', 'salesperson_customer_table'] },
);

/**
 * Customers reach these rows through their attachments link; cust_code names the customer in the
 * other direction but may be empty.
 */
export const customer_attachment_table = table('id', {
  id: text.maybe,
  cust_code: text.maybe,
  content_type: text.maybe,
  link: text.maybe,
  active_status: integer.maybe,
});

/** The quantity of a product reserved for a customer. */
export const customer_product = table('unq', {
  unq: text,
  cust_code: text,
  product_code: text,
  quantity: real,
  active_status: integer.maybe,
});
