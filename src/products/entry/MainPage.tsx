/*
 * Lays out the main page of the line entry and connects its parts. They work on one shared `line`:
 * they read the entry from it and send steps back through `change`, so a price tapped in the list
 * reaches the price field by way of the entry. The only state held here is whether the price
 * history is open. The fields scroll, while the banner above them and the save bar below stay in
 * place.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { flags, isOn } from '@/foundation/state/flags';
import { AboveKeyboard } from '@/widgets/AboveKeyboard';
import { PlainText } from '@/widgets/PlainText';
import { shade, space, type } from '@/widgets/theme';
import { LastSellingPriceModal } from '../info/LastSellingPriceModal';
import { getProductUDFstring } from '../info/productDetails';
import { LengthInput } from '../length/LengthInput';
import { DiscountRow } from './DiscountRow';
import type { PageName } from './entryPages';
import { changed, typedLength } from './entryState';
import { FigureRow } from './FigureRow';
import { LastSaleBanner } from './LastSaleBanner';
import { FreeGoods, Marks } from './Marks';
import { PickerButtons } from './PickerButtons';
import { PriceList } from './PriceList';
import { isPriceLocked } from './pricedEntry';
import { RemarkField } from './RemarkField';
import { SaveBar } from './SaveBar';
import { UdfGroups } from './UdfGroups';
import { lineGroups } from './udfEntry';
import { useFields } from './useFields';
import { useLastSales } from './useLastSales';
import type { LineInHand } from './useLineEntry';
import type { useReturnInvoice } from './useReturnInvoice';
import type { Saving } from './useSaving';

interface MainPageProps {
  line: LineInHand;
  /**
   * Used twice: the fields receive its `save` function, and the save bar receives the whole
   * object.
   */
  saving: Saving;
  returning: ReturnType<typeof useReturnInvoice>;
  onOpen: (page: PageName) => void;
}

/** All fields of a line, the most important first. */
export const MainPage = ({ line, saving, returning, onOpen }: MainPageProps) => {
  // `change` also takes what the length input reports: a confirmed length, an empty one after
  // clearing, and a mark on the entry if the length is wrong.
  const { context, entry, change } = line;
  const [showsHistory, setShowsHistory] = useState(false);
  const openVariants = () => onOpen('attributes');
  const hasVariants = context.variants.length > 0;
  // The opener is passed only if there are variants. That is the same condition under which the
  // figure row shows a button instead of a quantity field, so the two must stay in step.
  const fields = useFields(
    isPriceLocked(entry, context),
    saving.save,
    hasVariants ? openVariants : undefined,
  );
  const lastSales = useLastSales(line);
  // The first row of the history counts as the last sale. An empty history gives undefined, and
  // the banner then shows its title or a hint.
  const [last] = entry.history;
  // The groups depend on the document type. The remark field is also told whether there are any.
  const groups = lineGroups(context.document.type);
  // An empty text is not rendered, because even an empty element would add another gap between the
  // fields.
  const details = getProductUDFstring(context.product.product_udf);

  return (
    <AboveKeyboard>
      <LastSaleBanner state={lastSales} last={last} onMore={() => setShowsHistory(true)} />
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.fields}>
        <FigureRow line={line} fields={fields} onVariants={openVariants} />
        {details !== '' && <PlainText style={styles.details}>{details}</PlainText>}
        <DiscountRow line={line} fields={fields} />
        <FreeGoods line={line} />
        {isOn(flags.app_length_calc) && (
          <LengthInput
            preset={entry.unit_length}
            quantity={entry.quantityVal}
            onConfirm={(length) => change(typedLength(length))}
            onClear={() => change(typedLength({}))}
            onWrong={() => change(changed({ isLengthWrong: true }))}
          />
        )}
        <Marks line={line} returning={returning} />
        <RemarkField line={line} fields={fields} hasGroups={groups.length > 0} />
        <UdfGroups line={line} groups={groups} />
        <PickerButtons line={line} onOpen={onOpen} />
        <PriceList line={line} />
      </ScrollView>
      <SaveBar line={line} saving={saving} />
      <LastSellingPriceModal
        open={showsHistory}
        data={entry.history}
        onClose={() => setShowsHistory(false)}
      />
    </AboveKeyboard>
  );
};

const styles = StyleSheet.create({
  fields: { gap: space.s + space.xs, padding: space.m },
  details: { ...type.small, color: shade.quiet },
});
