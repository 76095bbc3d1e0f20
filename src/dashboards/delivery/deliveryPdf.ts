/*
 * Turns a delivery posted as JSON into the HTML and file name of a PDF. The job's fields, the
 * company's details and the photo rows are gathered into one set of values, which then fills the
 * office's template. It throws if the text doesn't hold an object.
 */
import { parseJson } from '@/foundation/helper/parseJson';
import { isObject } from '@/foundation/TypeChecks';
import { officeText } from '@/output/officeText';
import type { PdfSource } from '@/output/pdf/convert';
import { compile, fill, valuesOf } from '@/output/pdf/template';
import type { printedCompany } from '@/output/printedDocument';
import type { Row } from '@/storage/schema/tables';

/**
 * The job fields that a template can use. One that the job lacks is filled with empty text.
 */
const FIELDS = [
  'job_id',
  'job_status',
  'job_status_color',
  'so_no',
  'customer_name',
  'rider_name',
  'delivery_location',
  'delivery_cost',
  'delivery_distance',
  'delivery_duration',
  'start_delivery_date',
  'end_delivery_date',
  'delivery_date',
  'created_datetime',
  'start_point',
  'end_point',
] as const;

type Template = Pick<Row<'pdf_header_footer'>, 'pdf_content' | 'pdf_content_row'>;

interface DeliveryContext {
  readonly template: Template;
  readonly company: ReturnType<typeof printedCompany>;
  /**
   * Only used for the file name.
   */
  readonly companyCode: string;
  /** The logo as a Base64 image. */
  readonly logo: string;
}

/** Fills the office's PDF template with the delivery that its page posted. */
export const deliveryPdf = (jobText: string, context: DeliveryContext): PdfSource => {
  const job = parseJson(jobText);
  if (!isObject(job)) throw new Error('The page has posted no delivery');
  const { template, company, companyCode, logo } = context;
  const told = { ...job } as Readonly<Record<string, unknown>>;
  // Numbers become text too, so a `job_id` of 1234 gives "1234".
  const textOf = (field: string): string => String(told[field] ?? '');
  // Compiled once, then filled for each photo in the order of the job's list.
  const photo = compile(officeText(template.pdf_content_row), valuesOf({ image_link: '' }));
  // A job without a list of images gets no photo rows.
  const photos = Array.isArray(told.image) ? told.image : [];
  const { name, sub_name, address, city, zipcode, state, phone, fax, website } = company;
  // The company's name goes in as `client`, apart from the job's `customer_name`. The photo rows
  // are passed as filled templates and not as strings, so their markup survives while plain texts
  // are escaped.
  const values = valuesOf({
    ...Object.fromEntries(FIELDS.map((field) => [field, textOf(field)])),
    ...{ client: name, sub_client: sub_name, address, city, zipcode, state, phone, fax, website },
    header_logo: logo,
    image_row: photos.map((address) => photo(valuesOf({ image_link: String(address) }))),
  });
  return {
    html: fill(officeText(template.pdf_content), values).html,
    fileName: `${companyCode.toUpperCase()}-${textOf('job_id')}`,
  };
};
