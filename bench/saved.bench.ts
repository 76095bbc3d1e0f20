/*
 * Fills the large company with 300 saved orders of ten lines each, then times listing them and
 * searching the list. The search works on the rows and lower-case names prepared beforehand, so
 * its figure covers the filtering alone. Writing the orders isn't measured.
 */
import { expect, it } from 'vitest';
import { savedDocuments } from '@/cart/saved/savedDocuments';
import { HEADER } from '@/documents/testCompany';
import { writeDocument } from '@/documents/writeDocument';
import { SALES } from '@/foundation/constants/values';
import { foundIn } from '@/widgets/foundIn';
import { openLargeCompany } from './largeCompany';
import { middleTime, report } from './measure';

const DOCUMENTS = 300;
const LINES = 10;
const SALESPERSON = 2;

it('measures the saved documents on the large demo company', async () => {
  const db = await openLargeCompany();
  // The list must hold exactly the orders written below, or the check of its length fails.
  db.from('order_table').delete();
  // One order is written for each customer, so fewer than 300 customers here would also fail that
  // check.
  const customers = db.from('customer_table').limit(DOCUMENTS, 5000).pick('cust_code');
  const lineOf = (id: number) => ({
    order_item_id: id,
    random: String(id),
    product_code: 'TEA',
    quantity: 1,
    unit_uom: 'PCS',
    sub_total: 5,
    status: 0,
  });
  db.write(() => {
    customers.forEach(({ cust_code }, place) => {
      const document = {
        ...HEADER,
        random: String(place),
        order_id: `SO-${place}`,
        order_status: 0,
        order_reference: '',
        discount_method: '',
        total_discount: 0,
        grand_total: 0,
        grand_total_tax: 0,
        sales_person_id: SALESPERSON,
        cust_code,
        updated_at: new Date(),
        log: [],
      };
      // Gives each line an id of its own across the orders: place 0 takes 1 to 10, place 1 takes
      // 11 to 20, up to 3000.
      const lines = Array.from({ length: LINES }, (_, line) => lineOf(place * LINES + line + 1));
      writeDocument(db, { document, lines, type: SALES });
    });
  });

  const read = () => {
    expect(savedDocuments(db, SALESPERSON, SALES)).toHaveLength(DOCUMENTS);
  };
  report(`${DOCUMENTS} saved documents, listed`, await middleTime(25, read), 'ms', 30);

  const listed = savedDocuments(db, SALESPERSON, SALES);
  // The names stay in the order of `listed`, since `foundIn` gets both lists side by side.
  const names = listed.map(({ cust_name }) => cust_name.toLowerCase());
  const search = () => {
    expect(foundIn(listed, names, 'a e', true).length).toBeGreaterThan(0);
  };
  report('a keystroke in their search', await middleTime(25, search), 'ms', 16);
}, 300_000);
