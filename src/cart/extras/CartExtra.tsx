/*
 * Lets the user enter the details of a document that are not lines, on a main page with a second
 * page for the warehouse or for one group of fields. All entries gather in one `extras` state,
 * which the pages change through `change` and `enter`. The caller gets it through `onEdit` after a
 * pause and through `onBackClick` on leaving. `CartExtra` mounts all this only while
 * `willModalOpen` is true, so the given values are read once per opening.
 */
import { useCallback, useEffect, useState } from 'react';
import { offeredFields } from '@/documents/fields/offeredFields';
import { type UdfFields, type UdfGroup, withEntered } from '@/documents/fields/udf';
import type { OverallDiscount } from '@/documents/workingDocument';
import { UDF_SELECT } from '@/foundation/constants/values';
import type { Texts } from '@/foundation/texts/UiTexts';
import { show } from '@/navigation/go';
import { companyDB } from '@/storage/files/companyDB';
import { EmptyState } from '@/widgets/EmptyState';
import { Pages } from '@/widgets/Pages';
import { ScreenModal } from '@/widgets/ScreenModal';
import { WarehouseInfoList } from '@/widgets/stock/WarehouseInfoList';
import { useLatest } from '@/widgets/useLatest';
import { type DocumentExtras, firstExtras, type InitialExtras } from './documentExtras';
import { ExtrasPage } from './ExtrasPage';
import { UdfOptionList } from './UdfOptionList';

export interface CartExtraProps extends InitialExtras {
  documentType: string;
  hasBundles?: boolean;
  willModalOpen: boolean;
  lang: Texts;
  /**
   * Gets the final values, both when the main page is closed and when the user leaves for the
   * settings.
   */
  onBackClick: (extras: DocumentExtras) => void;
  /** Called whenever the user pauses, so that entries are stored even if the page is never closed. */
  onEdit?: (extras: DocumentExtras) => void;
  isEditOrder?: boolean;
  onAttachmentClick?: () => void;
  onDiscountAmount?: (discount: OverallDiscount) => void;
}

/**
 * Milliseconds without a change before the entries are handed to `onEdit`.
 */
const PAUSE = 400;

const OpenExtras = ({
  documentType,
  hasBundles,
  lang,
  onBackClick,
  onEdit,
  isEditOrder = false,
  onAttachmentClick,
  onDiscountAmount,
  ...given
}: CartExtraProps) => {
  const [offered] = useState(() => offeredFields(companyDB(), documentType, hasBundles));
  // Kept as the very object that `extras` starts from, so that the effect below can tell by
  // identity whether anything was changed.
  const [first] = useState(() => firstExtras(companyDB(), given));
  const [extras, setExtras] = useState(first);
  const [page, setPage] = useState<'main' | 'warehouse' | UdfGroup>('main');

  const change = useCallback(
    (changed: Partial<DocumentExtras>) => setExtras((before) => ({ ...before, ...changed })),
    [],
  );
  // Merges into the latest selections rather than those of the last render, so entries made in
  // quick succession don't overwrite each other.
  const enter = useCallback(
    (entered: UdfFields) =>
      setExtras((before) => ({ ...before, udfSelections: withEntered(before.udfSelections, entered) })),
    [],
  );

  const keep = useLatest((edited: DocumentExtras) => onEdit?.(edited));
  useEffect(() => {
    // Nothing has been entered yet, so merely opening the page stores nothing.
    if (extras === first) return;
    const timer = setTimeout(keep, PAUSE, extras);
    // Each change cancels the timer of the one before: with changes at 0 and 300 ms, `onEdit` runs
    // once, at 700 ms. Unmounting cancels it too, so whatever leaves the page must hand over
    // `extras` itself.
    return () => clearTimeout(timer);
  }, [extras, first, keep]);

  const chosenCode = extras.warehouseData?.wh_code ?? '';
  const discount = useLatest((given: OverallDiscount) => onDiscountAmount?.(given));
  const openWarehouses = useCallback(() => setPage('warehouse'), []);
  const toMain = () => setPage('main');
  const openAttachments = () => {
    // Stores at once, since the caller may close the page on the next call and the pending timer
    // would be lost.
    onEdit?.(extras);
    onAttachmentClick?.();
  };
  const openSettings = () => {
    onBackClick(extras);
    show('Settings');
  };
  const isMain = page === 'main';
  // False on the main page, where the general title is shown instead.
  const subtitle = page === 'warehouse' ? lang.warehouse : typeof page === 'object' && page.name;
  return (
    <ScreenModal
      open
      ignoresBack
      title={subtitle || lang.add_on}
      icon={isMain ? 'close' : 'arrow-back'}
      onClose={isMain ? () => onBackClick(extras) : toMain}
    >
      {offered.isNone ? (
        <EmptyState text={lang.no_addon} action={{ text: lang.setting, onPress: openSettings }} />
      ) : (
        <Pages page={isMain ? 0 : 1}>
          <ExtrasPage
            documentType={documentType}
            offered={offered}
            extras={extras}
            isEditOrder={isEditOrder}
            onChange={change}
            onEntered={enter}
            onDiscount={onDiscountAmount && discount}
            onAttachments={onAttachmentClick && openAttachments}
            onWarehouses={openWarehouses}
            onGroup={setPage}
          />
          {page === 'warehouse' ? (
            <WarehouseInfoList
              fromCartExtra
              preset={offered.warehouses.some(({ wh_code }) => wh_code === chosenCode) ? chosenCode : ''}
              onEvent={(code) => {
                // A code that is not among the offered warehouses changes nothing, and the list
                // stays open.
                const warehouseData = offered.warehouses.find(({ wh_code }) => wh_code === code);
                if (!warehouseData) return;
                change({ warehouseData });
                toMain();
              }}
              onDismiss={toMain}
            />
          ) : (
            typeof page === 'object' && (
              <UdfOptionList
                option={page}
                preset={extras.udfSelections}
                onEvent={(entered) => {
                  enter(entered);
                  // A choice from a UDF_SELECT group is complete with one entry; other groups stay
                  // open until the user goes back.
                  if (page.type === UDF_SELECT) toMain();
                }}
                onDismiss={toMain}
              />
            )
          )}
        </Pages>
      )}
    </ScreenModal>
  );
};

/** The details of a document besides its lines. Each time it opens, it starts with the given values. */
export const CartExtra = (props: CartExtraProps) => props.willModalOpen && <OpenExtras {...props} />;
