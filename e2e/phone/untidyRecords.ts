/** Records that the office only has after some time of use. */

const NUMBERS = [1, 2, 3, 4];
const TIME = '2026-12-30 10:00:00';

/** The results of a service job. */
export const ACTIVITY = {
  visit_report: NUMBERS.map((number) => ({
    person_met: `Person ${number}`,
    remark1: `Remark ${number}`,
    checkin_location: `Place ${number}`,
    checkin_time: TIME,
    checkout_time: TIME,
    location_lat: '3.1',
    location_lng: 101.5,
    uploads: [{ upload_image: 'http://office.invalid/images/tin.png' }],
    location_log: [{ latitude: 3.1, longitude: 101.5 }],
  })),
  seen_log: NUMBERS.map((number) => ({ login_id: 2 + number, name: `Reader ${number}`, time: TIME })),
  images: [],
};

/** Purchase requests. */
export const REQUESTS = NUMBERS.map((number) => ({
  doc_id: `PR-${number}`,
  location: 'HQ',
  doc_date: TIME,
  delivery_date: TIME,
  doc_remark: `Remark ${number}`,
  items: [{ product_code: 'MEE02', product_name: 'Mi Segera', quantity: 3 }],
}));
