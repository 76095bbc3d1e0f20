import { integer, links, real, table, text } from '../engine/fields';

/** Employees, whose names appear on documents and visits. */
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

/** The back office's feature switches by module name. */
export const setting_table = table('module', {
  module: text,
  setting: integer,
  switch: text,
});

/** General company information in a single row with the id 0. */
export const generalInfo_table = table('id', {
  id: integer,
  newUpdateInfo: text.maybe,
  userUpdateInfo: text.maybe,
  transactionInfo: text.maybe,
  aboutUs: text.maybe,
  ipadGeneralInfoLastUpdate: text.maybe,
  ipadProductLastUpdate: text.maybe,
  currency: text.maybe,
  color_code: text.maybe,
  logo_path: text.maybe,
  pdf_header: text.maybe,
  pdf_footer: text.maybe,
  noProductImg: text.maybe,
  noCategoryImg: text.maybe,
  extraHeaderFooter: links('pdf_header_footer'),
});

/** Letterhead and templates for a document type, optionally for a single salesperson or customer. */
export const pdf_header_footer = table('id', {
  id: integer,
  pdf_header: text.maybe,
  pdf_footer: text.maybe,
  salesperson_id: integer.maybe,
  cust_code: text.maybe,
  active_status: integer.maybe,
  doc_type: text.maybe,
  parent_doc_type: text.maybe,
  pdf_content: text.maybe,
  pdf_content_row: text.maybe,
  pdf_content_cust: text.maybe,
  pdf_content_branch: text.maybe,
  fixed_content_body: text.maybe,
  fixed_content_top: text.maybe,
  fixed_content_bottom: text.maybe,
  disclaimer_top: text.maybe,
  disclaimer_bottom: text.maybe,
});

/** A project, referred to by `project_no` of document lines and visits. */
export const project_info = table('project_code', {
  project_code: text,
  project_desc: text.maybe,
  project_value: real.maybe,
  project_cost: real.maybe,
  project_status: real.maybe,
  project_details: text.maybe,
});
