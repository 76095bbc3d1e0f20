/*
 * Screen on which a new purchase request is entered or a draft is edited. The editor from
 * usePurchaseRequest holds the request, and the fields, the item rows and the product search all
 * get this one editor, so they work on the same data. The screen itself keeps only which of its
 * two overlays is open. Clearing, drafting and transferring are left to the editor.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ScreenFooter } from '@/navigation/ScreenFooter';
import { useHeader } from '@/navigation/useHeader';
import { useScreen } from '@/navigation/useScreen';
import { Button } from '@/widgets/Button';
import { DataList } from '@/widgets/DataList';
import { Icon } from '@/widgets/Icon';
import { InputBox } from '@/widgets/input/InputBox';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { shade, space, TOUCH, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { ProductsToRequest } from './ProductsToRequest';
import { PurchaseReqItem } from './PurchaseReqItem';
import { RequestFields } from './RequestFields';
import { requestText } from './requestTexts';
import { usePurchaseRequest } from './usePurchaseRequest';

/**
 * Adds this screen to the navigation's own ScreenParams by declaration merging, which gives
 * getParam below its type. The module path and the interface name must stay the same as there, or
 * nothing is merged.
 */
declare module '@/navigation/params' {
  interface ScreenParams {
    PurchaseRequest: {
      /** The draft to edit. Without it, a new request is entered. */
      editDocument?: { readonly doc_id: string };
    };
  }
}

/** Requests goods for a warehouse from the office. */
export const PurchaseRequest = () => {
  const texts = useTexts();
  const { getParam } = useScreen<'PurchaseRequest'>();
  // An empty doc_id counts as none, so it starts a new request instead of a search for a draft
  // without an id.
  const editor = usePurchaseRequest(getParam('editDocument')?.doc_id || undefined);
  const { request, shown, isEditing, isSending } = editor;
  // At most one overlay is open. The product search stays mounted and gets open as a prop, so its
  // results outlast closing. The remark box is mounted only while open, so each time it starts
  // with the current remark.
  const [opened, setOpened] = useState<'search' | 'remark'>();
  const close = () => setOpened(undefined);
  useHeader({ title: texts.pur_request });

  // Turns off the remark, clear, draft and transfer buttons while the request is incomplete or
  // being sent. The second condition keeps another press from starting a transfer during the
  // first. Products and fields aren't covered by it.
  const isOff = !editor.isComplete || isSending;
  // Without a request or a remark this is an empty string, which the input box can take as its
  // value; the footer then shows the label instead.
  const remark = request?.doc_remark ?? '';
  // The fields and the add button are the header of the list, so they scroll with the products.
  // Rows are keyed by the random_id of their line, which lets a row keep its entered quantity when
  // other lines are added or deleted. Clearing is offered only for a new request, not for a draft
  // that is being edited.
  return (
    <View style={styles.screen}>
      <DataList
        rows={shown}
        keyOf={({ line }) => line.random_id}
        ListHeaderComponent={
          <>
            <RequestFields editor={editor} />
            <Button
              kind="secondary"
              icon="add"
              text={requestText('add')}
              onPress={() => setOpened('search')}
              style={styles.add}
            />
          </>
        }
        renderRow={({ line, product }) => (
          <PurchaseReqItem
            product={product}
            quantity={line.quantity ?? 0}
            location={editor.location}
            onQuantity={editor.setQuantity}
            onDelete={editor.deleteItem}
          />
        )}
        emptyPicture="empty"
        emptyText={requestText('empty')}
        contentContainerStyle={styles.rows}
      />
      <ScreenFooter style={styles.foot}>
        <Touch
          disabled={isOff}
          onPress={() => setOpened('remark')}
          style={[styles.remark, isOff && styles.idle]}
        >
          <Icon name="notes" size={20} color={shade.quiet} />
          <PlainText numberOfLines={1} style={styles.remarkText}>
            {remark || texts.delivery_note}
          </PlainText>
        </Touch>
        <View style={styles.buttons}>
          {!isEditing && <Button kind="danger" text={texts.clear} disabled={isOff} onPress={editor.clear} />}
          <Button kind="secondary" text={texts.draft} disabled={isOff} onPress={editor.draft} />
          <Button
            text={texts.transfer.toUpperCase()}
            busy={isSending}
            disabled={isOff}
            onPress={editor.transfer}
            style={styles.main}
          />
        </View>
      </ScreenFooter>
      <ProductsToRequest open={opened === 'search'} editor={editor} onClose={close} />
      {opened === 'remark' && (
        <InputBox
          show
          title={texts.delivery_note}
          value={remark}
          onClose={close}
          save={({ value }) => {
            // Only saving reaches the editor; closing the box in another way leaves the remark
            // unchanged.
            editor.setRemark(value);
            close();
          }}
        />
      )}
    </View>
  );
};

/**
 * The transfer button gets flex: 1 and so takes the width that the buttons beside it leave.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: shade.paper },
  add: { margin: space.m, marginBottom: space.s },
  rows: { paddingBottom: space.s },
  foot: { backgroundColor: shade.paper, borderTopWidth: 1, borderTopColor: shade.line },
  idle: { opacity: 0.5 },
  remark: {
    minHeight: TOUCH,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingHorizontal: space.m,
  },
  remarkText: { ...type.body, flex: 1, color: shade.ink, textDecorationLine: 'underline' },
  buttons: { flexDirection: 'row', gap: space.s, padding: space.s, paddingTop: 0 },
  main: { flex: 1 },
});
