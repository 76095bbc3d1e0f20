import * as carts from './carts';
import * as documents from './documents';
import * as payments from './payments';
import { resetDatabase } from './resetDatabase';
import * as uploads from './uploads';
import * as wholeTables from './wholeTables';

/** All that removes rows from the company's database, for screens. */
export const DeleteCart = { ...carts, ...documents, ...payments, ...uploads, ...wholeTables, resetDatabase };
