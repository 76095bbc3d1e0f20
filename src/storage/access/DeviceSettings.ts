import * as writers from './deviceWriters';
import * as companyWriters from './deviceWritersCompany';
import * as productWriters from './deviceWritersProducts';
import * as lists from './preferenceLists';
import * as preferences from './preferences';

/** Preferences and the small data of this device, for screens. */
export const DeviceSettings = {
  ...preferences,
  ...lists,
  ...writers,
  ...companyWriters,
  ...productWriters,
};
