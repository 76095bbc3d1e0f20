/*
 * Offers the warehouses as radio buttons, or as a row showing the current choice that opens a
 * separate page when there are too many. The choice is reported as a whole warehouse record, not
 * as a code.
 */
import { memo } from 'react';
import type { Warehouse } from '@/storage/readers/ownWarehouses';
import { PickerRow } from '@/widgets/picker/PickerRow';
import { useTexts } from '@/widgets/useTexts';
import type { DocumentExtras } from './documentExtras';
import { RadioList } from './RadioList';
import { Section } from './Section';

interface WarehouseSectionProps {
  warehouses: readonly Warehouse[];
  /**
   * A full record or nothing. Only its code is compared with the list; the row also shows its
   * name.
   */
  chosen: DocumentExtras['warehouseData'];
  isAsked: boolean;
  onChange: (change: Partial<DocumentExtras>) => void;
  /** Opens the page with all warehouses. */
  onOpen: () => void;
}

/** Longer lists open on a page of their own. */
const MOST = 8;

export const WarehouseSection = memo((props: WarehouseSectionProps) => {
  const { warehouses, chosen, isAsked, onChange, onOpen } = props;
  const texts = useTexts();
  // Eight warehouses are still listed in place; nine give the row. In the list, the line below the
  // name is the remark, or the code if the remark is empty. The hint appears only when a warehouse
  // is asked for, since `false` becomes `undefined`.
  return (
    <Section title={texts.warehouse} isRequired={isAsked || undefined}>
      {warehouses.length > MOST ? (
        <PickerRow
          text={chosen?.wh_name || texts.choose_warehouse}
          subtitle={chosen?.wh_code ?? undefined}
          onPress={onOpen}
        />
      ) : (
        <RadioList
          choices={warehouses.map(({ wh_code, wh_name, wh_remark }) => ({
            key: wh_code ?? '',
            title: wh_name ?? '',
            subtitle: wh_remark || (wh_code ?? ''),
          }))}
          chosen={chosen?.wh_code ?? ''}
          onChoose={(code) => onChange({ warehouseData: warehouses.find(({ wh_code }) => wh_code === code) })}
        />
      )}
    </Section>
  );
});
