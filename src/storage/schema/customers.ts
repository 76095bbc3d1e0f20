import { date, integer, links, real, table, text, texts } from '../engine/fields';

/** Customers, their branches and salespeople. */

/** One row per customer. */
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

/** A branch (delivery or billing site) of a customer. */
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
  },
  { index: ['cust_id', 'branch_id'] },
);

/** Which customers a salesperson serves. */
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

/** A planned visit or service job at a customer's. */
export const customer_sched_table = table('unique_key', {
  id: integer.maybe,
  unique_key: text.maybe,
  cust_code: text.maybe,
  branch_code: text.maybe,
  salesperson_id: integer.maybe,
  period_start: date.maybe,
  period_end: date.maybe,
  sched_date: date.maybe,
  sched_datetime: text.maybe,
  sched_note: text.maybe,
  sched_status: integer.maybe,
  tech_assignee: integer.maybe,
  tech_assigned: integer.maybe,
  created_by: integer.maybe,
  updated_by: integer.maybe,
  site_in_charge: text.maybe,
  site_in_charge_contact: text.maybe,
  site_location: text.maybe,
  site_location_desc: text.maybe,
  active_status: integer.maybe,
  in_progress: integer.maybe,
  project_no: text.maybe,
  tags: text.maybe,
  updated_at: text.maybe,
});

/** The address of a file that belongs to a customer. */
export const customer_attachment_table = table('id', {
  id: text.maybe,
  cust_code: text.maybe,
  content_type: text.maybe,
  link: text.maybe,
  active_status: integer.maybe,
});

/** An appointment with a customer. */
export const customer_appoinments = table('id', {
  id: text.maybe,
  cust_code: text.maybe,
  branch_code: text.maybe,
  appmnt_id: integer,
  appmnt_code: text,
  appmnt_date: date.maybe,
  appmnt_time: text.maybe,
  appmnt_duration: text.maybe,
  appmnt_status: integer,
  active_status: integer,
  updated_by: text.maybe,
});

/** An invoice of a customer from the invoice download. */
export const invoice_table = table(
  'invoice_code',
  {
    invoice_id: integer,
    invoice_code: text,
    cust_code: text,
    invoice_date: text.maybe,
    invoice_amount: real.maybe,
    outstanding: real.maybe,
    cancelled: text.maybe,
    updated_at: date,
  },
  { index: ['cust_code'] },
);

/** A line of a sales order that the customer is still waiting for. */
export const outstanding_so = table(
  'so_docno',
  {
    so_docno: text,
    so_dockey: text,
    so_product_code: text,
    so_ori_qty: real,
    so_out_qty: real,
    so_trans_qty: real,
    so_doc_date: date,
    so_salesperson_id: integer,
    so_cust_code: text,
    so_branch_code: text.maybe,
    active_status: integer.maybe,
  },
  { per: 'so_salesperson_id', index: ['so_cust_code'] },
);

/** A line of a customer's recent document (an invoice) offered as a template for a new document. */
export const cust_doc_template = table(
  'doc_item_id',
  {
    doc_id: text,
    doc_item_id: integer,
    cust_code: text,
    product_name: text.maybe,
    product_code: text.maybe,
    quantity: real,
    unit_price: real.maybe,
    unit_uom: text,
    discount_1: real.maybe,
    discount_2: real.maybe,
    discount_3: real.maybe,
    sub_total: real,
    date: date.maybe,
    udf_values: text.maybe,
  },
  { index: ['cust_code'] },
);

/** The company's people, whose names stand on documents and visits. */
export const login_table = table(
  'loginId',
  {
    loginId: integer,
    name: text,
    staff_code: text.maybe,
    username: text,
    password: text,
    email: text.maybe,
    contact_no: text.maybe,
    proj_no: text.maybe,
  },
  { index: ['name'] },
);
