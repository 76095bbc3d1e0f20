/** The pages of product entry, in their order. */
export const PAGES = ['main', 'project', 'warehouse', 'batch', 'attributes', 'serial', 'invoices'] as const;

export type PageName = (typeof PAGES)[number];
