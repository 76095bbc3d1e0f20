/*
 * Checks which candidate findBestPriorityPrice returns when prices, units and the ranking of price
 * types compete. Each table row gives a label, the candidates, the expected result and, in one
 * case, a required unit.
 */
import { expect, test } from 'vitest';
import {
  PREF_HISTORY_PRICE,
  PREF_LIST_PRICE,
  PREF_SPECIAL_PRICE,
} from '@/foundation/constants/preferenceValues';
import { findBestPriorityPrice, type PriorityPriceCandidate } from './priceCandidates';

/**
 * The ranking beats the order of the candidates: in the first case history(9) comes first, yet the
 * list price of 10 wins.
 */
const PRIORITY = [PREF_SPECIAL_PRICE, PREF_LIST_PRICE, PREF_HISTORY_PRICE];

const candidate =
  (price_type: string) =>
  (price: PriorityPriceCandidate['price'], uom_name = ''): PriorityPriceCandidate => ({
    price_type,
    price,
    uom_name,
  });
const special = candidate(PREF_SPECIAL_PRICE);
const list = candidate(PREF_LIST_PRICE);
const history = candidate(PREF_HISTORY_PRICE);

test.each<[string, PriorityPriceCandidate[], PriorityPriceCandidate | undefined, string?]>([
  ['the first available one in order', [history(9), list(10, 'PCS')], list(10, 'PCS')],
  ['the only one with a price', [special(0), list(''), history('1,250.00')], history('1,250.00')],
  ['the last one if all are zero', [list(0, 'CTN'), special(0, 'PCS')], list(0, 'CTN')],
  ['one for the required unit', [special(48, 'ctn'), list(5, 'PCS')], list(5, 'PCS'), 'pcs'],
  ['none', [], undefined],
])('the best price is %s', (_what, candidates, best, unit) => {
  // Rows without a fourth value pass undefined, which turns the unit filter off.
  expect(findBestPriorityPrice(candidates, PRIORITY, unit)).toEqual(best);
});
