/*
 * Opens an unreadable company file twice to check that its damage is told once, then sets it aside
 * so that the same name opens as an empty database.
 */
import { expect, it } from 'vitest';
import { addFile, PAGE_SIZE } from '@/platform/browserFiles/pageFiles';
import { openCompanyFile } from './activeStore';
import { onDamage } from './damage';
import { setCompanyFileAside } from './openNewest';

it('tells of a damaged file, keeps it aside and begins with an empty one', async () => {
  const told: string[] = [];
  onDamage((file) => told.push(file));
  // A page filled with sevens has no SQLite header, so opening it fails.
  addFile('broken.realm', [new Uint8Array(PAGE_SIZE).fill(7)]);
  await expect(openCompanyFile('broken.realm')).rejects.toThrow();
  await expect(openCompanyFile('broken.realm')).rejects.toThrow();
  expect(told).toEqual(['broken.realm']);

  await setCompanyFileAside('broken.realm');
  const db = await openCompanyFile('broken.realm');
  expect(db.from('customer_table').count()).toBe(0);
});
