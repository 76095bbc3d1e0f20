import { NotBuilt } from '@/shell/navigation/NotBuilt';
import { ScreenModal } from '@/widgets/ScreenModal';

interface CustomerInfoModalProps {
  open: boolean;
  onDismiss: () => void;
  custCode: string;
}

const CustomerInfoModal = ({ open, onDismiss, custCode }: CustomerInfoModalProps) => (
  <ScreenModal open={open} onClose={onDismiss} title={custCode}>
    <NotBuilt />
  </ScreenModal>
);

export default CustomerInfoModal;
