/*
 * Shows a customer's details, sales, outstanding documents and statement as pages with tabs. The
 * page turned to is remembered by customer code and is the first one shown at the next opening.
 * The pages exist only while `open` is true, and a new code mounts them anew, so no state passes
 * from one customer to another.
 */
import { useState } from 'react';
import { useStored } from '@/storage/useStored';
import { EmptyState } from '@/widgets/EmptyState';
import { Pages } from '@/widgets/Pages';
import { ScreenModal } from '@/widgets/ScreenModal';
import { useTexts } from '@/widgets/useTexts';
import { customerText } from './customerTexts';
import { CustomerSheet } from './details/CustomerSheet';
import { PageTabs } from './PageTabs';
import { OutstandingPage } from './popup/OutstandingPage';
import { POPUP_PAGES, rememberedPage, rememberPage } from './popup/popupPages';
import { popupText } from './popup/popupTexts';
import { StatementPage } from './popup/StatementPage';
import { CustomerSales, useCustomerSales } from './sales/CustomerSales';

interface CustomerInfoModalProps {
  open: boolean;
  onDismiss: () => void;
  custCode: string;
}

/**
 * Gives the hook a component of its own, so that a change in the sales history redraws this page
 * and not the whole modal.
 */
const SalesPage = ({ custCode }: { custCode: string }) => (
  <CustomerSales history={useCustomerSales(custCode)} />
);

const CustomerPages = ({ onDismiss, custCode }: Omit<CustomerInfoModalProps, 'open'>) => {
  const texts = useTexts();
  // Read once, when the pages mount.
  const [page, setPage] = useState(() => rememberedPage(custCode));
  // If the customer isn't stored, the code becomes the title and only the first page is replaced
  // by a notice. The others need just the code.
  const customer = useStored((db) => db.get('customer_table', custCode), [custCode]);
  const turnTo = (next: number) => {
    setPage(next);
    rememberPage(custCode, next);
  };
  // `page` is the place in `POPUP_PAGES`, not among the visible tabs. If the second of four isn't
  // allowed, the tabs lead to 0, 2 and 3. The children of `Pages` must therefore keep the order of
  // `POPUP_PAGES`.
  const tabs = POPUP_PAGES.flatMap(({ name, icon, isAllowed }, place) =>
    isAllowed() ? [{ icon, title: popupText(name), page: place }] : [],
  );
  return (
    <ScreenModal open title={customer?.cust_company_name ?? custCode} onClose={onDismiss}>
      <Pages page={page}>
        {customer ? (
          <CustomerSheet customer={customer} />
        ) : (
          <EmptyState text={texts.no_record} why={customerText('customer_gone')} />
        )}
        <SalesPage custCode={custCode} />
        <OutstandingPage custCode={custCode} />
        <StatementPage custCode={custCode} />
      </Pages>
      <PageTabs tabs={tabs} page={page} onPage={turnTo} />
    </ScreenModal>
  );
};

/** Details of the current customer, over any screen. They are downloaded again each time it opens. */
const CustomerInfoModal = ({ open, ...others }: CustomerInfoModalProps) =>
  open && <CustomerPages key={others.custCode} {...others} />;

export default CustomerInfoModal;
