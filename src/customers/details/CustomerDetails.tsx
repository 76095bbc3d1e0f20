/*
 * Shows one customer, with header icons that lead to their documents and statement. The customer
 * arrives as a navigation parameter, but the stored row takes precedence over it. The icons depend
 * on the company's flags and the user's rights, and the statement also needs a connection.
 */
import { shortened } from '@/foundation/helper/text';
import { offerToRetry } from '@/foundation/messages';
import { flags, isOn } from '@/foundation/state/flags';
import { useHeader } from '@/navigation/useHeader';
import { useIsConnected } from '@/navigation/useIsConnected';
import { useScreen } from '@/navigation/useScreen';
import type { Customer } from '@/storage/schema/tables';
import { useStored } from '@/storage/useStored';
import { EmptyState } from '@/widgets/EmptyState';
import { HeaderIcon } from '@/widgets/HeaderIcon';
import { useLatest } from '@/widgets/useLatest';
import { useTexts } from '@/widgets/useTexts';
import { canSeeStatement } from '../canSeeStatement';
import { customerText } from '../customerTexts';
import { CustomerSheet } from './CustomerSheet';

/**
 * Adds this screen's parameters to the shared `ScreenParams`, which lets `useScreen` and
 * `getParam` check them by type.
 */
declare module '@/navigation/params' {
  interface ScreenParams {
    CustomerDetails: { param: Customer | undefined };
  }
}

const LONGEST_TITLE = 25;

/** A customer's details, with links to their earlier purchases and their statement. */
export const CustomerDetails = () => {
  const texts = useTexts();
  const isConnected = useIsConnected();
  const { getParam, navigate } = useScreen<'CustomerDetails'>();
  const opened = getParam('param');
  const code = opened?.cust_code ?? '';
  // The row passed in serves as a fallback, so the screen still has something to show when the
  // store has no such customer.
  const customer = useStored((db) => db.get('customer_table', code), [code]) ?? opened;

  // Offline, the function hands itself over for the retry instead of navigating directly.
  const openStatement = useLatest(async (): Promise<void> => {
    if (!customer) return;
    if (isConnected) navigate('CustomerInvoiceDetails', { customer });
    else await offerToRetry(texts.internet_req, openStatement);
  });
  // Must stay above the early return below, since React needs the same hooks in each render.
  // Without a customer the header has no icons.
  useHeader({
    title: shortened(customer?.cust_company_name ?? '', LONGEST_TITLE),
    right: customer && (
      <>
        {isOn(flags.app_last_doc) && (
          <HeaderIcon
            label={texts.doc_tmpl}
            name="docs"
            iconType="simple-line"
            onPress={() => navigate('CustDocTmpl', { customer })}
          />
        )}
        {canSeeStatement() && (
          <HeaderIcon label={texts.statement} name="graph" iconType="simple-line" onPress={openStatement} />
        )}
      </>
    ),
  });
  if (!customer) return <EmptyState text={texts.no_record} why={customerText('customer_gone')} />;
  // The key makes React build a new sheet for another customer, so no state carries over from the
  // previous one.
  return <CustomerSheet key={customer.cust_code} customer={customer} />;
};
