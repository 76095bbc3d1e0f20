/*
 * Turns stored customers and the company's setting into points for the map. `nearestCustomers`
 * measures and sorts, `placeTags` parses, and both leave out entries without usable coordinates,
 * so the screens can rely on having numbers.
 */
import { customerAddress } from '@/documents/addresses';
import { entriesOf } from '@/foundation/helper/entriesOf';
import { distanceBetweenCoordinates } from '@/foundation/helper/geo';
import type { Position } from '@/platform/location';
import { asText, recordsOf } from '@/storage/access/toRow';
import type { Customer } from '@/storage/schema/tables';

const { lines, zipcode, place } = customerAddress.billing;
export const BILLING = [...lines, zipcode, ...place] as const;

/** The fields that the map needs. */
export const ROUTE_FIELDS = [
  'cust_id',
  'cust_code',
  'cust_company_name',
  'latitude',
  'longitude',
  ...BILLING,
] as const;

export type RouteCustomer = Pick<Customer, (typeof ROUTE_FIELDS)[number]>;

/**
 * Its own coordinates are always numbers, while those in `customer` may be null.
 */
export interface NearCustomer extends Position {
  readonly customer: RouteCustomer;
  /** In km, as the crow flies. */
  readonly distance: number;
}

/** The customers that have a position, nearest first. */
export const nearestCustomers = (
  customers: readonly RouteCustomer[],
  from: Position,
): readonly NearCustomer[] => {
  // Keyed by code, so a repeated code gives one entry with the data of its last usable row.
  const near = new Map<string, NearCustomer>();
  for (const customer of customers) {
    const { latitude, longitude, cust_code } = customer;
    // Skips 0 as well as null, since 0 marks a missing position.
    if (!latitude || !longitude) continue;
    const distance = distanceBetweenCoordinates(from, { latitude, longitude });
    near.set(cust_code, { customer, latitude, longitude, distance });
  }
  // The sort is stable, so customers at equal distances keep their order.
  return [...near.values()].sort((one, other) => one.distance - other.distance);
};

export interface PlaceTag extends Position {
  readonly name: string;
}

/** The company's saved places. Their positions are given as longitude, latitude. */
export const placeTags = (setting: unknown): readonly PlaceTag[] =>
  recordsOf(setting).flatMap(({ name, position }) => {
    // A missing position or coordinate becomes `NaN` and is dropped by the next check; ['101.1',
    // '4.6'] gives longitude 101.1 and latitude 4.6.
    const [longitude = Number.NaN, latitude = Number.NaN] = (entriesOf(position) ?? []).map(Number);
    if (!Number.isFinite(longitude) || !Number.isFinite(latitude)) return [];
    return [{ name: asText(name), longitude, latitude }];
  });
