/*
 * Puts the cart together from its top bar, lines, footer and dialogs. The hook useCart delivers
 * the content and the order being edited, and the parts below get both from here. One state holds
 * the open dialog, payment included, so opening one replaces another. The hooks run before the
 * early return for a missing document, as React needs the same hooks on every render; their
 * callbacks must therefore cope with missing content.
 */
import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { tellLinesToCheck } from '@/customers/linesToCheck';
import type { CartListObj } from '@/documents/records';
import { COLOR_CR, documentColours } from '@/foundation/constants/colours';
import { flags, isOn } from '@/foundation/state/flags';
import { askForCustomer } from '@/navigation/askForCustomer';
import { editLine, hasParts, openCustomers, openSearch } from '@/navigation/cartRoutes';
import { SendingBar } from '@/outbox/SendingBar';
import { offeredVariants } from '@/products/entry/variants';
import { companyDB } from '@/storage/files/companyDB';
import { EmptyState } from '@/widgets/EmptyState';
import { noMatch } from '@/widgets/noMatch';
import { shade } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { type CartDialog, CartDialogs } from './CartDialogs';
import { CartFooter } from './CartFooter';
import { CartTopBar } from './CartTopBar';
import { cartText } from './cartTexts';
import { documentKind } from './documentKinds';
import { EmptyCart } from './EmptyCart';
import { CartLines } from './lines/CartLines';
import { findLines } from './lines/findLines';
import { chooseLineOrder } from './lines/lineOrder';
import { SearchedFor } from './lines/SearchedFor';
import { CartPayment } from './payment/CartPayment';
import { useCart } from './useCart';
import { useCartActions } from './useCartActions';
import { lacksCustomer, useCartHeader } from './useCartHeader';
import { useLatePrices } from './useLatePrices';

/** The document that is being created or edited, of any type. */
export const Cart = () => {
  const texts = useTexts();
  const cart = useCart();
  const { type, content, order, fields } = cart;
  const savedOnes = documentKind(type).stacks.saved;
  const [dialog, setDialog] = useState<CartDialog>();
  const [search, setSearch] = useState('');
  const [sent, setSent] = useState('');
  // The id passed to onSent is kept in state and given to the SendingBar, which thereby knows
  // which document to show.
  const actions = useCartActions(cart, { openExtras: () => setDialog('extras'), onSent: setSent });
  // Without content or a customer code the callback ends early, and no lines are checked.
  useLatePrices(() => content?.customer.cust_code && tellLinesToCheck(companyDB(), content.document));

  /** Runs `way`, unless the credit note needs its customer first. */
  const withCustomer = (way: () => void) => () => {
    if (content && lacksCustomer(content)) void askForCustomer(texts.credit_cust_sel, content.document);
    else way();
  };

  useCartHeader(cart, {
    // Back works even if the document is gone: it then leads to the saved documents of this type.
    onBack: () => (content ? actions.goBack(content) : cart.screen.restart(savedOnes, 'Orders')),
    onSearch: () => setDialog('search'),
    onOptions: withCustomer(() => setDialog('options')),
    onPayment: () => setDialog('payment'),
  });

  // Stays the same function until the order changes, so CartLines doesn't get a new handler with
  // every keystroke in the search.
  const openLine = useCallback(
    (line: CartListObj) => {
      const product = companyDB().get('product_table', line.product_code ?? '');
      // Lines with parts, and products with variants on offer, need the full editor. They skip the
      // quantity dialog even if the flag asks for it.
      const hasDetails = hasParts(line) || offeredVariants(product).length > 0;
      const isQuick = isOn(flags.app_force_quick_search) && !hasDetails;
      if (isQuick) setDialog({ lineId: line.cart_id });
      else editLine(order, line);
    },
    [order],
  );

  // Null and undefined differ here: null means that there is no such document and shows a message
  // with a way out, while undefined renders nothing.
  if (!content) {
    const toSaved = () => cart.screen.restart(savedOnes, 'Orders');
    return (
      content === null && (
        <EmptyState
          text={texts.no_record}
          why={cartText('document_gone')}
          action={{ text: cartText('to_saved'), onPress: toSaved }}
        />
      )
    );
  }

  const sort = async () => {
    // Without a result, for instance when nothing was chosen, the lines keep their order.
    const lineIds = await chooseLineOrder(content.lines, texts);
    if (lineIds) content.document.arrange(lineIds);
  };
  const colour = documentColours[type] ?? COLOR_CR;
  // Only the list is narrowed by the search. The footer gets the whole content, so its totals
  // still cover every line.
  const found = findLines(content.lines, search);
  return (
    <View style={styles.screen}>
      <CartTopBar
        customer={content.customer}
        colour={colour}
        onCustomer={() => openCustomers(order, content)}
        onSearch={withCustomer(() => openSearch(order))}
      />
      {search.trim() !== '' && (
        <SearchedFor text={search} found={found.length} onClear={() => setSearch('')} />
      )}
      <CartLines
        documentType={type}
        lines={content.lines}
        found={found}
        fields={fields}
        restrictions={content.restrictions}
        onLine={openLine}
        empty={
          content.lines.length > 0 ? (
            <EmptyState picture="search" text={texts.no_items} why={noMatch()} />
          ) : (
            <EmptyCart cart={content} isNew={!order} />
          )
        }
      />
      <SendingBar kind="document" id={sent} colour={colour} />
      <CartFooter
        cart={content}
        colour={colour}
        order={order}
        actions={actions}
        tools={{
          // Searches within this cart, whereas the search in the top bar leaves through openSearch
          // and may ask for the customer first.
          onSearch: () => setDialog('search'),
          onSort: sort,
          onSequence: () => setDialog('sequence'),
          onExtras: () => setDialog('extras'),
          onPrint: () => actions.print(content),
          onDelivery: () => setDialog('delivery'),
        }}
      />
      <CartDialogs
        open={dialog}
        onClose={() => setDialog(undefined)}
        cart={content}
        order={order}
        search={search}
        onSearch={setSearch}
      />
      <CartPayment
        open={dialog === 'payment'}
        cart={content}
        colour={colour}
        saveToPay={actions.saveToPay}
        onOpen={() => setDialog('payment')}
        onClose={() => setDialog(undefined)}
        onPaid={() => order || cart.screen.restart(savedOnes, 'Orders')}
      />
    </View>
  );
};

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: shade.paper } });
