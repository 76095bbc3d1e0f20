/*
 * Turns each code read into a document line, and optionally a remark on that line. A code passes
 * the filters in `read`, is fetched online if it is unknown locally, and then waits its turn for
 * `add`. While a question is open codes are dropped, and while a remark is awaited the next new
 * code becomes that remark instead of a product. Both conditions live in refs, so they take effect
 * without waiting for a render.
 */
import { useId, useRef, useState } from 'react';
import type { ScanMatch } from '@/documents/scan/scanLookups';
import { ask, tell } from '@/foundation/messages';
import { flags, isOn } from '@/foundation/state/flags';
import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';
import { inTurn } from '@/outbox/inTurn';
import { report } from '@/platform/report';
import { useLatest } from '@/widgets/useLatest';
import { useTexts } from '@/widgets/useTexts';
import { codesInView } from './codesInView';
import {
  addOne,
  fetchGoods,
  findGoods,
  type Goods,
  joinRemark,
  lineToNote,
  noteRemark,
  type ScannedInto,
} from './scannedGoods';
import { scannerTexts } from './scannerTexts';
import { tellNotFound } from './tellNotFound';

interface Choice {
  readonly found: ScanMatch;
  readonly close: () => void;
}

/** Adds scanned goods directly to the document, in the order in which they were scanned. */
export const useFastAdd = (into: ScannedInto) => {
  const texts = useTexts();
  const own = inCurrentLanguage(scannerTexts);
  const queue = useId();
  const [inView] = useState(codesInView);
  // The wrapper object is new for each addition, so adding the same goods twice still changes the
  // state.
  const [added, setAdded] = useState<{ readonly goods: Goods }>();
  const [choice, setChoice] = useState<Choice>();
  const [needsRemark, setNeedsRemark] = useState<Goods>();
  const isAsking = useRef(false);
  const remarkOf = useRef<{ readonly code: string; readonly take: (remark: string) => void }>(undefined);

  /** Ignores codes that the camera sees while a question is open. */
  const answerTo = async <Answer>(question: Promise<Answer>): Promise<Answer> => {
    isAsking.current = true;
    const answer = await question;
    isAsking.current = false;
    return answer;
  };
  const agrees = (question: string): Promise<boolean> =>
    answerTo(ask(question, { yes: texts.yes_caps, no: texts.no.toUpperCase() }));

  const scanRemark = async (goods: Goods, code: string): Promise<void> => {
    if (!(await agrees(own.scan_remark))) return;
    // Looked up once, before the first remark is stored: afterwards the line no longer matches an
    // empty serial number. A repeated scan thus overwrites the remark on the same line.
    const line = lineToNote(into, goods);
    do {
      setNeedsRemark(goods);
      const remark = await new Promise<string>((take) => {
        remarkOf.current = { code, take };
      });
      remarkOf.current = undefined;
      setNeedsRemark(undefined);
      const refusal = noteRemark(into, goods, line, remark);
      if (refusal) tell(refusal);
    } while (!(await agrees(own.remark_scanned)));
    joinRemark(into, goods, line);
  };

  const add = async (code: string): Promise<void> => {
    // Looks up the code only now, as an earlier scan may have changed the line.
    const found = findGoods(code, into);
    if (!found) {
      tellNotFound(code);
    } else if (found.list.length > 1) {
      // The turn in the queue lasts until the chooser calls `close`, so later additions wait for
      // the choice.
      await answerTo(new Promise<void>((close) => setChoice({ found, close })));
      setChoice(undefined);
    } else {
      const refusal = addOne(into, found);
      if (refusal) return tell(refusal);
      setAdded({ goods: found.data });
      if (isOn(flags.app_barcode_scan_serial_remark)) await scanRemark(found.data, code);
    }
  };

  const read = useLatest(async (code: string): Promise<void> => {
    // The camera may still see the goods themselves, whose code must not be stored as their own
    // remark.
    const isGoodsInView = remarkOf.current?.code === code;
    if (isAsking.current || isGoodsInView) {
      inView.see(code);
      return;
    }
    if (!inView.take(code)) return;
    // The remark bypasses the queue, because the `add` that waits for it still holds its turn
    // there.
    if (remarkOf.current) {
      remarkOf.current.take(code);
      return;
    }
    try {
      // Searching online can take long and must not delay later scans.
      if (!findGoods(code, into)) await fetchGoods(code);
      await inTurn(queue, () => add(code));
    } catch (error) {
      report(error, 'adding scanned goods');
      tell(texts.err_msg);
    }
  });

  return { read, added, hideAdded: useLatest(() => setAdded(undefined)), choice, needsRemark };
};
