/*
 * Lets the user pick one of a product's serial numbers, which are read from the local store rather
 * than passed in. The same rows fill the list and complete the display of the current selection,
 * while `searchText` supplies the text for searching them.
 */
import { COLOR_CON } from '@/foundation/constants/colours';
import { isSameCode } from '@/foundation/helper/isSameCode';
import { isObjEmpty } from '@/foundation/helper/values';
import { serialNumbersOf } from '@/storage/readers/lineDetails';
import type { Row } from '@/storage/schema/tables';
import { useStored } from '@/storage/useStored';
import { type Nothing, PickerList } from '@/widgets/picker/PickerList';
import { useTexts } from '@/widgets/useTexts';
import { GoodsRow } from './GoodsRow';
import { pickerText } from './pickerTexts';

type SerialNo = Row<'product_serial_no'>;

interface SerialNoInfoListProps {
  /** The selected serial number. */
  preset?: Partial<SerialNo>;
  productCode: string;
  /** Called with the selected serial number, or an empty object when the user clears the selection. */
  onEvent: (serial: SerialNo | Nothing) => void;
  onDismiss: () => void;
}

/** Selects an item by its serial number. */
export const SerialNoInfoList = ({ preset = {}, productCode, onEvent, onDismiss }: SerialNoInfoListProps) => {
  const texts = useTexts();
  // Undefined until there is a result, hence the `?.` below. The product code is listed as a
  // dependency because the query uses it.
  const serials = useStored((db) => serialNumbersOf(db, productCode), [productCode]);
  // `preset` may hold little more than the serial number, so the full row is preferred for place,
  // quantity and batch. Without a match, `preset` itself is shown. Whether anything is shown
  // depends on `preset`, not on this value.
  const chosen = serials?.find(({ serial_no }) => isSameCode(serial_no, preset.serial_no)) ?? preset;
  return (
    <PickerList
      rows={serials}
      keyOf={({ unique_key }) => unique_key}
      textOf={searchText}
      emptyWhy={pickerText('none_for_product')}
      chosen={
        isObjEmpty(preset) ? undefined : (
          <GoodsRow
            code={chosen.serial_no ?? ''}
            place={chosen.wh_code ?? ''}
            figure={chosen.quantity}
            description={chosen.batch_no}
            isChosen
          />
        )
      }
      chosenColour={COLOR_CON}
      onEvent={onEvent}
      onDismiss={onDismiss}
      renderRow={({ serial_no, wh_code, quantity, batch_no }) => (
        <GoodsRow
          code={serial_no}
          place={`${wh_code ?? ''} ${texts.qty_short}:`}
          figure={quantity}
          description={batch_no}
        />
      )}
    />
  );
};

/**
 * The line break keeps the two values apart: for serial "A1" and batch "2B", the text doesn't
 * contain "12".
 */
const searchText = ({ serial_no, batch_no }: SerialNo): string => `${serial_no}\n${batch_no}`;
