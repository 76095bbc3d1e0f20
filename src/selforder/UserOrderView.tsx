/*
 * Shows the customer's orders as a back-office page under a header with buttons to export and
 * reload. The props in `watch` connect the page to usePageData, which hands over its orderData.
 * That data is turned into a document, and only when there is one does the export button appear.
 * Exporting asks first and then passes the document to the OrderPDF screen.
 */
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { documentFromOffice } from '@/documents/documentFromOffice';
import { wv_TransferEnquiry } from '@/foundation/constants/endpoints';
import { SALES } from '@/foundation/constants/values';
import { ask, buttonText } from '@/foundation/messages';
import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';
import { useScreen } from '@/navigation/useScreen';
import { pageAddress } from '@/server/pages/client';
import { companyDB } from '@/storage/files/companyDB';
import { activeCompany, activeCustomerCode, activeSalesperson } from '@/storage/files/companyList';
import { IconButton } from '@/widgets/IconButton';
import { OfficePage } from '@/widgets/officePage/OfficePage';
import type { PageControls } from '@/widgets/officePage/PageFrame';
import { usePageData } from '@/widgets/officePage/usePageData';
import { shade } from '@/widgets/theme';
import { barButton, ShopBar } from './ShopBar';

const own = {
  en: {
    orders: 'Orders',
    export: 'Export Order',
    export_ask: 'Export Order as pdf and share?',
  },
  zh: { orders: '订单', export: '导出订单', export_ask: '是否将订单导出为 PDF 并分享？' },
} as const;

/**
 * Called on each render, so the address follows the company, customer and salesperson that are
 * active at that moment.
 */
const ordersAddress = (): string =>
  pageAddress(wv_TransferEnquiry, {
    userId: activeSalesperson(),
    client: activeCompany(),
    doc: SALES,
    cust_code: activeCustomerCode(),
  });

/** The customer's own orders, on a page of the back office. */
export const UserOrderView = () => {
  const texts = inCurrentLanguage(own);
  const { navigate, goBack } = useScreen();
  // Null until the page is mounted, which is why the refresh button calls reload with `?.`.
  const page = useRef<PageControls>(null);
  const { data, watch } = usePageData('s_order_details.php', ['orderData']);
  const order = data.orderData ? documentFromOffice(companyDB(), data.orderData) : undefined;

  // Works with the order of the render in which the button was tapped. Data that arrives while the
  // question is open doesn't change what is exported.
  const exportOrder = async () => {
    const answers = { yes: 'OK', no: buttonText('cancel') };
    const isWanted = await ask(texts.export_ask, answers, texts.export);
    if (isWanted && order) {
      navigate('OrderPDF', { passedOrder: order, selforder: true, pdf_type: 'selforder' });
    }
  };

  return (
    <View style={styles.screen}>
      <ShopBar title={texts.orders} onBack={goBack}>
        {order && (
          <IconButton {...barButton} name="ios-share" aria-label={texts.export} onClick={exportOrder} />
        )}
        <IconButton {...barButton} name="refresh" onClick={() => page.current?.reload()} />
      </ShopBar>
      <OfficePage {...watch} ref={page} address={ordersAddress()} />
    </View>
  );
};

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: shade.paper } });
