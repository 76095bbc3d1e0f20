/*
 * Saves an online search result in one write: the products first, then their special prices, unit
 * prices, pictures and batches. Each nested list is flattened over the records, and entries
 * without their key are dropped before they become rows. Special prices are deleted before they
 * are stored anew, while the unit prices, pictures and batches are just upserted.
 */
import { sameAsAny } from '../../engine/conditions';
import type { CompanyStore } from '../../schema/tables';
import { followProductCodes } from '../formerCodes';
import { endReplaced } from '../renamedRows';
import { recordsOf, type ServerRecord, toRow } from '../toRow';
import { withoutReplaced } from './formerProducts';
import { onlinePictureRow, onlineProductRow, specialPriceRow, unitPriceRow } from './products';
import { trimmed } from './recordColumns';

const inside = (records: readonly ServerRecord[], name: string, key: string): ServerRecord[] =>
  records.flatMap((record) => recordsOf(record[name])).filter((entry) => entry[key]);

/**
 * Stores products from an online search. If a product has special prices, the list is complete and replaces
 * the stored one.
 */
export const storeOnlineProducts = (db: CompanyStore, records: readonly ServerRecord[]): void => {
  db.write(() => {
    const applyCodes = followProductCodes(db, records);
    db.upsert('product_table', withoutReplaced(db, records).map(onlineProductRow));
    applyCodes();
    // Products whose list comes out empty are left out here, so their stored special prices stay.
    const priced = records.filter((record) => recordsOf(record.price_tags).length > 0);
    const codes = priced.map((record) => trimmed(record, 'product_code'));
    // Must come before the upsert below, or it would delete the prices just written.
    if (codes.length > 0) db.from('product_special_price').where(sameAsAny('product_code', codes)).delete();
    db.upsert('product_special_price', inside(priced, 'price_tags', 'product_price_id').map(specialPriceRow));
    db.upsert(
      'product_uom_price_table',
      inside(records, 'uom_price', 'product_uom_price_id').map(unitPriceRow),
    );
    db.upsert(
      'product_image_table',
      inside(records, 'item_images', 'product_image_id').map(onlinePictureRow),
    );
    db.upsert(
      'batch_info',
      inside(records, 'batches', 'id').map((batch) => toRow('batch_info', batch)),
    );
  });
  endReplaced(db);
};
