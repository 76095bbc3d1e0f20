/*
 * Defines the empty form for a new customer and turns a filled one into the request for the back
 * office. The form holds text only, and the credit limit becomes a number when the request is
 * built. The shipping address is settled first, so that its separate fields and its joined line
 * agree. `withCapitals` is a separate step that the caller applies before `customerRequest`.
 */
import { readNumber } from '@/foundation/helper/numbers';

/** The form for a new customer, and its request to the back office. */

const COUNTRY = 'MALAYSIA';

/**
 * Also the source of the `CustomerForm` type: a field added here becomes a required text field of
 * each form.
 */
export const EMPTY_FORM = {
  cust_company_name: '',
  cust_email: '',
  cust_tel: '',
  credit_limit: '',
  termcode: '',
  billing_address1: '',
  billing_city: '',
  billing_state: '',
  billing_zipcode: '',
  billing_country: COUNTRY,
  shipping_address1: '',
  shipping_city: '',
  shipping_state: '',
  shipping_zipcode: '',
  shipping_country: COUNTRY,
};

export type CustomerForm = Readonly<typeof EMPTY_FORM>;
export type FormField = keyof CustomerForm;

/**
 * The commas go before the number is read: "12,345.00" becomes "12345.00" and then 12345. An empty
 * field gives 0, and so does NaN, because `||` replaces both.
 */
export const creditLimit = ({ credit_limit }: CustomerForm): number =>
  readNumber(credit_limit.replaceAll(',', '')) || 0;

/** The office gets the shipping address in capitals, and everything else as typed. */
export const withCapitals = (form: CustomerForm): CustomerForm => ({
  ...form,
  shipping_address1: form.shipping_address1.toUpperCase(),
  shipping_city: form.shipping_city.toUpperCase(),
  shipping_state: form.shipping_state.toUpperCase(),
  shipping_country: form.shipping_country.toUpperCase(),
});

/**
 * The choice covers all five fields together, so an address is never mixed from both. What was
 * entered for shipping stays in the form, but is not sent when `isSame` is set.
 */
const shippingOf = (form: CustomerForm, isSame: boolean) => ({
  shipping_address1: isSame ? form.billing_address1 : form.shipping_address1,
  shipping_city: isSame ? form.billing_city : form.shipping_city,
  shipping_state: isSame ? form.billing_state : form.shipping_state,
  shipping_zipcode: isSame ? form.billing_zipcode : form.shipping_zipcode,
  shipping_country: isSame ? form.billing_country : form.shipping_country,
});

/** The user who requests the customer. */
interface Asker {
  /**
   * Null and undefined both go out as an empty text, so the request has this field in either case.
   */
  readonly staff_code?: string | null;
  readonly name?: string;
  readonly salesperson_id: number;
}

/** The back office depends on this order. */
export const customerRequest = (form: CustomerForm, isSame: boolean, asker: Asker) => {
  // Needed twice below: spread as single fields, and joined into `shipping_address`.
  const shipping = shippingOf(form, isSame);
  return {
    cust_company_name: form.cust_company_name,
    cust_email: form.cust_email,
    cust_tel: form.cust_tel,
    billing_address1: form.billing_address1,
    billing_city: form.billing_city,
    billing_state: form.billing_state,
    billing_zipcode: form.billing_zipcode,
    billing_country: form.billing_country,
    ...shipping,
    termcode: form.termcode,
    credit_limit: creditLimit(form),
    billing_address: [
      form.billing_address1,
      form.billing_city,
      form.billing_zipcode,
      form.billing_state,
      form.billing_country,
    ].join(' '),
    shipping_address: [
      shipping.shipping_address1,
      shipping.shipping_city,
      shipping.shipping_zipcode,
      shipping.shipping_state,
      shipping.shipping_country,
    ].join(' '),
    warehouse: '',
    staff_code: asker.staff_code ?? '',
    salesman: asker.name ?? '',
    salesperson_id: asker.salesperson_id,
  };
};
