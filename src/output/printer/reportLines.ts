import { plain } from './markup';
import { removeUnwanted } from './receiptValues';
import type { PrintedFor } from './reportRecords';

/** Helpers for the receipts of payments, stock and sales reports. */

type Values = object;

/** Fills the lines with the record's values. Placeholders without a value are removed. */
export const written = (record: Values, ...lines: string[]): string =>
  lines
    .map((line) =>
      line.replace(/@(?!dash|company_logo|footer)\w+/g, (name) =>
        plain((record as Readonly<Record<string, unknown>>)[name.slice(1)]),
      ),
    )
    .map((line) => `${line}\n`)
    .join('');

export const upper = (value: unknown): string => String(value ?? '').toUpperCase();

export const companyLines = (data: PrintedFor): string =>
  written(
    {
      client: data.client,
      address: removeUnwanted(data.client_address),
      zipcode: removeUnwanted(data.client_zipcode),
      city: removeUnwanted(data.client_city),
      state: removeUnwanted(data.client_state),
      phone: removeUnwanted(data.client_phone),
    },
    "[C]<b><font size='normal'>@client</font></b>",
    '[C]@address',
    '[C]@zipcode @city @state',
    '[C]@phone',
  );
