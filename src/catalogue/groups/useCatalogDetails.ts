/*
 * Holds the state behind the page of one catalogue group, and writes it to the document only when
 * the user saves. The group's members, plus those found only on the edited line, first get the
 * customer's last prices and the minimum prices by unit. Each change passes the current cart to a
 * function that returns a new one for `setCart`. The totals shown and the saved line both come
 * from that cart.
 */
import { useMemo, useState } from 'react';
import type { CartListObj } from '@/documents/records';
import type { WorkingDocument } from '@/documents/workingDocument';
import { sumQuantities } from '@/foundation/helper/numbers';
import { askToRemove, notify, tell } from '@/foundation/messages';
import type { GroupDetails } from '@/storage/readers/catalogue';
import { leastPrices } from '@/storage/readers/priceRows';
import type { Product } from '@/storage/schema/tables';
import { useStored } from '@/storage/useStored';
import { useLatest } from '@/widgets/useLatest';
import { useTexts } from '@/widgets/useTexts';
import { useMembersLine } from '../useMembersLine';
import { cartOfLine, catalogLine, unlistedMembers } from './catalogLine';
import type { Member } from './groupMember';
import { groupText } from './groupTexts';
import {
  type AllMembers,
  emptyCart,
  type InmemoryCart,
  type MemberValues,
  onQuantityChanged,
  overallAdd,
  resetAllQuantity,
} from './inmemoryCart';
import { atHistoryPrice } from './priceHistory';
import { usePriceHistory } from './usePriceHistory';

export interface OpenedGroup {
  readonly document: WorkingDocument;
  /** Undefined if the group is no longer offered. */
  readonly group: GroupDetails | undefined;
  /** The main product, under which the group is sold. */
  readonly leader: Product | undefined;
  /** The existing line to edit. */
  readonly line: CartListObj | undefined;
  /** False for a read-only view. */
  readonly isSelling: boolean;
}

const sumOf = ({ rows }: InmemoryCart, field: 'quantity' | 'sub_total'): number =>
  sumQuantities([...rows.values()].map((row) => row[field]));

/**
 * The group's current texts come first, so saving an old line updates them; the line's own texts
 * serve when the group is no longer offered. The unit uses `||`, so an empty one also falls back
 * to the leader's.
 */
const headOf = ({ group, leader, line }: OpenedGroup) => ({
  code: group?.grp_code ?? line?.product_code ?? '',
  name: group?.grp_name ?? line?.product_name ?? '',
  description: group?.grp_description ?? line?.product_desc ?? '',
  remark: (line ?? leader)?.product_remark ?? '',
  uom: line?.unit_uom || (leader?.search_uom ?? ''),
});

/** Holds the input for the members of a group until it is saved as a line of the document. */
export const useCatalogDetails = (opened: OpenedGroup) => {
  const { document, group, leader, line, isSelling } = opened;
  const texts = useTexts();
  const written = useMembersLine(document, line);
  // The initial value is computed on the first render only, so a different `line` passed later
  // doesn't replace the input.
  const [cart, setCart] = useState(() => (line ? cartOfLine(line) : emptyCart));

  const listed = useMemo((): readonly Member[] => {
    const own = group?.grp_list ?? [];
    return line ? [...own, ...unlistedMembers(line, own)] : own;
  }, [group, line]);
  const codes = useMemo(() => listed.map((member) => member.product_code), [listed]);
  const priceHistory = usePriceHistory(document, codes, isSelling);
  const { history } = priceHistory;
  const least = useStored((db) => leastPrices(db, codes), [codes]);
  // While `least` is undefined, so is `least_prices`, and `leastPrice` falls back to
  // `search_min_price`.
  const members = useMemo(
    () =>
      listed.map((member) => ({
        ...atHistoryPrice(history)(member),
        least_prices: least?.get(member.product_code),
      })),
    [listed, history, least],
  );

  // A rejected change leaves the cart as it was, so the row keeps its last accepted values.
  const changeMember = useLatest((member: Member, values: MemberValues) => {
    const changed = onQuantityChanged(cart, member, values);
    if (changed) setCart(changed);
    else tell(texts.minimum_price_alert, 'warning');
  });
  const changeAll = (change: Partial<AllMembers>) => setCart(overallAdd(cart, members, change));
  const clear = () => setCart(resetAllQuantity(cart));

  const addGroup = () => {
    // `save` must stay on the left of `&&`: with `!line` first, edits to an existing line would
    // never be saved. The notice appears only for a new line.
    const isAdded = written.save(catalogLine(headOf(opened), cart)) && !line;
    // The catalogue doesn't show the document, so a notice confirms the addition.
    const goods = `${sumOf(cart, 'quantity')} × ${headOf(opened).name}`;
    if (isAdded) notify(groupText('added', { goods }));
  };

  // The line is removed only after the user confirms a prompt that names the group.
  const deleteCurrent = async () => {
    const isSure = await askToRemove(`${headOf(opened).name}\n${texts.proceed_del}`, {
      yes: texts.delete,
      no: texts.cancel,
    });
    if (isSure) written.remove(texts.grp_del_fail);
  };

  return {
    ...{ cart, members, priceHistory },
    name: headOf(opened).name,
    description: headOf(opened).description,
    /** The placeholder in the price field for all members. */
    usualPrice: leader?.search_price ?? 0,
    totalPrice: sumOf(cart, 'sub_total'),
    totalQty: sumOf(cart, 'quantity'),
    ...{ changeMember, changeAll, clear, addGroup, deleteCurrent },
  };
};
