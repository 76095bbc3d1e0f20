import * as backups from './action/backups';
import * as lastSelling from './action/lastSelling';
import * as login from './action/login';
import * as registration from './action/registration';
import * as transfers from './action/transfers';
import * as uploads from './action/uploads';
import * as account from './pages/account';
import * as catalogue from './pages/catalogue';
import * as documents from './pages/documents';
import * as maps from './pages/maps';
import * as products from './pages/products';
import * as statements from './pages/statements';
import * as visits from './pages/visits';
import * as pictures from './pictures';
import * as downloads from './sync/downloads';

/** Everything that screens ask of the back office and of the map services. */
export const NetworkManager = {
  ...login,
  ...registration,
  ...downloads,
  ...lastSelling,
  ...transfers,
  ...uploads,
  ...backups,
  ...statements,
  ...documents,
  ...products,
  ...catalogue,
  ...visits,
  ...account,
  ...maps,
  ...pictures,
};
