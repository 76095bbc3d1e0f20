import type { OrderChild } from '@/documents/records';
import { EMPTY } from '@/foundation/constants/values';
import type { CompanyStore } from '@/storage/schema/tables';

/** The unit of a package: its own, or else that of its main product or member. */
export const __getPackageLeaderUom = (
  db: CompanyStore,
  packageCode: string,
  uom: string | null,
  members: readonly OrderChild[],
): string =>
  uom ||
  db.get('product_table', packageCode)?.search_uom ||
  members.findLast((member) => member.child_code === packageCode && member.child_uom)?.child_uom ||
  members.find((member) => member.child_unit_price)?.child_uom ||
  EMPTY;
