import { deviceId, ISSUED } from '@/platform/deviceId';
import { deviceStore } from '@/platform/deviceStore';
import { report } from '@/platform/report';
import type { CompanyStore } from '../schema/tables';

const dropNumbers = (db: CompanyStore): void => {
  // The back office assigns an id to this device when it registers.
  db.from('doc_id').update({ server_device_id: null });
  for (const { draft_id, order_id, sent_apart } of db.from('document_draft').all()) {
    const isPaid =
      sent_apart !== null || db.from('salesperson_payment').where({ with_doc_id: order_id }).exists();
    if (order_id && !isPaid) db.upsert('document_draft', { draft_id, order_id: null });
  }
};

/** Discards the document numbers of another device if the data was restored from its backup. */
export const dropFormerDevice = (file: string, db: CompanyStore): void => {
  const key = `${ISSUED}${file}`;
  try {
    const numbered = deviceStore.get(key);
    if (numbered === deviceId()) return;
    if (numbered) db.write(() => dropNumbers(db));
    deviceStore.set(key, deviceId());
  } catch (error) {
    report(error, 'discarding the document numbers of another device');
  }
};
