import { withCompanyDB } from '../files/activeStore';
import { activeSalesperson } from '../files/companyList';
import type { Row } from '../schema/tables';
import { asNumber } from './toRow';

/** Locations and app versions of this device. */

interface Position {
  readonly latitude: number;
  readonly longitude: number;
}

/** Sends a position to the server and stores it, with one row per location. */
export const insertLocation = (
  salesperson: string | number,
  { latitude, longitude }: Position,
  sendUserLocation: (salesperson: string | number, latitude: number, longitude: number) => void,
): Promise<void> => {
  sendUserLocation(salesperson, latitude, longitude);
  return withCompanyDB(
    (db) =>
      db.upsert('userlocation', {
        location: `${latitude}-${longitude}`,
        latitude,
        longitude,
        salesperson_id: asNumber(salesperson),
        updated_at: new Date(),
      }),
    undefined,
  );
};

/** The salesperson's latest position; an empty object if there is none. */
export const getLastLocation = (): Promise<Partial<Row<'userlocation'>>> =>
  withCompanyDB<Partial<Row<'userlocation'>>>(
    (db) =>
      db
        .from('userlocation')
        .where({ salesperson_id: activeSalesperson() })
        .sort('updated_at', 'down')
        .first() ?? {},
    {},
  );

export const insertAppVersions = (version: string | number, steps: number[]): Promise<void> =>
  withCompanyDB(
    (db) => db.upsert('app_versions', { version_random: Math.trunc(asNumber(version)), version_list: steps }),
    undefined,
  );
