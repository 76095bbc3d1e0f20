import { type PlainCopy, plainCopy } from '@/foundation/helper/records';
import { withActiveDB } from '../files/activeStore';
import type { Row } from '../schema/tables';

/** What a line can refer to: projects, batches and serial numbers, as plain records. */

export const getProjectInfoList = (): Promise<PlainCopy<Row<'project_info'>>[]> =>
  withActiveDB(
    (db) => plainCopy(db.from('project_info').where({ project_status: 1 }).sort('project_desc').all()),
    [],
  );

export const getBatchInfoList = (product_code: string): Promise<PlainCopy<Row<'batch_info'>>[]> =>
  withActiveDB(
    (db) =>
      plainCopy(db.from('batch_info').where({ product_code, active_status: 1 }).sort('id', 'down').all()),
    [],
  );

export const getSerialNoList = (product_code: string): Promise<PlainCopy<Row<'product_serial_no'>>[]> =>
  withActiveDB(
    (db) => plainCopy(db.from('product_serial_no').where({ product_code, active_status: 1 }).all()),
    [],
  );
