/*
 * Checks how product fields are turned on and off and how they are put in order for storing. The
 * cases follow the highlight most closely, since it moves when its field is no longer searched.
 */
import { describe, expect, it } from 'vitest';
import {
  PREF_SEARCH_PCODE as CODE,
  PREF_SEARCH_PDESC as DESC,
  PREF_SEARCH_PNAME as NAME,
  PREF_SEARCH_PREMARK as REMARK,
} from '@/foundation/constants/preferenceValues';
import { type Criteria, settled, turnSearched, turnShown } from './searchCriteria';

/**
 * The highlight comes first, then the searched fields in order. The cart is the same each time, so
 * comparing whole criteria also proves that it isn't touched.
 */
const searching = (highlight: string, ...search: string[]): Criteria => ({ search, cart: [NAME], highlight });

describe('product fields', () => {
  it('keeps at least one searched field, and highlights a searched one', () => {
    const off = (criteria: Criteria, field: string) => turnSearched(criteria, field, false);
    expect(off(searching(NAME, CODE), CODE)).toEqual(searching(CODE, CODE));
    // Code takes over the highlight because it comes before remark in display order.
    const withoutName = off(searching(NAME, NAME, CODE, REMARK), NAME);
    expect(withoutName).toEqual(searching(CODE, CODE, REMARK));
    expect(off(withoutName, CODE)).toEqual(searching(REMARK, REMARK));
    // A highlight that isn't one of the product fields stays when a field is turned off.
    expect(off(searching('barcode', NAME, CODE), NAME)).toEqual(searching('barcode', CODE));
  });

  it('keeps at least one field on cart lines', () => {
    expect(turnShown(searching(NAME, NAME), NAME, false).cart).toEqual([NAME]);
    expect(turnShown(searching(NAME, NAME), DESC, true).cart).toEqual([NAME, DESC]);
  });

  it('stores the fields in order, with a searched one highlighted', () => {
    // Code is highlighted although name comes first on screen, because `settled` takes the first
    // field in search order.
    expect(settled(searching(REMARK, NAME, CODE))).toEqual(searching(CODE, CODE, NAME));
    expect(settled(searching(REMARK))).toMatchObject({ search: [], highlight: NAME });
  });
});
