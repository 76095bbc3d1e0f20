/*
 * Checks the order and selection of customers by distance, and the reading of saved places from a
 * loosely typed setting.
 */
import { expect, test } from 'vitest';
import { nearestCustomers, placeTags, type RouteCustomer } from './nearest';

/**
 * Customers share a longitude by default, so latitude alone decides the distance. An explicit
 * `null` doesn't trigger the default, which is how HALF ends up without a longitude.
 */
const customer = (
  cust_code: string,
  latitude: number | null,
  longitude: number | null = 101,
): RouteCustomer => ({
  cust_id: 1,
  cust_code,
  cust_company_name: `${cust_code} Trading (KL)`,
  latitude,
  longitude,
  billing_addrress_one: null,
  billing_address_two: null,
  billing_address_three: null,
  billing_address_four: null,
  billing_zipcode: null,
  billing_city: null,
  billing_state: null,
  billing_country: null,
});

/**
 * SAME is as far away as FAR and must stay behind it, as in the input.
 */
const near = nearestCustomers(
  [
    customer('FAR', 3.05),
    customer('NEAR', 3.01),
    customer('SAME', 3.05),
    customer('NONE', 0),
    customer('HALF', 3, null),
  ],
  { latitude: 3, longitude: 101 },
);
const codes = (found: typeof near) => found.map((entry) => entry.customer.cust_code);

test('sorts by distance and omits customers without a position', () => {
  expect(codes(near)).toEqual(['NEAR', 'FAR', 'SAME']);
  // A hundredth of a degree of latitude is about 1.11 km.
  expect(near[0]?.distance).toBeCloseTo(1.11, 2);
});

test('ignores places without a position', () => {
  expect(placeTags('0')).toEqual([]);
  // Coordinates may be text, and entries without a position are dropped.
  expect(
    placeTags({ 1: { name: 'Ipoh', position: [101.1, '4.6'] }, 2: { name: 'Nowhere' }, 3: null }),
  ).toEqual([{ name: 'Ipoh', longitude: 101.1, latitude: 4.6 }]);
});
