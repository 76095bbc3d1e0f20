import { NotBuilt } from '@/shell/navigation/NotBuilt';
import { ScreenModal } from '@/widgets/ScreenModal';

interface PrefilledRemarksProps {
  open: boolean;
  preset: string;
  onChange: (remark: string) => void;
  onDismiss: () => void;
}

export const PrefilledRemarks = ({ open, onDismiss }: PrefilledRemarksProps) => (
  <ScreenModal open={open} onClose={onDismiss}>
    <NotBuilt />
  </ScreenModal>
);
