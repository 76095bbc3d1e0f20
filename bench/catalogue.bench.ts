/*
 * Times searching, choosing and filtering in the catalogue of the large demo company. The five
 * tasks share one database, and the group list and choices they search are read before the clock
 * starts. They run through a single `middleTimes` call, whose results come back in the order in
 * which the tasks are passed.
 */
import { expect, it } from 'vitest';
import { filterOf, noFilter, toggled } from '@/catalogue/groups/catalogFilter';
import { groupSearch, offeredGroups } from '@/catalogue/groups/offeredGroups';
import { choicesOf } from '@/catalogue/packages/packageChoices';
import { searchIn } from '@/storage/readers/wordSearch';
import { openLargeCompany } from './largeCompany';
import { middleTimes, report } from './measure';

it('measures the catalogue of the large demo company', async () => {
  const db = await openLargeCompany();
  const groups = offeredGroups(db);
  expect(groups.length).toBeGreaterThan(2500);
  // Calls `groupSearch` again in each run, so preparing the search counts towards the first key.
  // `further` uses a search that was prepared once.
  const first = () => expect(groupSearch(groups)('mi 5').length).toBeGreaterThan(0);
  const search = groupSearch(groups);
  const further = () => expect(search('minyak lestari').length).toBeGreaterThan(0);
  const choices = choicesOf(db, false);
  const choose = searchIn(choices, ({ code, name }) => [code, name]);
  const filter = filterOf({ ...toggled(noFilter, 'Brand', 'Lestari'), a_qty_from: '5' });
  // The filter has to remove at least one group. Otherwise the time would be that of a filter
  // without effect.
  const filtered = () => expect(offeredGroups(db, filter).length).toBeLessThan(groups.length);
  // The names must stay in the order of the tasks below. The zeros only satisfy the type of an
  // array element that could be absent.
  const [one = 0, key = 0, choice = 0, list = 0, narrowed = 0] = await middleTimes(
    15,
    first,
    further,
    () => choose('susu'),
    () => choicesOf(db, false),
    filtered,
  );
  report('the first key in the catalogue search', one, 'ms', 16);
  report('each further one', key, 'ms', 16);
  report('a key in the choice of a group', choice, 'ms', 16);
  report('all groups with their members to choose from', list, 'ms', 200);
  report('a filter over all products', narrowed, 'ms', 200);
}, 120_000);
