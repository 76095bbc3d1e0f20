/*
 * Builds the customer, address and custom field rows that are inserted into a receipt's template.
 * Both exported functions return a Filling whose keys are placeholder names, so renaming a key
 * cuts it off from the templates that mention it. Flags are read on each call, so a changed
 * setting applies to the next receipt.
 */
import { udfFieldsOf } from '@/documents/enteredHeader';
import type { UdfFields } from '@/documents/fields/udf';
import { UDF_INPUT } from '@/foundation/constants/values';
import { flags, isOn } from '@/foundation/state/flags';
import type { PrintedDocument } from '../printedDocument';
import { type Filling, fillIfAny, fillTemplate, onlyIf, plainFields } from './fillTemplate';
import { plain } from './markup';
import * as blocks from './receiptTemplates';

/** A receipt's customer addresses and custom fields. */

export const addresses = ({ customer, branch }: PrintedDocument): Filling => {
  const fields = plainFields(customer);
  const [billing, billingEnd] = blocks.BILLING.map((line) => fillIfAny(line, fields));
  const [shipping, shippingEnd] = blocks.SHIPPING.map((line) => fillIfAny(line, fields));
  const showsBilling = !isOn(flags.app_bt_hide_billing);
  const showsShipping = isOn(flags.app_bt_shipping_address);
  // The removed text must match the start of CUSTOMER exactly, separator included; otherwise the
  // code would still be printed.
  const who = isOn(flags.app_cust_name_only) ? blocks.CUSTOMER.replace('@cust_code | ', '') : blocks.CUSTOMER;
  const branchName = isOn(flags.app_bt_branch_name) ? blocks.BRANCH_NAME : '';
  // The test for undefined also lets the compiler accept `branch` as present in the result below.
  const isForBranch = branch !== undefined && isOn(flags.app_bt_branch_shipping_address);
  return {
    main_customer: fillIfAny(who, fields),
    main_billing_address_1: onlyIf(showsBilling, billing ?? ''),
    main_billing_address_2: onlyIf(showsBilling, billingEnd ?? ''),
    main_shipping_address_1: onlyIf(showsShipping, shipping ?? ''),
    main_shipping_address_2: onlyIf(showsShipping, shippingEnd ?? ''),
    row_branch: isForBranch ? fillIfAny(blocks.BRANCH(branchName), plainFields(branch)) : '',
  };
};

/**
 * Text fields have a name of their own. For a choice `item` is the selected option, so the group's title is
 * used.
 */
const nameOf = ({ type, title, item }: UdfFields): string | undefined =>
  type === UDF_INPUT ? item?.name : title || item?.name;

/**
 * Text goes through udfFieldsOf first, while a list is used as it is. The one-line and two-line
 * layouts are both filled, so that a template can pick either by its placeholder.
 */
export const customFields = (entered: readonly UdfFields[] | string): Filling => {
  const fields = typeof entered === 'string' ? udfFieldsOf(entered) : entered;
  // A field without a position counts as a bottom field, so each field appears once in each
  // layout.
  const isAtTop = ({ rest }: UdfFields) => (rest as { position?: string } | undefined)?.position === 'top';
  const written = (template: string, top: boolean): string =>
    fields
      .filter((field) => isAtTop(field) === top)
      .map((field) => fillTemplate(template, { name: plain(nameOf(field)), value: plain(field.value) }))
      .join('');
  return {
    row_udf_top: written(blocks.UDF, true),
    row_udf_bottom: written(blocks.UDF, false),
    next_line_row_udf_top: written(blocks.UDF_TOP_TWO_LINES, true),
    next_line_row_udf_bottom: written(blocks.UDF_TWO_LINES, false),
  };
};
