import { plain } from './markup';
import type { PrintedFor } from './reportRecords';

/** What the receipts of payments, stock and sales reports are written with. */

type Values = object;

/** Each line with the values of the record in it; a value that is missing leaves nothing. */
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

const withoutBreaks = (value: unknown): string => String(value ?? '').replaceAll('@n', '');

export const companyLines = (data: PrintedFor): string =>
  written(
    {
      client: data.client,
      address: withoutBreaks(data.client_address),
      zipcode: withoutBreaks(data.client_zipcode),
      city: withoutBreaks(data.client_city),
      state: withoutBreaks(data.client_state),
      phone: withoutBreaks(data.client_phone),
    },
    "[C]<b><font size='normal'>@client</font></b>",
    '[C]@address',
    '[C]@zipcode @city @state',
    '[C]@phone',
  );
