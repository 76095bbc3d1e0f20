/*
 * Lets the user pick a range on a calendar and hands it to the caller only when the done button is
 * pressed. Until then the pick is held here, so closing the modal in another way leaves the
 * caller's range as it was.
 */
import { useState } from 'react';
import { VTFlatCalendar } from '@/widgets/calendar/VTFlatCalendar';
import { BarButton } from '@/widgets/ModalTopBar';
import { ScreenModal } from '@/widgets/ScreenModal';
import { requestText } from './requestTexts';

interface DateRange {
  readonly from: Date;
  readonly to: Date;
}

interface PurchaseReqDateRangeProps {
  range: DateRange;
  onRange: (range: DateRange) => void;
  onClose: () => void;
}

/** Selects the date range of the listed requests. Mounted only while open. */
export const PurchaseReqDateRange = ({ range, onRange, onClose }: PurchaseReqDateRangeProps) => {
  // Undefined after a reset or while one end is missing, which disables the done button.
  const [picked, setPicked] = useState<DateRange | undefined>(range);
  // State without a setter, so that the calendar keeps getting the same preset object while picks
  // redraw this component.
  const [preset] = useState({ startDate: range.from, endDate: range.to });
  const done = () => {
    if (picked) onRange(picked);
    onClose();
  };
  return (
    <ScreenModal
      open
      title={requestText('period')}
      onClose={onClose}
      actions={<BarButton text={requestText('done')} disabled={!picked} onPress={done} />}
    >
      <VTFlatCalendar
        enableDateRange
        presetDateRange={preset}
        onDateRange={({ startDate, endDate }) =>
          setPicked(startDate && endDate ? { from: startDate, to: endDate } : undefined)
        }
        onDateReset={() => setPicked(undefined)}
      />
    </ScreenModal>
  );
};
