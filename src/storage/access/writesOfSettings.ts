import { activeSalesperson } from '../files/companyList';
import { keepSettings } from './settingsOfPerson';
import { storeEach } from './storeEach';
import { storeReply } from './storeReply';
import { asText, recordsOf } from './toRow';

/** Stores the back office's module switches from REST replies. */

const storeSwitches = (list: unknown, nameField: string, valueField: string): void => {
  const rows = recordsOf(list).map((entry) => ({
    module: asText(entry[nameField]),
    switch: asText(entry[valueField]),
    setting: -1,
  }));
  storeReply(
    (db) =>
      db.write(() => {
        storeEach(db, 'setting_table', rows);
        keepSettings(db, activeSalesperson());
      }),
    undefined,
  );
};

export const storeMobileModules = (modules: unknown): void => storeSwitches(modules, 'module', 'status');

export const v3db_insertModule = (modules: unknown): void => storeSwitches(modules, 'name', 'value');
