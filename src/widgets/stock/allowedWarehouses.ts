/*
 * Runs `ownWarehouses` on the company's database, with an empty list as the fallback.
 */
import { withCompanyDB } from '@/storage/files/activeStore';
import { ownWarehouses, type Warehouse } from '@/storage/readers/ownWarehouses';

export type { Warehouse };

export const allowedWarehouses = (): Promise<Warehouse[]> => withCompanyDB(ownWarehouses, []);
