import { getFormattedDateTime } from '@/foundation/helper/dateTexts';
import { askServerTime } from '@/server/pages/account';
import { sendUserLocation } from '@/server/pages/visits';
import { watchWork } from '@/server/watchWork';
import * as deviceWriters from '@/storage/access/deviceWriters';
import { withCompanyDB } from '@/storage/files/activeStore';
import { activeSalesperson } from '@/storage/files/companyList';

/** Sends the salesperson's position to the server and stores it in the active company's database. */
export const insertLocation = (
  _db: unknown,
  salesperson: string | number,
  position: { readonly latitude: number; readonly longitude: number },
): Promise<void> => deviceWriters.insertLocation(salesperson, position, sendUserLocation);

/** Records that a table was downloaded now, by the server's clock. Does nothing if the server doesn't reply. */
export const insertLog = async (table: string): Promise<void> => {
  const stillAtWork = watchWork();
  const answer = await askServerTime();
  if (!answer.ok || !stillAtWork()) return;
  const date = answer.reply.mysql_time || getFormattedDateTime(new Date());
  return withCompanyDB(
    (db) => db.upsert('updateLog', { table, date, salesperson_id: activeSalesperson() }),
    undefined,
  );
};
