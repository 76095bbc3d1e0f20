/*
 * Shows the selection list for one detail of the line and turns its result into a step for the
 * entry. Project, warehouse, batch and serial number share one path: the selection is stored, then
 * the main page returns. The variants page stays open while quantities change, and the invoices
 * page has steps of its own for both selecting and leaving.
 */
import type { OutstandingInvoice } from '@/server/rest/replies';
import { WarehouseInfoList } from '@/widgets/stock/WarehouseInfoList';
import { AttributeInfo } from '../pickers/AttributeInfo';
import { BatchInfoList } from '../pickers/BatchInfoList';
import { ProjectInfoList } from '../pickers/ProjectInfoList';
import { ReturnItemList } from '../pickers/ReturnItemList';
import { SerialNoInfoList } from '../pickers/SerialNoInfoList';
import type { PageName } from './entryPages';
import { changed } from './entryState';
import type { LineEntry, PickedRow, ProductAttribute } from './lineEntry';
import { pickedInvoice, withoutInvoice } from './markSteps';
import type { LineInHand } from './useLineEntry';
import { changedVariant, chosenQuantity } from './variants';

interface PickerPageProps {
  /**
   * The main page is excluded by type, so the switch needs no case for it.
   */
  page: Exclude<PageName, 'main'>;
  line: LineInHand;
  invoices: readonly OutstandingInvoice[];
  /** Returns to the main page. */
  onDone: () => void;
}

/** The selection page for one detail of a line. */
export const PickerPage = ({ page, line, invoices, onDone }: PickerPageProps) => {
  const { context, entry, change } = line;
  const productCode = context.product.product_code;
  // Stores just the given fields and then closes the page. It suits details that need nothing else
  // in the entry to be adapted by a special step.
  const pick = (picked: Partial<LineEntry>) => {
    change(changed(picked));
    onDone();
  };
  switch (page) {
    case 'project':
      return (
        <ProjectInfoList
          preset={entry.project_no}
          existingCust={context.custCode}
          onEvent={(project_no: PickedRow) => pick({ project_no })}
          onDismiss={onDone}
        />
      );
    // The list may report something other than a text. That is stored as an empty code, for which
    // the button on the main page shows its invitation again.
    case 'warehouse':
      return (
        <WarehouseInfoList
          preset={entry.warehouse_code}
          onEvent={(code) => pick({ warehouse_code: typeof code === 'string' ? code : '' })}
          onDismiss={onDone}
        />
      );
    case 'batch':
      return (
        <BatchInfoList
          preset={entry.batch_no}
          productCode={productCode}
          onEvent={(batch_no: PickedRow) => pick({ batch_no })}
          onDismiss={onDone}
        />
      );
    case 'serial':
      return (
        <SerialNoInfoList
          preset={entry.serial_no}
          productCode={productCode}
          onEvent={(serial_no: PickedRow) => pick({ serial_no })}
          onDismiss={onDone}
        />
      );
    // Each change goes into the entry at once, so several variants can be filled in one visit and
    // dismissing has nothing left to store. Clearing a variant is the same as giving it the
    // quantity 0.
    case 'attributes':
      return (
        <AttributeInfo
          attributeList={context.variants}
          onAttribute={(variant: ProductAttribute) => chosenQuantity(entry.attributes, variant)}
          onChangeAttribute={(variant: ProductAttribute, quantity: number) =>
            change(changedVariant(variant, quantity))
          }
          onClearAttribute={(variant: ProductAttribute) => change(changedVariant(variant, 0))}
          onDismiss={onDone}
        />
      );
    // Dismissing has an effect here: `withoutInvoice` is applied before the page closes, whereas
    // the other pages leave the entry as it is.
    case 'invoices':
      return (
        <ReturnItemList
          preset={entry.return_item}
          invoiceList={invoices}
          onEvent={(invoice: Partial<OutstandingInvoice>) => {
            // Uses `pickedInvoice` to build the step from the invoice, instead of `pick`, which
            // would merely store fields.
            change(pickedInvoice(invoice));
            onDone();
          }}
          onDismiss={() => {
            change(withoutInvoice);
            onDone();
          }}
        />
      );
  }
};
