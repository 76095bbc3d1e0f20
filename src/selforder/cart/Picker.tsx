/*
 * Shows a calendar in a modal and hands the chosen day to the parent, which also controls `open`
 * and so has to close it after a choice.
 */
import { VTFlatCalendar } from '@/widgets/calendar/VTFlatCalendar';
import { ScreenModal } from '@/widgets/ScreenModal';
import { cartText } from './cartTexts';

interface PickerProps {
  open: boolean;
  onDismiss: () => void;
  onChoose: (day: Date) => void;
}

/** A calendar to choose a day. */
export const Picker = ({ open, onDismiss, onChoose }: PickerProps) => (
  <ScreenModal open={open} title={cartText('date')} onClose={onDismiss}>
    <VTFlatCalendar enableDateSelection onDate={onChoose} />
  </ScreenModal>
);
