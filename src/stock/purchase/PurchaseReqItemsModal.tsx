/*
 * Lists the items of one request in a modal where nothing can be changed, with the number of items
 * in the title and the quantity at the end of each row.
 */
import { StyleSheet } from 'react-native';
import type { PurchaseRequest } from '@/server/rest/replies';
import { DataList } from '@/widgets/DataList';
import { ListRow } from '@/widgets/ListRow';
import { PlainText } from '@/widgets/PlainText';
import { ScreenModal } from '@/widgets/ScreenModal';
import { shade, type } from '@/widgets/theme';
import { requestText } from './requestTexts';

interface PurchaseReqItemsModalProps {
  /**
   * The same product may occur twice in its items: the place is part of the row key, so '0 A1' and
   * '1 A1' stay apart. The location in the subtitles is that of the request and so is the same on
   * every row.
   */
  request: PurchaseRequest;
  onClose: () => void;
}

/** The requested products. Mounted only while open. */
export const PurchaseReqItemsModal = ({ request, onClose }: PurchaseReqItemsModalProps) => (
  <ScreenModal open title={requestText('items', { count: request.items.length })} onClose={onClose}>
    <DataList
      rows={request.items}
      keyOf={({ product_code }, place) => `${place} ${product_code}`}
      renderRow={({ product_code, product_name, quantity }) => (
        <ListRow
          title={product_name}
          subtitle={`${product_code} · ${request.location}`}
          end={<PlainText style={styles.quantity}>{quantity}</PlainText>}
        />
      )}
    />
  </ScreenModal>
);

const styles = StyleSheet.create({ quantity: { ...type.title, color: shade.accent } });
