import { useEffect, useRef, useState } from 'react';
import { isSameCode } from '@/foundation/helper/isSameCode';
import { ask, tell } from '@/foundation/messages';
import { companyDB } from '@/storage/files/companyDB';
import { useStored } from '@/storage/useStored';
import { useLatest } from '@/widgets/useLatest';
import { useTexts } from '@/widgets/useTexts';
import { notEntered, type StockEntry, stockIn } from './ownStock';
import { readTransferLines, type WhichTransfer } from './transferData';
import {
  choicesFor,
  firstRoute,
  isOnePlace,
  isSourceFixed,
  isToOpen,
  keepRoute,
  keptRoute,
  openRoute,
  type PlaceFault,
  type Route,
  readWarehouses,
  type Side,
  type Warehouses,
} from './transferPlaces';
import { transferText } from './transferTexts';

const NONE: Warehouses = { own: [], others: [], usual: '', closed: [] };

/** Time in ms for the warehouse window to close. */
const CHECK_AFTER = 1000;

/** The source and destination: selectable for a new transfer, fixed for a saved one. */
export const useTransferRoute = ({ owner, st_id }: WhichTransfer) => {
  const texts = useTexts();
  const warehouses = useStored(readWarehouses) ?? NONE;
  const saved = useStored((db) => (st_id === undefined ? undefined : db.get('stock_transfer', st_id)));
  const [chosen, setChosen] = useState(() => keptRoute(companyDB(), owner));
  const [side, setSide] = useState<Side>();
  const [ownStock, setOwnStock] = useState<readonly StockEntry[]>();
  const pause = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(pause.current), []);

  const hasGoods = useStored((db) => readTransferLines(db, { owner }).length > 0) ?? false;
  const hadGoods = useRef(hasGoods);
  // The places stay with the goods while the user looks at other screens. The next transfer starts anew.
  useEffect(() => {
    const areGone = hadGoods.current && !hasGoods;
    hadGoods.current = hasGoods;
    if (st_id === undefined) keepRoute(companyDB(), owner, areGone ? undefined : chosen, hasGoods);
  }, [owner, st_id, hasGoods, chosen]);

  // The company's own preset holds even if that warehouse is closed.
  const entered = chosen ? openRoute(chosen, warehouses) : firstRoute(warehouses.usual);
  const route: Route = saved
    ? { from: saved.from_location ?? '', to: saved.to_location ?? '', isForOthers: false }
    : entered;

  const confirm = (question: string): Promise<boolean> =>
    ask(question, { yes: texts.yes.toUpperCase(), no: texts.no_caps });

  const isFromFixed = saved || isSourceFixed();
  const openFrom = isFromFixed
    ? undefined
    : async () => {
        const { usual } = warehouses;
        const isForOthers = await confirm(
          `${texts.stk_trnsf_others}\n\n${transferText('to_own', { warehouse: usual && ` (${usual})` })}`,
        );
        // The destination may have been cleared since this was called.
        setChosen((now = route) => ({
          ...now,
          isForOthers,
          to: isForOthers ? now.to : warehouses.usual,
        }));
        setSide('from');
      };
  const canChooseTo = !saved && (isFromFixed ? isToOpen(route, warehouses) : route.isForOthers);
  const openTo = canChooseTo ? () => setSide('to') : undefined;

  /** Source and destination must be set and differ. Otherwise the user selects again. */
  const refusePlaces = async (wrong: PlaceFault): Promise<void> => {
    const isOne = wrong === 'stk_loc_same';
    if (isOne && !saved) setChosen({ ...route, to: '' });
    await tell(texts[wrong], 'danger');
    await (route.from && openTo ? openTo : openFrom)?.();
  };

  const check = useLatest(async (changed: Side) => {
    if (isOnePlace(route)) return refusePlaces('stk_loc_same');
    const isOwn = warehouses.own.some(({ wh_code }) => isSameCode(wh_code, route.from));
    if (changed !== 'to' || !isOwn) return;
    const stock = notEntered(
      stockIn(companyDB(), route.from),
      readTransferLines(companyDB(), { owner, st_id }),
    );
    if (stock.length > 0 && (await confirm(texts.load_stk))) setOwnStock(stock);
  });

  return {
    route,
    refusePlaces,
    /** `undefined` if the warehouse can't be changed. */
    openFrom,
    openTo,
    /** Which warehouse is being selected. */
    side,
    choices: side && choicesFor(side, route, warehouses),
    choose: (code: string) => {
      if (!side) return;
      setChosen({ ...route, [side]: code });
      setSide(undefined);
      clearTimeout(pause.current);
      pause.current = setTimeout(() => check(side), CHECK_AFTER);
    },
    reset: () => side && setChosen({ ...route, [side]: '' }),
    closeChoice: () => setSide(undefined),
    /** The stock of the source warehouse, once the user wants to load it. */
    ownStock,
    closeOwnStock: () => setOwnStock(undefined),
  };
};
