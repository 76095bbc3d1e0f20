/*
 * Manages the selection in one segment, from opening it to storing or removing the bundle. The
 * customer and the item lists are read once on opening, and the lines start from them. Entering
 * quantities and taking offers change the lines, which save then checks and stores through
 * bundleRecord and keepBundle.
 */
import { useState } from 'react';
import { bundleItems } from '@/documents/bundles/bundlePrices';
import {
  type BundleItem,
  isFree,
  itemLists,
  judge,
  linesAtOpening,
  sumOf,
  withOffer,
  withQuantity,
} from '@/documents/bundles/bundleRules';
import { keepBundle, removeBundle } from '@/documents/bundles/pickedBundles';
import { tryWrite } from '@/documents/tryWrite';
import { EMPTY } from '@/foundation/constants/values';
import { notify, tell } from '@/foundation/messages';
import { companyDB } from '@/storage/files/companyDB';
import { useTexts } from '@/widgets/useTexts';
import { useLeaveOnce } from '../useLeaveOnce';
import { type BundleOrder, bundleCustomer } from './bundleOrder';
import { bundleRecord, type Event, type Segment } from './bundleRecord';

/** Holds the selected goods of a segment until they are added to the order. */
export const useSegment = ({ order_id, bundleType }: BundleOrder, event: Event, segment: Segment) => {
  const texts = useTexts();
  const leaveAfter = useLeaveOnce();
  // Only a bundle that was added earlier has a random_id. It brings back its remark and makes
  // remove available.
  const picked = 'random_id' in event ? event : undefined;
  const [customer] = useState(() => bundleCustomer(companyDB(), { order_id, bundleType }));
  const [lists] = useState(() => {
    // Offered items must be active. Items without an active_status field pass, since bundleRecord
    // writes none into a picked bundle.
    const offered = segment.subdtl.filter((item) => !('active_status' in item) || item.active_status === 1);
    return itemLists(segment, bundleItems(companyDB(), customer.cust_code, offered), !picked);
  });
  const [lines, setLines] = useState(() => linesAtOpening(segment, lists));
  const [faulty, setFaulty] = useState<readonly string[]>([]);
  const [remark, setRemark] = useState(picked?.salesperson_remark ?? EMPTY);

  const all = [...lines.values()];

  const save = () => {
    const verdict = judge(segment, lines);
    // Marks are replaced on every attempt, so those of an earlier refusal disappear once the goods
    // are corrected.
    setFaulty(verdict?.faulty ?? []);
    if (!verdict) return;
    const { refusal, limit = 1, lacksOffer } = verdict;
    if (refusal) {
      // The texts contain the digit 1 in place of the limit. With a limit of 3, each 1 becomes 3;
      // without a limit the text stays as it is.
      tell(texts[refusal].replaceAll('1', String(limit)), 'danger');
      return;
    }
    // A missing free item is only mentioned, and the bundle is stored all the same.
    if (lacksOffer) notify(texts.no_foc_item, { tone: 'info' });
    const { cust_code } = customer;
    const keep = () =>
      keepBundle(companyDB(), order_id, bundleRecord(event, segment, { lines: all, cust_code, remark }));
    leaveAfter(() => tryWrite(companyDB(), keep), texts.item_add_fail);
  };

  const remove = () =>
    leaveAfter(
      () => tryWrite(companyDB(), () => picked && removeBundle(companyDB(), order_id, picked.random_id)),
      texts.item_del_fail,
    );

  return {
    ...{ customer, lists, lines, faulty, remark, setRemark, save },
    remove: picked && remove,
    count: all.length,
    total: sumOf(all.filter((line) => !isFree(line))),
    /** The regular price of the free goods. */
    worth: sumOf(all.filter(isFree)),
    // Works from the latest lines rather than those of the last render, so quick successive
    // entries don't overwrite each other.
    enter: (item: BundleItem, quantity: number) => setLines((before) => withQuantity(before, item, quantity)),
    take: (item: BundleItem) => setLines((before) => withOffer(before, item)),
  };
};
