import { PREF_SEARCH_CRITERIA } from '@/foundation/constants/keys';
import { withStraightQuotes } from '@/foundation/helper/text';
import { giveWay } from '@/platform/giveWay';
import { report } from '@/platform/report';
import { officeFilter } from '@/storage/query/officeFilter';
import { productsFound, searchedFields } from '@/storage/readers/productsFound';
import { type CompanyStore, type Product, tables } from '@/storage/schema/tables';
import { inCategory, type Narrowing, narrowed } from './narrowing';
import { foundBy, foundCodes, type PagedProducts, type Products } from './pagedProducts';
import type { SearchSettings } from './searchSettings';
import { codesWith, indexTexts, type TextIndex } from './textIndex';

/**
 * Searches the fields that the user has selected. The first searches query the database, which is slow
 * because it scans all texts. Meanwhile the texts are loaded into memory for the following searches.
 */

type FieldSettings = Narrowing & Pick<SearchSettings, 'fields' | 'filter'>;

interface PreparedTexts {
  readonly asked: string;
  /** False once a product has changed since the texts were read. */
  isCurrent: () => boolean;
  index?: readonly TextIndex[];
}

/** Small enough for a slow phone to handle a keystroke between two parts. */
const PART = 500;
/** Delay in ms, so that the current search is rendered first. */
const AFTERWARDS = 100;
const prepared = new WeakMap<CompanyStore, PreparedTexts>();

const prepare = async (
  db: CompanyStore,
  asked: string,
  products: Products,
  fields: readonly (keyof Product)[],
) => {
  const own: PreparedTexts = { asked, isCurrent: () => true };
  prepared.set(db, own);
  await new Promise((resolve) => setTimeout(resolve, AFTERWARDS));
  if (prepared.get(db) !== own) return;
  const { result: parts, isCurrent } = db.observe(() => products.parts(PART, 'product_code', ...fields));
  own.isCurrent = isCurrent;
  const index: TextIndex[] = [];
  for (const read of parts) {
    await giveWay();
    if (prepared.get(db) !== own || !isCurrent()) return;
    const rows = read().map((row) => ({
      product_code: row.product_code,
      texts: fields.map((field) => row[field] as string | null),
    }));
    index.push(indexTexts(rows));
  }
  own.index = index;
};

/** Evaluates only as many results as are requested. */
const foundOneByOne = (db: CompanyStore, codes: Generator<string>): PagedProducts => {
  const found: string[] = [];
  return (count, skip) => {
    while (found.length < skip + count) {
      const { value, done } = codes.next();
      if (done) break;
      found.push(value);
    }
    return foundCodes(db, found)(count, skip);
  };
};

/** Other fields have no normalised texts and use their own comparison. */
const isSearched = (field: string): field is keyof Product & string =>
  tables.product_table.search.includes(field);

export const searchFields = (
  db: CompanyStore,
  settings: FieldSettings,
): ((words: readonly string[]) => PagedProducts) => {
  const { filter, category, onlyInStock, warehouse, sort } = settings;
  const preference = { pref_name: PREF_SEARCH_CRITERIA, pref_list: settings.fields };
  const fields = searchedFields(settings.fields);
  const allowed = officeFilter('product_table', filter);
  const offered = (products: Products) =>
    narrowed(inCategory(products.where(...allowed), settings), settings);
  const asked = JSON.stringify([fields, filter, category, onlyInStock, warehouse, sort]);

  const indexNow = (): readonly TextIndex[] | undefined => {
    if (!fields.every(isSearched)) return undefined;
    const last = prepared.get(db);
    if (last?.asked === asked && last.isCurrent()) return last.index;
    const active = db.from('product_table').where({ product_status: 1 });
    prepare(db, asked, offered(active), fields).catch((error) =>
      report(error, 'reading the texts of products'),
    );
    return undefined;
  };
  indexNow();

  return (words) => {
    const index = words.length > 0 ? indexNow() : undefined;
    if (index) return foundOneByOne(db, codesWith(index, words.map(withStraightQuotes)));
    return foundBy(offered(productsFound(db, words, preference)));
  };
};
