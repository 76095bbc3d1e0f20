import { activeSalesperson } from '../files/companyList';
import { intoHeldDB } from './intoHeldDB';
import { keepSettings } from './settingsOfPerson';
import { storeEach } from './storeEach';
import { asText, recordsOf } from './toRow';

/** The back office's module switches as REST replies bring them. */

const storeSwitches = (list: unknown, nameField: string, valueField: string): void => {
  const rows = recordsOf(list).map((entry) => ({
    module: asText(entry[nameField]),
    switch: asText(entry[valueField]),
    setting: -1,
  }));
  intoHeldDB(
    (db) =>
      db.write(() => {
        storeEach(db, 'setting_table', rows);
        keepSettings(db, activeSalesperson());
      }),
    undefined,
  );
};

/** `refresh` applies the stored switches. */
export const v3db_insertMobileModule = (modules: unknown, refresh: () => void): void => {
  storeSwitches(modules, 'module', 'status');
  refresh();
};

export const v3db_insertModule = (modules: unknown): void => storeSwitches(modules, 'name', 'value');
