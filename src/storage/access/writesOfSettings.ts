/*
 * Turns lists of switches into setting rows and merges them into those of the active salesperson;
 * the two list formats differ only in their field names.
 */
import { activeSalesperson } from '../files/companyList';
import { changeSettings } from './settingsOfPerson';
import { storeReply } from './storeReply';
import { asText, recordsOf } from './toRow';

/** Stores the back office's module switches from REST replies. */

const storeSwitches = (list: unknown, nameField: string, valueField: string): void => {
  const rows = recordsOf(list).map((entry) => ({
    module: asText(entry[nameField]),
    switch: asText(entry[valueField]),
    setting: -1,
  }));
  // A sent row replaces the whole stored row of its module, including `setting`. If a module comes
  // twice, the last one wins.
  storeReply((db) => changeSettings(db, activeSalesperson(), rows), undefined);
};

export const storeMobileModules = (modules: unknown): void => storeSwitches(modules, 'module', 'status');

export const v3db_insertModule = (modules: unknown): void => storeSwitches(modules, 'name', 'value');
