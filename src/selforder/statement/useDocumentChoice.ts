/*
 * Keeps the selection of documents and opens them for signing. Taps and the view button both end
 * in open, which loads the lines first and then moves to the signing screen. Once the documents
 * are signed, the selection ends and the statement is reloaded.
 */
import { useState } from 'react';
import { tell } from '@/foundation/messages';
import { navigate } from '@/navigation/go';
import { useIsConnected } from '@/navigation/useIsConnected';
import type { AgeingDocument } from '@/server/pages/ageingDocument';
import { watchWork } from '@/server/watchWork';
import { useLatest } from '@/widgets/useLatest';
import { useTexts } from '@/widgets/useTexts';
import { ownStatementTexts } from './ownStatementTexts';
import { withLines } from './withLines';

/**
 * Opens documents of the statement for confirmation: the one that was tapped, or several that were selected.
 */
export const useDocumentChoice = (reload: () => unknown) => {
  const texts = useTexts();
  const isConnected = useIsConnected();
  const [chosen, setChosen] = useState<readonly AgeingDocument[]>();
  const [isOpening, setOpening] = useState(false);

  const open = async (documents: readonly AgeingDocument[]): Promise<void> => {
    // Ignores a second tap while the first is still loading, which would otherwise open the
    // signing screen twice.
    if (isOpening) return;
    if (!isConnected) return tell(texts.not_connected, 'danger');
    setOpening(true);
    const isStillAtWork = watchWork();
    const docs = await withLines(documents);
    // Comes before the check on the work, so the spinner goes away even when the reply is no
    // longer wanted.
    setOpening(false);
    if (!isStillAtWork()) return;
    if (!docs) return tell(ownStatementTexts().no_details, 'danger');
    const onSignDocuments = () => {
      setChosen(undefined);
      reload();
    };
    navigate('UserStatementSign', { docs, onSignDocuments });
  };

  return {
    /** `undefined` while no selection is in progress. */
    chosen,
    isOpening,
    begin: () => setChosen([]),
    end: () => setChosen(undefined),
    openChosen: () => open(chosen ?? []),
    press: useLatest((document: AgeingDocument) => {
      if (!chosen) return open([document]);
      const others = chosen.filter((each) => each !== document);
      // With A and B chosen, tapping B leaves one, fewer than before, so B is removed. Tapping C
      // leaves both, so C is added. Removing the last one gives an empty list, and the selection
      // stays in progress.
      setChosen(others.length < chosen.length ? others : [...chosen, document]);
    }),
  };
};
