/*
 * Shows the statement of one customer in two settings that share `StatementPages`. As a screen it
 * reads the customer from the navigation parameters, sets the header and opens finished PDFs in
 * the viewer. In the pop-up it takes the customer from its props and passes the path of a PDF to
 * its parent.
 */
import { StyleSheet, View } from 'react-native';
import { navigate } from '@/navigation/go';
import { useHeader } from '@/navigation/useHeader';
import { useScreen } from '@/navigation/useScreen';
import { showLatePdf } from '@/output/pdf/showLatePdf';
import { PlainText } from '@/widgets/PlainText';
import { shade, space, type } from '@/widgets/theme';
import { useIsOpen } from '@/widgets/useIsOpen';
import { useTexts } from '@/widgets/useTexts';
import { StatementPages } from './StatementPages';
import type { ShowPdf } from './useOfficePdf';

interface StatementCustomer {
  readonly cust_code: string;
  readonly cust_company_name?: string | null;
  readonly termcode?: string | null;
}

/**
 * Adds this screen's parameters to the shared type, which lets `useScreen` and `getParam` below
 * know the shape of `customer`.
 */
declare module '@/navigation/params' {
  interface ScreenParams {
    CustomerStatement: { customer: StatementCustomer };
  }
}

interface CustomerStatementProps {
  /**
   * Used only together with `fromGlobalCustomer`. If either is missing the screen is shown, and it
   * ignores this prop.
   */
  customer?: StatementCustomer;
  /** Whether it is shown in the customer pop-up, which displays the PDFs itself. */
  fromGlobalCustomer?: boolean;
  onPdf?: (pdf: { readonly html: ''; readonly path: string }) => void;
}

const StatementScreen = () => {
  const texts = useTexts();
  const customer = useScreen<'CustomerStatement'>().getParam('customer');
  // The defaults replace `undefined` but not null. A null `termcode` is caught by the check in the
  // header, which shows a term only if it has 1 to 9 characters.
  const { termcode = '', cust_code = '', cust_company_name } = customer ?? {};
  useHeader({
    title: texts.statement,
    right: termcode && termcode.length < 10 && <PlainText style={styles.term}>{termcode}</PlainText>,
  });
  // `||` also falls back to the code when the name is empty, not only when it is null.
  const name = cust_company_name || cust_code;
  const isOpen = useIsOpen();
  /** The statement of another customer may be open by now. */
  const show: ShowPdf = (pdfPath, title, user) =>
    showLatePdf(`${title} · ${name}`, isOpen() ? user : 'busy', () => navigate('PDFViewer', { pdfPath }));
  return (
    <View style={styles.screen}>
      <PlainText numberOfLines={2} style={styles.customer}>
        {name}
      </PlainText>
      <StatementPages custCode={cust_code} onPdf={show} />
    </View>
  );
};

/** A customer's statement, as a screen or as a page of the customer pop-up. */
export const CustomerStatement = ({ customer, fromGlobalCustomer, onPdf }: CustomerStatementProps) =>
  fromGlobalCustomer && customer ? (
    <StatementPages custCode={customer.cust_code} onPdf={(path) => onPdf?.({ html: '', path })} />
  ) : (
    <StatementScreen />
  );

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: shade.paper },
  customer: { ...type.title, paddingHorizontal: space.m, paddingTop: space.s, color: shade.ink },
  term: { ...type.small, color: shade.quiet },
});
