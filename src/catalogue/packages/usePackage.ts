/*
 * Keeps the state of the screen on which a package or group is chosen and edited. The offer and
 * the number of packages are held apart, and the line is derived from both on each render, so the
 * total shown and the line saved agree. Nothing reaches the document before `save`, which hands
 * the derived line to `useMembersLine`.
 */
import { useState } from 'react';
import type { CartListObj } from '@/documents/records';
import type { WorkingDocument } from '@/documents/workingDocument';
import { TAG_PACKAGE } from '@/foundation/constants/values';
import { isFigure, MOST_TYPED } from '@/foundation/helper/typedFigure';
import { tell } from '@/foundation/messages';
import { companyDB } from '@/storage/files/companyDB';
import { useLatest } from '@/widgets/useLatest';
import { useTexts } from '@/widgets/useTexts';
import { useMembersLine } from '../useMembersLine';
import type { MemberEntry } from './memberEntry';
import {
  groupOffer,
  lineOfOffer,
  type Offer,
  offerOfLine,
  packageOffer,
  withoutMember,
} from './packageOffer';

/** The typed number of packages and its last valid value. */
const packagesOf = (quantity: number) => ({ text: String(quantity), count: quantity });

/** Holds a package or group until it is saved as a line of the document. */
export const usePackage = (document: WorkingDocument, line: CartListObj | undefined) => {
  const texts = useTexts();
  const written = useMembersLine(document, line);
  // The line is read only on the first render; later changes to it don't replace edits made here.
  const [offer, setOffer] = useState<Offer | undefined>(() => line && offerOfLine(line));
  const [packages, setPackages] = useState(() => packagesOf(line?.quantity || 1));
  const made = offer && lineOfOffer(offer, packages.count);

  /** Returns false if it has nothing to sell. */
  const choose = (code: string, isPackage: boolean): boolean => {
    const chosen = isPackage
      ? packageOffer(companyDB(), code)
      : groupOffer(companyDB(), code, document.customer().cust_code);
    if (!chosen) return false;
    setOffer(chosen);
    // A group starts again at 1, while a package keeps the number already typed.
    if (!isPackage) setPackages(packagesOf(1));
    return true;
  };

  const typePackages = (typed: string) => {
    // Invalid input blanks the field but keeps the last valid count. After 12, typing "12a" shows
    // nothing, yet total and `save` still use 12.
    const isWhole = /^\d+$/.test(typed) && isFigure(typed, MOST_TYPED);
    setPackages(isWhole ? { text: typed, count: Number(typed) } : { ...packages, text: '' });
  };

  const changeMember = useLatest((member: MemberEntry, index: number) =>
    setOffer(
      offer && { ...offer, members: offer.members.map((other, at) => (at === index ? member : other)) },
    ),
  );

  const removeMember = useLatest((member: MemberEntry) => {
    const rest = offer && withoutMember(companyDB(), offer, member, document.customer().cust_code);
    // Removing the last member is refused with a message, and the offer stays as it was.
    if (!rest) {
      tell(texts.cant_del, 'plain', texts.warning);
      return;
    }
    setOffer(rest);
    // A smaller group can have another price, so its quantity starts again at 1.
    if (rest.tag !== TAG_PACKAGE) setPackages(packagesOf(1));
  });

  return {
    offer,
    packages: packages.text,
    total: made?.sub_total ?? 0,
    ...{ choose, typePackages, changeMember, removeMember },
    // Does nothing as long as no offer has been chosen.
    save: () => made && written.save(made),
    remove: () => written.remove(texts.item_del_fail),
  };
};
