/*
 * Looks up a saved document by its number and shows its extras for editing, or draws nothing if
 * there is no such document, then reports the result to the caller.
 */
import { savedDocument } from '@/documents/savedDocument';
import { tell } from '@/foundation/messages';
import { companyDB } from '@/storage/files/companyDB';
import { useTexts } from '@/widgets/useTexts';
import { StoredExtras } from '../extras/StoredExtras';

interface DocumentDetailsProps {
  documentId: string;
  onClose: () => void;
  onStored: (documentId: string) => void;
}

/** The details of a saved document, opened when required ones are missing. */
export const DocumentDetails = ({ documentId, onClose, onStored }: DocumentDetailsProps) => {
  const texts = useTexts();
  const document = savedDocument(companyDB(), documentId);
  if (!document) return null;
  return (
    <StoredExtras
      isEditOrder
      document={document}
      onClose={(isStored) => {
        // Closes in both cases. `onStored` follows only a successful save, so whatever the caller
        // continues with there never runs on details that failed to save.
        onClose();
        if (isStored) onStored(documentId);
        else tell(texts.order_save_fail, 'danger');
      }}
    />
  );
};
