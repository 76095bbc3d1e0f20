/*
 * Builds up to five deliveries from the first customer rows and renders them as a card list, a
 * details page and a list of open jobs. Nothing is stored: each page call derives the jobs again,
 * so an id leads back to the same job only while those customers keep their order.
 */
import { day } from './data/clock';
import type { Company } from './data/company';
import {
  type Card,
  card,
  dataElement,
  detailsAddress,
  notFound,
  type PageCall,
  row,
  type Standing,
  screenPage,
} from './screenPages';
import { amountOf, say, shownDate, type Word } from './words';

/** Deliveries to customers, and the pages that show them. */

const STATES: [Word, colour: string, Standing['tone']][] = [
  ['Delivered', '#3CB371', 'good'],
  ['On the way', '#F57F17', 'draft'],
  ['Packed', '#147efb', 'draft'],
];

/**
 * The row's place decides the status, day, times and photos. Place 0 gives DJ-501, delivered, day
 * offset -1 at 10:30, with two photos. Place 4 gives DJ-505, on the way (4 % 3 = 1), offset 0 at
 * 14:30, 16 km, 34 min, no photos.
 */
const deliveries = (company: Company) =>
  company.tables.customers.rows.slice(0, 5).map((customer, place) => ({
    job_id: `DJ-${501 + place}`,
    job_status: STATES[place % 3]?.[0],
    job_status_color: STATES[place % 3]?.[1],
    so_no: `SO-SA-7-${30 + place}`,
    customer_name: customer.cust_company_name,
    rider_name: 'Muthu',
    delivery_location: customer.billing_city,
    delivery_cost: '12.00',
    delivery_distance: `${4 + place * 3} km`,
    delivery_duration: `${10 + place * 6} min`,
    start_delivery_date: '',
    end_delivery_date: '',
    delivery_date: `${day((place % 3) - 1)} ${10 + place}:30:00`,
    created_datetime: '',
    start_point: company.details.city,
    end_point: customer.billing_city,
    image:
      place % 3
        ? []
        : ['DOOR', 'GOODS'].map((photo) => `http://office.invalid/images/carton-${photo}${place}.png`),
  }));

type Delivery = ReturnType<typeof deliveries>[number];

/**
 * Finds the tone by the job's untranslated status, which must therefore match an entry of STATES.
 * Translation happens only for the displayed text.
 */
const deliveryCard = ({ language }: PageCall, job: Delivery): Card => {
  const [state, , tone] = STATES.find(([state]) => state === job.job_status) ?? ['Packed', '', 'draft'];
  return {
    number: job.job_id,
    aside: job.so_no,
    title: job.customer_name,
    facts: [
      ['date', shownDate(language, job.delivery_date)],
      ['place', job.delivery_location],
      ['person', job.rider_name],
    ],
    standing: { tone, text: say(language, state) },
  };
};

export function deliveryStatus(call: PageCall): string {
  // The address is added here because the shared card has none; the schedule's cards go without
  // it.
  const cards = deliveries(call.company).map((job) =>
    card({ ...deliveryCard(call, job), address: detailsAddress(call, 'getJobDetailsView.php', job.job_id) }),
  );
  return screenPage('Deliveries', cards.join(''));
}

export function deliveryJob(call: PageCall): string {
  // A missing or unknown id finds no job and ends in the not-found page.
  const job = deliveries(call.company).find(({ job_id }) => job_id === call.query.id);
  if (!job) return notFound(call);
  const facts: [Word, unknown][] = [
    ['From', job.start_point],
    ['To', job.end_point],
    ['Distance', job.delivery_distance],
    ['Duration', job.delivery_duration],
    ['Cost', amountOf(job.delivery_cost)],
  ];
  const more = facts.map(([name, value]) => row('', say(call.language, name), String(value)));
  return screenPage(
    job.job_id,
    `<div id="loading">${card({ ...deliveryCard(call, job), more: more.join('') })}</div>${dataElement('job_data', job)}`,
  );
}

/** Open deliveries by date. */
export function deliverySchedule(call: PageCall): string {
  const jobs = deliveries(call.company).filter(({ job_status }) => job_status !== 'Delivered');
  // Sorting changes only the new array that the filter made. Hours run from 10 to 14, so comparing
  // text puts 11:30 before 14:30 on the same day.
  const cards = jobs
    .sort((one, other) => one.delivery_date.localeCompare(other.delivery_date))
    .map((job) => card(deliveryCard(call, job)));
  return screenPage('Deliveries', cards.join(''));
}
