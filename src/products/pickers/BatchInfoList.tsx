/*
 * Reads the batches of one product from the store and offers them in a searchable list, with the
 * current selection in a coloured bar. BatchRow draws both the rows and the bar, where its texts
 * turn white. A choice or a cleared selection goes straight to onEvent, and nothing is kept here.
 */
import { StyleSheet, View } from 'react-native';
import { COLOR_CON } from '@/foundation/constants/colours';
import { isSameCode } from '@/foundation/helper/isSameCode';
import { isObjEmpty } from '@/foundation/helper/values';
import { batchesOf } from '@/storage/readers/lineDetails';
import type { Row } from '@/storage/schema/tables';
import { useStored } from '@/storage/useStored';
import { PlainText } from '@/widgets/PlainText';
import { type Nothing, PickerList } from '@/widgets/picker/PickerList';
import { shade } from '@/widgets/theme';
import { dayText } from './dayText';
import { GoodsRow } from './GoodsRow';
import { projectInfoStyles } from './ProjectInfoList';
import { pickerText } from './pickerTexts';

type Batch = Row<'batch_info'>;

interface BatchInfoListProps {
  /** The selected batch. */
  preset?: Partial<Batch>;
  productCode: string;
  /** Called with the selected batch, or an empty object when the user clears the selection. */
  onEvent: (batch: Batch | Nothing) => void;
  onDismiss: () => void;
}

/**
 * Takes a partial batch because the bar may have nothing but the preset to show.
 */
const BatchRow = ({ batch, isChosen }: { batch: Partial<Batch>; isChosen?: boolean }) => {
  // Without either date the line is left out. With only one, both texts are still rendered, so an
  // expiry date alone stays at the right edge.
  const made = dayText(batch.mfg_date);
  const expires = dayText(batch.exp_date);
  // Has to come last in the style lists to win over the green and red of the dates.
  const white = isChosen && styles.white;
  return (
    <GoodsRow
      code={batch.batch_code ?? ''}
      place={batch.wh_code ?? ''}
      figure={batch.quantity}
      description={batch.batch_desc}
      isChosen={isChosen}
    >
      {(made || expires) && (
        <View style={styles.days}>
          <PlainText style={[projectInfoStyles.sub, styles.made, white]}>
            {made && pickerText('made', { date: made })}
          </PlainText>
          <PlainText style={[projectInfoStyles.sub, styles.expires, white]}>
            {expires && pickerText('expires', { date: expires })}
          </PlainText>
        </View>
      )}
    </GoodsRow>
  );
};

/** Selects a batch for a line. */
export const BatchInfoList = ({ preset = {}, productCode, onEvent, onDismiss }: BatchInfoListProps) => {
  const batches = useStored((db) => batchesOf(db, productCode), [productCode]);
  // Prefers the stored batch, which has all its details, and falls back to the preset while the
  // list is loading or lacks that code. An empty preset shows no bar at all.
  const chosen = batches?.find(({ batch_code }) => isSameCode(batch_code, preset.batch_code)) ?? preset;
  return (
    <PickerList
      rows={batches}
      keyOf={({ id }) => id}
      textOf={searchText}
      emptyWhy={pickerText('none_for_product')}
      chosen={isObjEmpty(preset) ? undefined : <BatchRow batch={chosen} isChosen />}
      chosenColour={COLOR_CON}
      onEvent={onEvent}
      onDismiss={onDismiss}
      renderRow={(batch) => <BatchRow batch={batch} />}
    />
  );
};

/**
 * The line break keeps the two apart: "A1" and "20 kg" don't produce a match for "A120".
 */
const searchText = ({ batch_code, batch_desc }: Batch): string => `${batch_code}\n${batch_desc}`;

const styles = StyleSheet.create({
  days: { flexDirection: 'row', justifyContent: 'space-between' },
  made: { color: shade.good },
  expires: { color: shade.danger, fontWeight: 'bold' },
  white: { color: 'white' },
});
