/*
 * Lays out the sections of a document's details in a fixed order and leaves out those that don't
 * apply. What appears depends on `offered`, on app flags and on which optional callbacks are
 * given. The page holds no state: every value shown comes from the props, and each entry goes out
 * through a callback, so the parent has to merge the change and render again. Warehouses and
 * custom groups with long lists ask the parent to open a separate page.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import type { OfferedFields } from '@/documents/fields/offeredFields';
import type { UdfFields, UdfGroup } from '@/documents/fields/udf';
import type { OverallDiscount } from '@/documents/workingDocument';
import {
  INVOICE,
  MANDATORY_DNOTE,
  MANDATORY_SHIPMENT,
  MANDATORY_WAREHOUSE,
} from '@/foundation/constants/values';
import { flags, isOn } from '@/foundation/state/flags';
import { AppRenameComponent } from '@/widgets/AppRenameComponent';
import { Button } from '@/widgets/Button';
import { CheckButton } from '@/widgets/CheckButton';
import { shade, space, TOUCH } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { DaySection } from './DaySection';
import { DiscountForAll } from './DiscountForAll';
import type { DocumentExtras } from './documentExtras';
import { extrasText } from './extrasTexts';
import { GroupSection } from './GroupSection';
import { NoteField } from './NoteField';
import { RadioList } from './RadioList';
import { Section } from './Section';
import { WarehouseSection } from './WarehouseSection';

interface ExtrasPageProps {
  documentType: string;
  /**
   * Decides which sections exist: its booleans switch single sections on, and an empty list hides
   * its section. `asked` holds the codes of the details that are mandatory.
   */
  offered: OfferedFields;
  /**
   * The current values. A change becomes visible only once the parent passes new ones.
   */
  extras: DocumentExtras;
  isEditOrder: boolean;
  /**
   * Receives only the fields that a section changed, such as `{ order_date }`, so the receiver
   * must merge them into the extras and not replace the whole object.
   */
  onChange: (change: Partial<DocumentExtras>) => void;
  /**
   * Custom fields don't go through `onChange`: this passes on a single entry, and the parent works
   * it into the list in `extras.udfSelections`.
   */
  onEntered: (entered: UdfFields) => void;
  /** Without it, the discount section is hidden. */
  onDiscount?: (discount: OverallDiscount) => void;
  /**
   * Without it, the attachment section is hidden even if `offered.attachment` is set. With it, the
   * button is still disabled while the camera flag is off.
   */
  onAttachments?: () => void;
  onWarehouses: () => void;
  /**
   * Called with the group whose options are too many to be listed in its section.
   */
  onGroup: (group: UdfGroup) => void;
}

/** The details of a document, section by section. */
export const ExtrasPage = ({
  documentType,
  offered,
  extras,
  isEditOrder,
  onChange,
  onEntered,
  onDiscount,
  onAttachments,
  onWarehouses,
  onGroup,
}: ExtrasPageProps) => {
  const texts = useTexts();
  // All three conditions must hold: the flag is on, the document is an invoice, and it isn't an
  // edited order. Otherwise the tick box is left out, and `extras.createDo` keeps the value it
  // came with.
  const canMakeDo = isOn(flags.app_do_from_inv) && documentType === INVOICE && !isEditOrder;
  // The `|| undefined` on `isRequired` matters: `Section` shows a hint for `false` as well, so a
  // plain `false` would add one to each optional section. Groups are keyed by their code, which
  // therefore has to be unique within `offered.groups`.
  return (
    <ScrollView
      keyboardShouldPersistTaps="handled"
      style={styles.page}
      contentContainerStyle={styles.sections}
    >
      {canMakeDo && (
        <View style={styles.single}>
          <CheckButton
            text={extrasText('create_do')}
            active={extras.createDo}
            click={() => onChange({ createDo: !extras.createDo })}
            style={styles.tick}
          />
        </View>
      )}
      {isOn(flags.app_overall_discount) && onDiscount && <DiscountForAll onDiscount={onDiscount} />}
      {offered.deliveryNote && (
        <Section
          title={AppRenameComponent.get_label('doc_delivery_note', texts.note)}
          isRequired={offered.asked.includes(MANDATORY_DNOTE) || undefined}
        >
          <NoteField note={extras.delivery_note} onNote={(delivery_note) => onChange({ delivery_note })} />
        </Section>
      )}
      {offered.orderDate && (
        <DaySection
          title={texts.order_date}
          field="order_date"
          date={extras.order_date}
          onChange={onChange}
        />
      )}
      {offered.deliveryDate && (
        <DaySection
          title={texts.delivery_date}
          field="delivery_date"
          date={extras.delivery_date}
          onChange={onChange}
        />
      )}
      {offered.attachment && onAttachments && (
        <Section title={texts.upload_image}>
          <Button
            kind="secondary"
            icon="attach-file"
            text={texts.attachment}
            disabled={!isOn(flags.app_camera)}
            onPress={onAttachments}
          />
        </Section>
      )}
      {offered.warehouses.length > 0 && (
        <WarehouseSection
          warehouses={offered.warehouses}
          chosen={extras.warehouseData}
          isAsked={offered.asked.includes(MANDATORY_WAREHOUSE)}
          onChange={onChange}
          onOpen={onWarehouses}
        />
      )}
      {offered.shipmentDates.length > 0 && (
        <Section
          title={texts.shipment_dates}
          isRequired={offered.asked.includes(MANDATORY_SHIPMENT) || undefined}
        >
          <RadioList
            choices={offered.shipmentDates.map((date) => ({ key: date, title: date }))}
            chosen={extras.selectedShipmentDate}
            onChoose={(selectedShipmentDate) => onChange({ selectedShipmentDate })}
          />
        </Section>
      )}
      {offered.groups.map((group) => (
        <GroupSection
          key={group.code}
          group={group}
          fields={extras.udfSelections}
          onEntered={onEntered}
          onOpen={onGroup}
        />
      ))}
    </ScrollView>
  );
};

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: shade.ground },
  sections: { gap: space.s, paddingBottom: space.xl },
  single: { backgroundColor: shade.paper, paddingHorizontal: space.m },
  tick: { minHeight: TOUCH },
});
