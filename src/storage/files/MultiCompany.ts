import { FIRST_TIME_DOWNLOAD_DONE } from '@/foundation/constants/keys';
import { NO, NOT_EXIST, YES, type YesNo } from '@/foundation/constants/values';
import { deviceStore } from '@/platform/deviceStore';
import { report } from '@/platform/report';
import { flush } from '@/platform/sqlite';
import { takeSettings } from '../access/settingsOfPerson';
import { takeWarehouses } from '../access/warehousesOfPerson';
import type { CompanyStore } from '../schema/tables';
import { activeFile, openCompanyFile, tellActiveData, withCompanyDB } from './activeStore';
import {
  activeCompany,
  companyFile,
  DEFAULT_FILE,
  fileOf,
  type MultiCompObj,
  newestLogin,
  storedLogins,
} from './companyList';
import { startSession } from './session';

const fileNames = (): string[] => {
  const logins = storedLogins();
  return logins.length === 0 ? [activeFile()] : [DEFAULT_FILE, ...logins.map((login) => login.selectedDB)];
};

const companyCodes = (): string[] => {
  const logins = storedLogins();
  return logins.length === 0 ? [activeCompany()] : logins.map((login) => login.salespersonCompany);
};

const warn = (error: unknown): void => report(error, 'opening a company');

const goOverTo = async (login: MultiCompObj): Promise<void> => {
  // Opened before the switch, so that synchronous reads never meet a closed database.
  const db = await openCompanyFile(login.selectedDB);
  // Saved before the login refers to it, or the file would seem lost after a crash.
  await flush().catch(() => {});
  const person = Number.parseInt(String(login.salespersonID), 10);
  takeSettings(db, person);
  takeWarehouses(db, person);
  startSession(login, db);
  tellActiveData();
};

/** The companies used on this device. */
class Companies {
  /** The login that `commit` switches to. */
  multiCompObj: MultiCompObj | undefined;
  private committing: Promise<void> = Promise.resolve();
  private filesBefore: readonly string[] | undefined;

  /** Stores the login and switches to its company. If that can't be opened, nothing changes. */
  commit(): Promise<void> {
    const login = this.multiCompObj;
    if (!login) return this.committing;
    this.filesBefore = fileNames();
    this.committing = this.committing.then(() => goOverTo(login)).catch(warn);
    return this.committing;
  }

  async fetchMulti(): Promise<readonly MultiCompObj[] | typeof NOT_EXIST> {
    await this.committing;
    const logins = storedLogins();
    return logins.length === 0 ? NOT_EXIST : logins;
  }

  /** The latest login to this company; `commit` will switch to it. The code is case-sensitive. */
  async fetch(company: string): Promise<MultiCompObj | typeof NOT_EXIST> {
    await this.committing;
    const login = newestLogin(company);
    if (login) this.multiCompObj = login;
    return login ?? NOT_EXIST;
  }

  async getDBList(): Promise<string[]> {
    await this.committing;
    return fileNames();
  }

  async getCompanyList(): Promise<string[]> {
    await this.committing;
    return companyCodes();
  }

  async ifExists(file: string): Promise<boolean> {
    return (await this.getDBList()).includes(file);
  }

  /** `YES` if the company had no database before the last `commit`. */
  async perform(company: string): Promise<YesNo> {
    const known = this.filesBefore ?? fileNames();
    await this.committing;
    if (known.includes(companyFile(company))) return NO;
    deviceStore.remove(FIRST_TIME_DOWNLOAD_DONE);
    return YES;
  }

  getActive(company: string): string {
    return fileOf(company);
  }

  /** `undefined` if it can't be opened. */
  getActiveDB(): Promise<CompanyStore | undefined> {
    return withCompanyDB<CompanyStore | undefined>((db) => db, undefined);
  }

  async getAllDB(): Promise<string[]> {
    return [...new Set((await this.getCompanyList()).map(fileOf))];
  }
}

const companies = new Companies();

export const MultiCompany = { getInstance: (): Companies => companies };
