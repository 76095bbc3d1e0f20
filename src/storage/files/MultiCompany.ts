import { FIRST_TIME_DOWNLOAD_DONE } from '@/foundation/constants/keys';
import { NO, NOT_EXIST, YES, type YesNo } from '@/foundation/constants/values';
import { deviceStore } from '@/platform/deviceStore';
import { report } from '@/platform/report';
import { flush } from '@/platform/sqlite';
import { takeSettings } from '../access/settingsOfPerson';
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
  // Opened first: who reads without waiting must not meet a company whose database is closed.
  const db = await openCompanyFile(login.selectedDB);
  // A login names no file that is not kept yet: it would seem lost.
  await flush().catch(() => {});
  takeSettings(db, Number.parseInt(String(login.salespersonID), 10));
  startSession(login, db);
  tellActiveData();
};

/** The companies that this device knows, and the switch from one to another. */
class Companies {
  /** The login that `commit` makes the current one. */
  multiCompObj: MultiCompObj | undefined;
  private committing: Promise<void> = Promise.resolve();
  private filesBefore: readonly string[] | undefined;

  /** Remembers the login and goes over to its company; all stays as it was when that can't be opened. */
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

  /** The last login to the company of exactly this code; it becomes the one that `commit` takes. */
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

  /** Whether a company is new to this device: `YES` when it had no database before the last `commit`. */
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

  /** The open database of the active company; none when it can't be opened. */
  getActiveDB(): Promise<CompanyStore | undefined> {
    return withCompanyDB<CompanyStore | undefined>((db) => db, undefined);
  }

  /** The database files of all companies, each once. */
  async getAllDB(): Promise<string[]> {
    return [...new Set((await this.getCompanyList()).map(fileOf))];
  }
}

const companies = new Companies();

export const MultiCompany = { getInstance: (): Companies => companies };
