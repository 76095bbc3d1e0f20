/*
 * Leads from the list of templates to the products of one, and from there to a product's details.
 * Two pieces of state decide what is visible: the chosen template and the code of the product
 * shown above the list.
 */
import { useState } from 'react';
import { readCustomer } from '@/fieldwork/counting';
import { BackButton } from '@/navigation/BackButton';
import { useHeader } from '@/navigation/useHeader';
import { useScreen } from '@/navigation/useScreen';
import { useStored } from '@/storage/useStored';
import { useTexts } from '@/widgets/useTexts';
import { CountableList } from './CountableList';
import { StockTakeProductInfo } from './StockTakeProductInfo';
import { StockTemplateBrowser } from './StockTemplateBrowser';
import { type CountingParams, useCounting } from './useCounting';
import type { StockTemplate } from './useStockTemplates';

/**
 * Adds this screen's parameters to the shared type, which is what types `getParam('stock')` below.
 */
declare module '@/navigation/params' {
  interface ScreenParams {
    StockTakeTemplate: CountingParams;
  }
}

/** Counts the products that the office has listed for a customer. */
export const StockTakeTemplate = () => {
  const texts = useTexts();
  const { getParam, goBack } = useScreen<'StockTakeTemplate'>();
  const counting = useCounting(getParam('stock'));
  // With an empty code the browser asks for the salesperson's own templates instead.
  const custCode = useStored((db) => readCustomer(db, counting).cust_code) ?? '';
  const [template, setTemplate] = useState<StockTemplate>();
  const [shown, setShown] = useState<string>();
  // Back first leaves the chosen template, and only from the list of templates does it leave the
  // screen.
  useHeader({
    title: template?.tmplt_name ?? texts.stock_tmplt,
    left: <BackButton onPress={() => (template ? setTemplate(undefined) : goBack())} />,
  });
  return (
    <>
      <StockTemplateBrowser custCode={custCode} chosen={template} onChoose={setTemplate}>
        {(lines) => <CountableList rows={lines} custCode={custCode} onProduct={setShown} />}
      </StockTemplateBrowser>
      {shown !== undefined && (
        <StockTakeProductInfo productCode={shown} custCode={custCode} onDismiss={() => setShown(undefined)} />
      )}
    </>
  );
};
