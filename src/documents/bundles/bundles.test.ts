/*
 * Tests the search through bundle texts and the wording of segment rules, with an empty company
 * database opened before each test. Rows are stored with upsert and read back, so both functions
 * work on stored rows. Nested dtl and subdtl go in together with their bundle.
 */
import { beforeEach, expect, it } from 'vitest';
import { flags } from '@/foundation/state/flags';
import { companyDB } from '@/storage/files/companyDB';
import { openEmptyCompany } from '@/storage/files/testCompanyFile';
import { bundleEventSearch } from './bundleEventSearch';
import { generateSegmentText } from './generateSegmentText';

beforeEach(async () => {
  await openEmptyCompany();
});

it('finds a bundle by its own texts, its segments or their products', () => {
  const db = companyDB();
  const updated_at = new Date();
  db.upsert('product_table', { product_code: 'TEA', product_name: 'Green leaves', updated_at });
  db.upsert('bundle_events', [
    {
      e_code: 'E1',
      e_name: 'Raya',
      active_status: 1,
      dtl: [
        { d_code: 'D1', d_name: 'drinks', subdtl: [{ s_code: 'S1', s_desc: 'cup', s_pr_code: 'TEA' }] },
        { d_code: 'D2', d_name: 'cups', active_status: 0 },
      ],
    },
    { e_code: 'E2', e_name: 'Cup final', active_status: 0 },
  ]);
  const events = db.from('bundle_events').all();
  const found = (query: string, inProducts = true) =>
    bundleEventSearch(events, query, inProducts ? db : undefined).map((row) => [
      row.redirect_name,
      row.third,
    ]);
  // Case, a stray bracket and a trailing space in the query must not prevent a match.
  expect(found('raya (')).toEqual([['parent', '']]);
  expect(found('DRINK ')).toEqual([['child', '']]);
  expect(found('leaves')).toEqual([['subchild', 'Green leaves']]);
  // Without db the name of product TEA can't be looked up, so the same query finds nothing.
  expect(found('leaves', false)).toEqual([]);
  // E2 and D2 contain the text as well, but have active_status 0 and yield no row.
  expect(found('cup')).toEqual([['subchild', 'Cup']]);
});

it('describes the rules of a segment', () => {
  companyDB().upsert('bundle_event_dtl', {
    d_code: 'D',
    d_condition: '2',
    d_price: 5,
    d_max_foc_item: 2,
    d_extra_condition: '[{"state_name":"Sabah","cost":3},{"state_name":"Johor"}]',
  });
  flags.app_event_names = [{ name: 'Gift', value: 2 }];
  const segment = companyDB().get('bundle_event_dtl', 'D');
  // Johor has no cost and becomes an empty entry that is still joined, hence the separator at the
  // end.
  expect(segment && generateSegmentText(segment)).toEqual({
    note: 'Gift segment.It comes with a fixed price of 5.00.Max 2 items can be offered as FOC.',
    highlight: 'Sabah +3.00\u2757\uFE0F',
  });
});
