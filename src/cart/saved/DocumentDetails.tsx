import { insertDocumentRequired } from '@/documents/documentCalls';
import { savedDocument } from '@/documents/savedDocument';
import { YES } from '@/foundation/constants/values';
import { MessageBox } from '@/foundation/state/MessageBox';
import { heldDB } from '@/storage/files/heldStore';
import { useTexts } from '@/widgets/useTexts';
import { CartExtra } from '../extras/CartExtra';
import type { DocumentExtras } from '../extras/documentExtras';

/** The details of a saved document that lacks some of what the company asks for. */
export const DocumentDetails = ({
  documentId,
  onClose,
  onStored,
}: {
  /** Nothing: closed. */
  documentId: string | undefined;
  onClose: () => void;
  onStored: (documentId: string) => void;
}) => {
  const texts = useTexts();
  const header = documentId === undefined ? undefined : savedDocument(heldDB(), documentId)?.header();
  if (!documentId || !header) return null;

  const store = (extras: DocumentExtras) =>
    insertDocumentRequired({
      order_id: documentId,
      order_date: extras.order_date,
      order_delivery_date: extras.delivery_date,
      order_delivery_note: extras.delivery_note,
      order_remark: extras.selectedShipmentDate,
      udf_fields: extras.udfSelections,
      warehouse: extras.warehouseData,
    });
  const close = async (extras: DocumentExtras) => {
    onClose();
    if ((await store(extras)) === YES) onStored(documentId);
    else MessageBox.show(texts.order_save_fail, 'danger');
  };

  return (
    <CartExtra
      willModalOpen
      isEditOrder
      lang={texts}
      onEdit={store}
      onBackClick={close}
      onDelieryDate={header.order_delivery_date}
      onOrderDate={header.order_date}
      onDelieryNote={header.order_delivery_note}
      udfValues={header.udf_fields}
      shipmentDate={header.order_remark}
      warehouseData={header.warehouse}
    />
  );
};
