import { VTFlatCalendar } from '@/widgets/calendar/VTFlatCalendar';
import { ScreenModal } from '@/widgets/ScreenModal';
import { useTexts } from '@/widgets/useTexts';

interface PickerProps {
  open: boolean;
  onDismiss: () => void;
  onChoose: (day: Date) => void;
}

/** A month of days, of which one is chosen. */
export const Picker = ({ open, onDismiss, onChoose }: PickerProps) => (
  <ScreenModal open={open} closeText={useTexts().close.toUpperCase()} onClose={onDismiss}>
    <VTFlatCalendar enableDateSelection onDate={onChoose} />
  </ScreenModal>
);
