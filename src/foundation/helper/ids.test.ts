import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { setDocumentType } from '../state/currentDocumentType';
import {
  knockOffPaymentId,
  paymentID,
  purchaseRequestId,
  randomDeviceNum,
  randomId,
  salesOrderId,
  stockTransferId,
} from './ids';

beforeEach(() => {
  vi.useFakeTimers({ now: new Date(2024, 2, 5, 9, 7, 3) });
});
afterEach(() => {
  vi.useRealTimers();
});

test('ids contain type, salesperson and time', () => {
  const seconds = Math.floor(Date.now() / 1000);
  expect(salesOrderId(12)).toBe('SO12532024973');
  expect(salesOrderId(13, 'cash')).toBe('SO13532024973');
  expect(salesOrderId('12', 'invoice')).toBe('INV12532024973');
  expect(salesOrderId(12, 'credit')).toBe('CN12532024973');
  expect(salesOrderId(12, 'consign')).toBe('CO12532024973');
  expect(paymentID(12)).toBe('PM12532024973');
  expect(stockTransferId(12)).toBe(`ST12${seconds}`);
  expect(purchaseRequestId(12)).toBe(`POR12${seconds}`);
  vi.setSystemTime(new Date(2025, 0, 1));
  expect(salesOrderId(7)).toBe('SO7112025000');
});

test('ids created at the same time are unique', () => {
  const makers = [() => salesOrderId(1), () => paymentID(1), () => stockTransferId(1), randomId];
  const ids = makers.flatMap((make) => Array.from({ length: 100 }, () => make()));
  expect(new Set(ids).size).toBe(ids.length);
});

test.each([
  ['INV-00012', 'invoice', 'ORN-00012'],
  ['CN-77', 'credit', 'OR-77'],
  ['SO-001', 'sales', 'ORS-001'],
  ['SO-001', 'quotation', 'OR-001'],
  ['CS-SO-1', 'cash', 'ORC-ORC-1'],
  [undefined, 'sales', ''],
])('the receipt of %s with document type %s is %s', (documentId, documentType, receiptId) => {
  setDocumentType(documentType);
  expect(knockOffPaymentId(documentId)).toBe(receiptId);
});

test('randomDeviceNum returns a letter and its position', () => {
  const drawn = new Set(Array.from({ length: 500 }, randomDeviceNum));
  expect([...drawn].sort()).toEqual(['B1', 'C2', 'D3', 'E4', 'F5', 'G6', 'H7', 'I8']);
});
