import { expect, it } from 'vitest';
import { landingOf } from './landing';

it.each([
  [false, false, '2', 'Drawer', 'sales'],
  ['cash', false, '2', 'CashSales', 'cash'],
  ['consign', '0', '2', 'Consign', 'consign'],
  ['cash', { 3: 'invoice' }, '3', 'Invoice', 'invoice'],
  ['cash', { 3: '' }, '3', 'Drawer', 'sales'],
  [0, { 3: 'invoice' }, '2', 'Drawer', 'sales'],
  ['Customer', false, '', 'Customer', 'sales'],
  ['SavedInvoice', false, '', 'SavedInvoice', 'invoice'],
  ['NoSuchPage', false, '', 'Drawer', 'sales'],
  ['Dashboard', 'toString', 'length', 'Drawer', 'sales'],
])('with page %j and roles %j, role %j starts at %s', (page, roles, role, route, documentType) => {
  expect(landingOf(page, roles, role)).toEqual({ route, documentType });
});
