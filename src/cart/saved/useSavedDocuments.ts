import { useCallback, useState } from 'react';
import { EVENT_COMPANY } from '@/foundation/constants/events';
import { SALES } from '@/foundation/constants/flags';
import { keepSame } from '@/foundation/helper/keepSame';
import { currentDocument } from '@/foundation/state/currentDocument';
import { EventBus } from '@/foundation/state/EventBus';
import { useOnFocus } from '@/shell/navigation/useScreen';
import { activeSalesperson } from '@/storage/files/companyList';
import { heldDB } from '@/storage/files/heldStore';
import { type SavedDocument, savedDocuments } from './savedDocuments';

const UNTIL_SETTLED = 200;

interface Listed {
  readonly type: string;
  readonly documents: readonly SavedDocument[];
}

const read = (): Listed => {
  const type = currentDocument.doc() || SALES;
  return { type, documents: savedDocuments(heldDB(), activeSalesperson(), type) };
};

/** The salesperson's saved documents of the current type, as they are while the screen is in view. */
export const useSavedDocuments = (): Listed => {
  const [listed, setListed] = useState(read);

  const load = useCallback(() => {
    const { type, documents } = read();
    setListed((before) => ({
      type,
      documents: keepSame(documents, before.documents, ({ order_id }) => order_id),
    }));
  }, []);

  useOnFocus(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const loadSoon = () => {
      timer ??= setTimeout(() => {
        timer = undefined;
        load();
      }, UNTIL_SETTLED);
    };
    const db = heldDB();
    // What the office answered lies among the preferences.
    const stops = [db.onChange('order_table', loadSoon), db.onChange('preference_user', loadSoon)];
    const listener = EventBus.addEventListener(EVENT_COMPANY, loadSoon);
    load();
    return () => {
      clearTimeout(timer);
      for (const stop of stops) stop();
      EventBus.removeEventListener(listener);
    };
  });
  return listed;
};
