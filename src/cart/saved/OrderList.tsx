/*
 * Shows the saved documents of the current type and lets the user open, select, send, convert,
 * copy or delete them. `picked` is the raw selection; `chosen`, derived from it on each render, is
 * what the header's actions work on. Two more states hold a document number while something is
 * laid over the list: `incomplete` for missing details and `copied` for the customer picker. A
 * document bound to a visit can be opened but not selected, unless the company's flag frees it.
 */
import { useCallback, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { COLOR_CR, documentColours } from '@/foundation/constants/colours';
import { tellMissing } from '@/foundation/messages';
import { rulesFor } from '@/foundation/state/documentRules';
import { flags, isOn } from '@/foundation/state/flags';
import { restart } from '@/navigation/go';
import { isInMenu } from '@/startup/isInMenu';
import { companyDB } from '@/storage/files/companyDB';
import { SearchableList } from '@/widgets/SearchableList';
import { shade, space } from '@/widgets/theme';
import { useLatest } from '@/widgets/useLatest';
import { useTexts } from '@/widgets/useTexts';
import { documentKind, documentTitle } from '../documentKinds';
import { askToCopy } from './askToCopy';
import { CopyCustomerPicker } from './CopyCustomerPicker';
import { convertDocuments } from './convertDocuments';
import { copyFor } from './copyFor';
import { DocumentDetails } from './DocumentDetails';
import { OrderItems } from './OrderItems';
import type { SavedDocument } from './savedDocuments';
import { savedText } from './savedTexts';
import { useSavedActions } from './useSavedActions';
import { useSavedDocuments } from './useSavedDocuments';
import { useSavedHeader } from './useSavedHeader';

const idOf = ({ order_id }: SavedDocument): string => order_id;
/** Users search for names without blanks. */
const customerOf = ({ cust_name }: SavedDocument): string => cust_name.replaceAll(' ', '');

/** Documents of a visit are sent with it, unless the company allows sending them separately. */
const isFree = ({ isOfVisit }: SavedDocument): boolean => !isOfVisit || isOn(flags.app_checkin_skipbind);

/** The saved documents of one type that haven't been transferred yet. */
export const OrderList = () => {
  const texts = useTexts();
  const { type, documents } = useSavedDocuments();
  const restrictions = rulesFor(type).restrictions('order_list');
  // Kept here only to block long presses during a search; the list is given the setter and not the
  // text.
  const [query, setQuery] = useState('');
  // May still contain numbers of documents that have since been sent or deleted, so use `chosen`
  // for decisions and actions.
  const [picked, setPicked] = useState<readonly string[]>([]);
  const [copied, setCopied] = useState<string>();
  // Set by the saved actions through `openExtras`. Once the details are stored, the document goes
  // on to `transferOrder`.
  const [incomplete, setIncomplete] = useState<string>();
  const free = useMemo(() => documents.filter(isFree).map(idOf), [documents]);
  const chooseAll = () => setPicked(free);
  const actions = useSavedActions({ restrictions, openExtras: setIncomplete, chooseAll });

  // Drops what is no longer listed or free: if A and B were picked and B has been deleted, only A
  // remains, and the header counts 1.
  const chosen = picked.filter((id) => free.includes(id));
  const isChoosing = chosen.length > 0;

  // Builds the new selection from `chosen` and not from `picked`, which also clears outdated
  // numbers out of the state.
  const toggle = useLatest((id: string) => {
    if (free.includes(id))
      setPicked(chosen.includes(id) ? chosen.filter((other) => other !== id) : [...chosen, id]);
  });
  // A long press starts a selection only without a search text; blanks alone don't count as one.
  const onLongPress = useLatest((id: string) => {
    if (query.trim() === '') toggle(id);
  });
  // The same tap has two meanings: it toggles while at least one document is chosen, and opens the
  // document otherwise.
  const onPress = useLatest((id: string) => (isChoosing ? toggle(id) : actions.open(id)));

  // Comparing the lengths is enough, as `chosen` holds nothing that isn't in `free`. With no free
  // documents this is true as well, 0 being equal to 0.
  const isAllChosen = chosen.length === free.length;
  const transfer = (): Promise<void> => {
    // Under this restriction a part of the free documents can't be sent: with 2 of 3 chosen, the
    // user gets a message and nothing is transferred.
    if (restrictions.includes('transfer') && !isAllChosen) {
      return tellMissing(texts.must_transfer_all, chooseAll);
    }
    // `chosen` is a constant of this render, so it still holds the numbers after the selection is
    // cleared.
    setPicked([]);
    return actions.transferAll(chosen);
  };

  useSavedHeader({
    title: documentTitle(type, 'saved', texts),
    chosen: chosen.length,
    isAllChosen,
    // Works as a switch: a second use, with everything chosen, clears the selection.
    onChooseAll: () => setPicked(isAllChosen ? [] : free),
    onChooseNone: () => setPicked([]),
    onTransfer: transfer,
    onConvert: async () => {
      const converted = documents.filter(({ order_id }) => chosen.includes(order_id));
      // Keeps the selection if the user backs out or the conversion fails, so that it can be tried
      // again.
      if (await convertDocuments(converted, type)) setPicked([]);
    },
    onCopy: async () => {
      const [only] = chosen;
      // Only notes the number, which opens the customer picker; the copy is made when a customer
      // is confirmed there.
      if (only && (await askToCopy(companyDB(), only))) setCopied(only);
    },
  });

  const colour = documentColours[type] ?? COLOR_CR;
  // Created anew only when something that a row shows or calls has changed, `picked` among them,
  // since it decides which cards are highlighted.
  const renderRow = useCallback(
    (document: SavedDocument) => (
      <OrderItems
        itemSource={document}
        colour={colour}
        multiSelect={isChoosing}
        isSelected={picked.includes(document.order_id)}
        reqMissing={actions.missing.includes(document.order_id)}
        isFree={isFree(document)}
        showGrandTotal={!restrictions.includes('grand_total')}
        onClick={onPress}
        longPressed={onLongPress}
        onDeleteClick={actions.deleteOrder}
        onTransferClick={actions.transferOrder}
      />
    ),
    [
      colour,
      isChoosing,
      picked,
      restrictions,
      onPress,
      onLongPress,
      actions.missing,
      actions.deleteOrder,
      actions.transferOrder,
    ],
  );

  const { stacks } = documentKind(type);
  return (
    <View style={styles.screen}>
      <SearchableList
        isLenient
        keepsRows={false}
        rows={documents}
        keyOf={idOf}
        textOf={customerOf}
        placeholder={`${texts.search_cust}...`}
        onSearch={setQuery}
        onOpen={({ order_id }) => onPress(order_id)}
        renderRow={renderRow}
        emptyPicture="nodata"
        emptyWhy={savedText('saved_here')}
        emptyAction={
          isInMenu(stacks.new)
            ? { text: savedText('new_document'), onPress: () => restart(stacks.new, 'Cart') }
            : undefined
        }
        initialNumToRender={6}
        contentContainerStyle={styles.rows}
      />
      {incomplete && (
        <DocumentDetails
          documentId={incomplete}
          onClose={() => setIncomplete(undefined)}
          onStored={actions.transferOrder}
        />
      )}
      <CopyCustomerPicker
        show={copied !== undefined}
        onDismiss={() => setCopied(undefined)}
        onConfirm={(choice) => {
          // Closes the picker and ends the selection before copying. `copied` below is still this
          // render's value, so resetting the state doesn't lose the number.
          setCopied(undefined);
          setPicked([]);
          if (copied) copyFor(companyDB(), copied, choice);
        }}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: shade.ground },
  rows: { paddingBottom: space.s },
});
