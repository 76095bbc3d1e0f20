import { entriesOf } from '@/foundation/helper/entriesOf';
import { isFormer } from '@/storage/access/rows/formerProducts';
import { productRow, specialPriceRow, unitPriceRow } from '@/storage/access/rows/products';
import { recordsOf, type ServerRecord } from '@/storage/access/toRow';
import { RefusedRecord } from '@/storage/engine/codec';
import type { Draft } from '@/storage/engine/groupRows';
import { type PackedRows, packer } from '@/storage/engine/packedRows';
import { tables } from '@/storage/schema/tables';
import { parseWhole } from '../../parseReply';
import { fetchAnswer, orUnreadable, type Request } from '../../request';
import { withPlaces } from '../catalogue/withPlaces';

/**
 * Parses replies with thousands of records and converts them to rows that are ready to be written. In
 * browsers this runs in a worker, because it would block the page for seconds.
 */

/** Replaces several records in a list. */
export interface PackedRecords extends ServerRecord {
  readonly count: number;
  readonly rows: readonly PackedRows[];
  /** Addresses of the pictures shown by the rows. */
  readonly pictures: ReadonlySet<string>;
}

/** Replies can't contain a `Set`, because they are JSON. */
export const isPacked = (record: ServerRecord): record is PackedRecords => record.pictures instanceof Set;

interface LargeList {
  readonly table: string;
  readonly rowOf: (record: ServerRecord) => Draft;
  /** Fields with picture addresses. */
  readonly shows: readonly string[];
  /** Number of rows that can be written within a few milliseconds. */
  readonly together: number;
  /** Records that can't be packed because storing them depends on existing rows. */
  readonly staysAsItIs?: (record: ServerRecord) => boolean;
}

const LARGE_LISTS: Readonly<Record<string, LargeList>> = {
  productList: {
    table: 'product_table',
    rowOf: productRow,
    shows: ['image_url'],
    together: 100,
    staysAsItIs: isFormer,
  },
  productUOMProceList: { table: 'product_uom_price_table', rowOf: unitPriceRow, shows: [], together: 1000 },
  productPriceList: { table: 'product_special_price', rowOf: specialPriceRow, shows: [], together: 1000 },
};

const packRows = packer(tables);

/** If one record is invalid, none is packed. Writers of plain records can skip the invalid one. */
const packed = (records: readonly ServerRecord[], { table, rowOf, shows }: LargeList): ServerRecord[] => {
  const pictures = new Set<string>();
  try {
    const rows = packRows(
      table,
      records.map((record) => rowOf(withPlaces(pictures, record, ...shows))),
    );
    return [{ count: records.length, rows, pictures }];
  } catch (error) {
    if (error instanceof RefusedRecord) return [...records];
    throw error;
  }
};

const packList = (records: readonly ServerRecord[], list: LargeList): ServerRecord[] => {
  const { together, staysAsItIs = () => false } = list;
  const ready = records.filter((record) => !staysAsItIs(record));
  return [
    ...Array.from({ length: Math.ceil(ready.length / together) }, (_, part) =>
      packed(ready.slice(part * together, (part + 1) * together), list),
    ).flat(),
    ...records.filter(staysAsItIs),
  ];
};

const resultOf = (reply: unknown): ServerRecord => {
  const [{ result } = {}] = recordsOf([reply]);
  return recordsOf([result])[0] ?? {};
};

export const packReply = async (bytes: ArrayBuffer): Promise<unknown> => {
  const reply = parseWhole(new TextDecoder().decode(bytes));
  const result = resultOf(reply);
  const lists = Object.entries(LARGE_LISTS)
    .filter(([name]) => entriesOf(result[name]))
    .map(([name, list]) => [name, packList(recordsOf(result[name]), list)]);
  return lists.length === 0
    ? reply
    : { ...Object(reply), result: { ...result, ...Object.fromEntries(lists) } };
};

/** Memory of the packed rows. Workers transfer it, which is faster than copying. */
export const memoryOf = (reply: unknown): ArrayBufferLike[] => {
  const result = resultOf(reply);
  const records = Object.keys(LARGE_LISTS).flatMap((name) => recordsOf(result[name]).filter(isPacked));
  return records
    .flatMap(({ rows }) => rows)
    .flatMap(({ cells: { kinds, numbers, texts } }) => [kinds.buffer, numbers.buffer, texts.buffer]);
};

export const fetchPacked: NonNullable<Request['send']> = async (address, request, signal) => {
  const response = await fetchAnswer(address, request, signal);
  const read = async () => {
    const bytes = await response.arrayBuffer();
    return { reply: await orUnreadable(packReply(bytes), response), size: bytes.byteLength };
  };
  return { ok: response.ok, status: response.status, read };
};
