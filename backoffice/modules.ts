import type { Company } from './data/company';
import { moduleRows } from './data/settings';

/** A user's feature switches. They also tell the app that the device is locked. */
export function modulesOf({ tables, ownSettings }: Company, salesperson: unknown) {
  const locked = Boolean(tables.logins.get(salesperson)?.device_locked);
  const own = moduleRows({
    ...ownSettings[String(salesperson)],
    ...(locked ? { app_lock_unknown: 1 } : {}),
  });
  const replaced = new Set(own.map(({ module }) => module));
  return [...tables.settings.rows.filter(({ module }) => !replaced.has(module)), ...own];
}
