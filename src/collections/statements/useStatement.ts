import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { NO, YES } from '@/foundation/constants/values';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { MessageBox } from '@/foundation/state/MessageBox';
import type { AgeingDocument } from '@/server/pages/ageingDocument';
import { getAgingDetailedForCustomer } from '@/server/pages/statements';

/** The office's reply, once it is there; `none`: it has nothing of this customer. */
type Loaded<Reply> = Reply | 'none' | 'failed' | undefined;

const useReply = <Reply>(ask: () => Promise<Reply | typeof NO | null>) => {
  const [reply, setReply] = useState<Loaded<Reply>>();
  const newest = useRef(0);
  const load = useCallback(async () => {
    newest.current += 1;
    const request = newest.current;
    setReply(undefined);
    const answer = await ask();
    if (request !== newest.current) return undefined;
    const loaded = answer === null ? 'failed' : answer === NO ? 'none' : (answer as Reply);
    setReply(loaded);
    return loaded;
  }, [ask]);
  return { reply, load };
};

const readyOf = <Reply extends object>(reply: Loaded<Reply>): Reply | undefined =>
  typeof reply === 'object' ? reply : undefined;

/** Newest first, as lists show them. */
const reversed = <Row>(rows: readonly Row[] | undefined): readonly Row[] => [...(rows ?? [])].reverse();

/** The staff's statement shows no marks of the customer's. */
const unmarked = (document: AgeingDocument): AgeingDocument => ({ ...document, checked: -1 });

/** A customer's account as the office keeps it. Lists are missing while they load. */
export const useStatement = (custCode: string) => {
  const account = useReply(useCallback(() => getAgingDetailedForCustomer(custCode, NO), [custCode]));
  const later = useReply(useCallback(() => getAgingDetailedForCustomer(custCode, YES), [custCode]));
  const { load } = account;
  const open = useCallback(async () => {
    if ((await load()) === 'none') MessageBox.show(currentLanguage.language().no_aging, 'warning');
  }, [load]);
  useEffect(() => {
    open();
  }, [open]);

  const lists = useMemo(() => {
    if (account.reply === undefined) return undefined;
    const { statistics, ageing } = readyOf(account.reply) ?? {};
    return {
      months: reversed(statistics).map((month) => ({ ...month, data: month.data.map(unmarked) })),
      outstanding: reversed(ageing),
    };
  }, [account.reply]);
  const postDated = useMemo(
    () => (later.reply === undefined ? undefined : reversed(readyOf(later.reply)?.statistics)),
    [later.reply],
  );
  return {
    ...lists,
    postDated,
    totals: readyOf(account.reply),
    hasFailed: account.reply === 'failed',
    hasPostDatedFailed: later.reply === 'failed',
    load: open,
    loadPostDated: later.load,
  };
};
