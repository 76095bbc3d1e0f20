import * as companyData from './companyData';
import * as deviceRecords from './deviceRecords';
import * as preferences from './preferences';

/** Preferences and other data of this device. */
export const DeviceSettings = { ...companyData, ...deviceRecords, ...preferences };
