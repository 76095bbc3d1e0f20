/*
 * Shows the stock transfers at the office and offers a PDF of the open one. The page posts a
 * transfer as a JSON message, which is kept in state for the header button. Opening another
 * address clears it, so the button can't act on the transfer of an earlier page.
 */
import { useState } from 'react';
import { wv_TransferStockTransfer } from '@/foundation/constants/endpoints';
import { parseJson } from '@/foundation/helper/parseJson';
import { isObject } from '@/foundation/TypeChecks';
import { openTransferPdf } from '@/stock/transfer/openTransferPdf';
import type { ServerRecord } from '@/storage/access/toRow';
import { HeaderIcon } from '@/widgets/HeaderIcon';
import { useTexts } from '@/widgets/useTexts';
import { ServerPageScreen } from '../serverPages/ServerPageScreen';
import { staffPage } from '../serverPages/serverPages';

/** Stock transfers at the office. The page posts the one that is open. */
export const TransferredStockTransfer = () => {
  const texts = useTexts();
  // Undefined means that no transfer is open, and the button is left out.
  const [transfer, setTransfer] = useState<ServerRecord>();
  return (
    <ServerPageScreen
      title={texts.trans_stock_transfer}
      address={() => staffPage(wv_TransferStockTransfer)}
      onAddress={() => setTransfer(undefined)}
      onMessage={(message) => {
        // A message that isn't an object also clears the state, so the PDF is never made from an
        // unusable message.
        const posted = parseJson(message);
        setTransfer(isObject(posted) ? { ...posted } : undefined);
      }}
      actions={
        transfer && (
          <HeaderIcon
            name="picture-as-pdf"
            label={texts.share_pdf}
            onPress={() => openTransferPdf(transfer)}
          />
        )
      }
    />
  );
};
