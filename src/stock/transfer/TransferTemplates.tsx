/*
 * Lets the user type quantities for the products in stock templates and turns them into transfer
 * lines. The browser shows either the templates or the lines of the chosen one, and typed
 * quantities collect in one map across templates. Nothing is written while typing: the lines are
 * created and added together when the window closes.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { companyDB } from '@/storage/files/companyDB';
import type { Product } from '@/storage/schema/tables';
import { DataList } from '@/widgets/DataList';
import { ListRow } from '@/widgets/ListRow';
import { ScreenModal } from '@/widgets/ScreenModal';
import { useTexts } from '@/widgets/useTexts';
import { countText } from '../stocktake/countTexts';
import { QuantityField } from '../stocktake/QuantityField';
import { StockTemplateBrowser } from '../stocktake/StockTemplateBrowser';
import type { StockTemplate } from '../stocktake/useStockTemplates';
import { linesFromTemplate, type TemplateTransferMode } from './templateTransfer';
import { addLines, type WhichTransfer } from './transferData';

interface TransferTemplatesProps {
  which: WhichTransfer;
  mode: TemplateTransferMode;
  onClose: () => void;
}

/** Quantities for the products of the salesperson's templates. Closing adds them to the transfer. */
export const TransferTemplates = ({ which, mode, onClose }: TransferTemplatesProps) => {
  const texts = useTexts();
  // Keyed by product code and held above the browser, so quantities survive a change of template,
  // and a code that occurs in two templates shows the same figure in both. Each change stores a
  // copy, because React would not notice a change made inside the same map.
  const [typed, setTyped] = useState<ReadonlyMap<string, { product: Product; quantity: number }>>(new Map());
  const [template, setTemplate] = useState<StockTemplate>();
  // The lines have to be added before `onClose`, which unmounts this window and discards the typed
  // map.
  const close = () => {
    const db = companyDB();
    addLines(db, which, linesFromTemplate(db, [...typed.values()], mode));
    onClose();
  };
  // Closing works in two steps. With a template open it only returns to the list of templates, and
  // from there it adds the lines and closes. Products that are not found get no quantity field, so
  // they can't enter the map.
  return (
    <ScreenModal
      open
      ignoresBack
      title={template?.tmplt_name ?? texts.stock_tmplt}
      onClose={() => (template ? setTemplate(undefined) : close())}
    >
      <StockTemplateBrowser chosen={template} onChoose={setTemplate}>
        {(lines) => (
          <DataList
            rows={lines}
            keyOf={({ code }) => code}
            renderRow={({ code, product }) => (
              <ListRow
                title={product?.product_name ?? code}
                subtitle={product ? code : countText('not_available')}
                end={
                  product && (
                    <View style={styles.quantity}>
                      <QuantityField
                        aria-label={texts.qty}
                        hasFractions
                        value={typed.get(code)?.quantity ?? 0}
                        onChange={(quantity) => setTyped(new Map(typed).set(code, { product, quantity }))}
                      />
                    </View>
                  )
                }
              />
            )}
          />
        )}
      </StockTemplateBrowser>
    </ScreenModal>
  );
};

const styles = StyleSheet.create({ quantity: { width: 96 } });
