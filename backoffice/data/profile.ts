/** The definition of a demo company: tables as lines of "a | b | c", and its settings. */
export interface Profile {
  code: string;
  name: string;
  details: Record<string, string>;
  /** id | user name | name | role | own warehouses | number suffix | what the demo shows with it */
  staff: string;
  /** code | name | person in charge | phone | address | postcode | town | price category | terms | credit limit | staff */
  customers: string;
  /** customer | branch name | contact | phone | address | postcode | town */
  branches: string;
  /** code | name | Chinese name | category | brand | picture | unit | price | larger unit | pieces | tax % | group */
  products: string;
  /** code | name | address | active */
  warehouses: string;
  /** "code × quantity, …" by package name. */
  packages: Record<string, string>;
  /** Customers who place orders themselves: user name | customer | what the demo shows with it */
  shops: string;
  settings: Record<string, unknown>;
  /** Additional settings for single users, by staff id. */
  ownSettings: Record<string, Record<string, unknown>>;
}

export const ROLES: Record<string, string> = {
  1: 'manager',
  2: 'salesperson',
  3: 'van driver',
  4: 'merchandiser',
  5: 'technician',
};

/** The latitude, longitude and state of each town. */
export const TOWNS: Record<string, [latitude: number, longitude: number, state: string]> = {
  'Shah Alam': [3.0733, 101.5185, 'Selangor'],
  'Petaling Jaya': [3.1073, 101.6067, 'Selangor'],
  'Subang Jaya': [3.0567, 101.5851, 'Selangor'],
  Klang: [3.0449, 101.4455, 'Selangor'],
  Kajang: [2.9935, 101.7874, 'Selangor'],
  Rawang: [3.3213, 101.5767, 'Selangor'],
  'Kuala Lumpur': [3.139, 101.6869, 'Kuala Lumpur'],
  Seremban: [2.7297, 101.9381, 'Negeri Sembilan'],
  Melaka: [2.1896, 102.2501, 'Melaka'],
  Ipoh: [4.5975, 101.0901, 'Perak'],
  'George Town': [5.4141, 100.3288, 'Pulau Pinang'],
  'Bukit Mertajam': [5.3631, 100.4667, 'Pulau Pinang'],
  'Johor Bahru': [1.4927, 103.7414, 'Johor'],
  Kuantan: [3.8077, 103.326, 'Pahang'],
  'Kota Kinabalu': [5.9804, 116.0735, 'Sabah'],
  Sandakan: [5.8394, 118.1172, 'Sabah'],
  Tawau: [4.2447, 117.8912, 'Sabah'],
  Papar: [5.7333, 115.9333, 'Sabah'],
};
