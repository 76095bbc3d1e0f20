import type { Company } from './data/company';
import { groupBy, type Row, same } from './data/table';

/** Looks up customers and products in the format of the replies. */

/** A salesperson's customer relations, optionally only those changed since a given time. */
export const relationsOf = (company: Company, salesperson: unknown, since?: unknown) =>
  company.tables.relations.since(since).filter((row) => same(row.salesperson_id, salesperson));

/** Customers with their jobs and appointments, and the names of their salespeople. */
export function fullCustomers(company: Company, customers: Row[]): Row[] {
  const { schedules, appointments, logins } = company.tables;
  const jobs = groupBy(schedules.rows, 'cust_code');
  const visits = groupBy(appointments.rows, 'cust_code');
  return customers.map((customer) => ({
    ...customer,
    agents: (customer.agents as string[]).map((staff) => logins.get(staff)?.name ?? staff),
    schedule_list: jobs.get(customer.cust_code) ?? [],
    appointments: visits.get(customer.cust_code) ?? [],
  }));
}

/** Customers also count as changed if they were assigned to the salesperson since. */
export function customersOf(company: Company, salesperson: unknown, since?: unknown): Row[] {
  const idsOf = (relations: Row[]) => new Set(relations.map((row) => String(row.customer_id)));
  const own = idsOf(relationsOf(company, salesperson));
  const given = idsOf(relationsOf(company, salesperson, since));
  const { customers } = company.tables;
  const changed = new Set<Row>(customers.since(since));
  return fullCustomers(
    company,
    customers.rows.filter((row) => {
      const id = String(row.cust_id);
      return given.has(id) || (own.has(id) && changed.has(row));
    }),
  );
}

/** Also the customers of the team that a salesperson leads, as in the app's customer list. */
export function customersOfTeam(company: Company, salesperson: unknown): Row[] {
  const { settings, relations, customers } = company.tables;
  const teams = JSON.parse(String(settings.get('app_sp_group')?.status || '{}')) as Row;
  const team = teams[String(salesperson)];
  const members = Array.isArray(team) ? team.map(({ id }) => String(id)) : [];
  const people = new Set([String(salesperson), ...members]);
  const leadsAll = same(team, 1);
  const served = relations.rows.filter((row) => leadsAll || people.has(String(row.salesperson_id)));
  const ids = new Set(served.map((row) => String(row.customer_id)));
  return customers.rows.filter((row) => ids.has(String(row.cust_id)));
}

export function branchesOf(company: Company, salesperson: unknown): Row[] {
  const own = new Set(relationsOf(company, salesperson).map((row) => String(row.customer_id)));
  return company.tables.branches.rows
    .filter((row) => own.has(String(row.cust_id)))
    .map((row) => ({ ...row, agent_id: salesperson }));
}

/** A customer's branches, with the requesting salesperson as their agent. */
export const branchesOfCustomer = (company: Company, customer: Row, salesperson: unknown): Row[] =>
  company.tables.branches.rows
    .filter((row) => same(row.cust_id, customer.cust_id))
    .map((row) => ({ ...row, agent_id: salesperson }));

const words = (text: unknown) =>
  String(text ?? '')
    .toLowerCase()
    .split(/\s+/)
    .filter(Boolean);

/** Whether the texts contain every word of the query. */
export function holdsWords(query: unknown, texts: unknown[]): boolean {
  const text = texts.join(' ').toLowerCase();
  return words(query).every((word) => text.includes(word));
}

export const searchProducts = (company: Company, query: unknown) =>
  company.tables.products.rows.filter((row) =>
    holdsWords(query, [row.product_code, row.product_name, row.product_desc, row.product_remark]),
  );

/** The products of a category and its subcategories. 0 and -1 stand for all categories. */
export function productsIn(company: Company, products: Row[], category: unknown): Row[] {
  if (!(Number(category) > 0)) return products;
  const { categories } = company.tables;
  return products.filter(
    (row) =>
      same(row.category_id, category) || same(categories.get(row.category_id)?.parent_category_id, category),
  );
}

/** Files and images of a product. */
export const attachmentsOf = (product: unknown) => [
  { content_type: 'pdf', link: `http://office.invalid/files/sheet/${product}.pdf` },
  { content_type: 'image', link: `http://office.invalid/images/carton-${product}.png` },
];

const ONLINE_PAGE = 100;

/** Products with their prices, pictures and batches, in the format of searches and catalogue pages. */
export function onlineProducts(company: Company, products: Row[], offset = 0): Row[] {
  const { unitPrices, specialPrices, images, batches } = company.tables;
  const page = products.slice(offset, offset + ONLINE_PAGE);
  const codes = new Set(page.map((row) => row.product_code));
  const [prices, tags, pictures, lots] = [unitPrices, specialPrices, images, batches].map((table) =>
    groupBy(
      table.rows.filter((row) => codes.has(row.product_code)),
      'product_code',
    ),
  );
  return page.map((row) => {
    const { product_price, product_min_price, uom_name, image_url, warehouse_stock, ...product } = row;
    return {
      ...product,
      search_price: product_price,
      search_min_price: product_min_price,
      search_uom: uom_name,
      search_def_image_web: image_url,
      wh_stock: warehouse_stock,
      customer_qty: (row.customer_products as Row[]).map(({ uniqueCode, vip_qty, ...kept }) => ({
        ...kept,
        unq: uniqueCode,
        quantity: vip_qty,
      })),
      price_tags: tags?.get(row.product_code) ?? [],
      uom_price: prices?.get(row.product_code) ?? [],
      item_images: pictures?.get(row.product_code) ?? [],
      batches: lots?.get(row.product_code) ?? [],
    };
  });
}

/** Product lists for stock takes and transfers, including the products. */
export function stockTemplates(company: Company, { salesperson_id = '0', cust_code = '' }: Partial<Row>) {
  const { templates, products } = company.tables;
  const fitting = templates.rows.filter(
    (template) =>
      (!cust_code || template.cust_code.includes(String(cust_code))) &&
      (salesperson_id === '0' || template.salesperson_id.includes(String(salesperson_id))),
  );
  return fitting.map(({ items, ...template }) => ({
    ...template,
    details: items.map((code, place) => ({
      id: `${template.id}-${place}`,
      tmplt_id: template.id,
      dtl_code: code,
      dtl_name: products.get(code)?.product_name,
      dtl_type: 'ITEMS',
      active_status: 1,
    })),
    products: onlineProducts(
      company,
      products.rows.filter((product) => items.includes(String(product.product_code))),
    ),
  }));
}
