/*
 * Shows lists, rows, cards and stock badges with small fixed data. The lists share `NAMES`, with
 * `same` giving both key and text, and most of them stand in a View of fixed height because the
 * gallery itself scrolls. DataList gets a row that throws, to show how it copes with one. Where an
 * order or a quantity can change, `Stateful` holds it and passes it back as a prop.
 */
import { View } from 'react-native';
import { SavedCard } from '@/outbox/SavedCard';
import { ProductRow } from '@/products/ProductRow';
import { ProductTexts } from '@/products/ProductTexts';
import { DataList } from '@/widgets/DataList';
import { DragList } from '@/widgets/drag/DragList';
import { EmptyState } from '@/widgets/EmptyState';
import { ListRow } from '@/widgets/ListRow';
import { LoadProgressBar } from '@/widgets/LoadProgressBar';
import { PlainText } from '@/widgets/PlainText';
import { PickerFrame } from '@/widgets/picker/PickerFrame';
import { PickerList } from '@/widgets/picker/PickerList';
import { PictureTile } from '@/widgets/pictures/PictureTile';
import { SearchableList } from '@/widgets/SearchableList';
import { Stepper } from '@/widgets/Stepper';
import { AvailableStockBadge } from '@/widgets/stock/AvailableStockBadge';
import { ReadyStockBadge } from '@/widgets/stock/ReadyStockBadge';
import { WarehouseInfoList } from '@/widgets/stock/WarehouseInfoList';
import { Toggle } from '@/widgets/Toggle';
import type { Samples } from '../Gallery';
import { Stateful } from '../Stateful';

const nothing = () => {};
/**
 * The names must differ, as they are also the keys. The second one is the only one that makes
 * `broken` throw, and it is also the chosen one in PickerList. DragList's height depends on there
 * being four.
 */
const NAMES = ['Ah Seng & Sons', 'Bakeri Bunga Raya', 'Cahaya Pasar Mini', 'Green Lane Grocer'];
/**
 * Used by both product samples. The Latin and Chinese texts show whether the lines of a row fit
 * both scripts.
 */
const PRODUCT = {
  product_code: 'KOPI01',
  product_name: 'Kopi-O Kampung 2-in-1 20’s',
  product_desc: 'Dapur Desa',
  product_remark: '甘榜咖啡乌',
};
/**
 * Serves as `keyOf` and `textOf`: a name is its own key and its own search text.
 */
const same = (name: string) => name;
/**
 * The gallery's ScrollView doesn't limit the height of its content, so a list that fills its
 * parent needs a fixed height here to have something to scroll in.
 */
const high = { height: 320 };

/**
 * Throws for names with a capital "B" at the start. Of the four names that is "Bakeri Bunga Raya",
 * so three good rows surround one that fails.
 */
const broken = (name: string) => {
  if (name.startsWith('B')) throw new Error('This row throws while rendering');
  return <ListRow title={name} />;
};

export const lists: Samples = {
  // The last row puts a long title beside a control, where both compete for the width. Its Toggle
  // has no handler, so the value stays true.
  ListRow: () => (
    <View>
      <ListRow title="Language" subtitle="English" start="language" onPress={nothing} />
      <ListRow title="Chosen" selected start="check" onPress={nothing} />
      <ListRow title="Show the pictures of all products in every list" end={<Toggle value />} />
    </View>
  ),
  // Four cases: rows with one that fails, rows that are still undefined, an empty list, and an
  // empty list with an error and a retry. Undefined and empty are different input, so keep both.
  // `broken` is never called in the last three, as they have no rows.
  DataList: () => (
    <>
      <View style={high}>
        <DataList rows={NAMES} keyOf={same} renderRow={broken} />
      </View>
      <DataList rows={undefined} keyOf={same} renderRow={broken} />
      <DataList rows={[]} keyOf={same} renderRow={broken} />
      <DataList rows={[]} keyOf={same} renderRow={broken} error="No answer" onRetry={nothing} />
    </>
  ),
  // No `Stateful` is needed: the sample passes all rows and leaves the search text to the list.
  SearchableList: () => (
    <View style={high}>
      <SearchableList
        rows={NAMES}
        keyOf={same}
        textOf={same}
        renderRow={(name) => <ListRow title={name} onPress={nothing} />}
      />
    </View>
  ),
  // The height is that of all rows: 4 names × 56 = 224. Change it together with `NAMES` or
  // `rowHeight`. `onOrder` hands the new order to `change`, which returns it as `rows`; without
  // that, the list would still be given the old order after a drag.
  DragList: () => (
    <View style={{ height: 224 }}>
      <Stateful start={NAMES}>
        {(rows, change) => (
          <DragList
            rows={rows}
            keyOf={same}
            rowHeight={56}
            renderRow={(name) => <ListRow title={name} start="drag-handle" />}
            onOrder={change}
          />
        )}
      </Stateful>
    </View>
  ),
  'PickerList, PickerFrame': () => (
    <>
      <View style={high}>
        <PickerList
          rows={NAMES}
          keyOf={same}
          textOf={same}
          chosen={<PlainText>{NAMES[1]}</PlainText>}
          renderRow={(name) => <PlainText>{name}</PlainText>}
          onDismiss={nothing}
        />
      </View>
      <View style={{ height: 120 }}>
        <PickerFrame onDismiss={nothing}>
          <PlainText>Anything</PlainText>
        </PickerFrame>
      </View>
    </>
  ),
  // Gets only `onDismiss`, so the warehouses it shows don't come from this sample.
  WarehouseInfoList: () => (
    <View style={high}>
      <WarehouseInfoList onDismiss={nothing} />
    </View>
  ),
  'ReadyStockBadge, AvailableStockBadge': () => (
    <View style={{ flexDirection: 'row', gap: 8 }}>
      <ReadyStockBadge quantity={120} />
      <ReadyStockBadge quantity={12.5} showIcon />
      <AvailableStockBadge quantity={null} />
      <AvailableStockBadge quantity={-3} />
    </View>
  ),
  // The first one has a reason and the default icon; the second names its own icon and gives no
  // reason.
  EmptyState: () => (
    <>
      <EmptyState
        text="No record"
        why="Orders that you save appear here until they are transferred."
        action={{ text: 'New order', onPress: nothing }}
      />
      <EmptyState icon="error-outline" text="No answer" action={{ text: 'Retry', onPress: nothing }} />
    </>
  ),
  // The search word "kopi" is in lower case while the product has "KOPI01" and "Kopi-O", so the
  // first row shows how a match with other capitals is marked. The second row limits the fields to
  // two and holds a Stepper as its child in place of stock and price.
  ProductRow: () => (
    <View>
      <ProductRow
        product={PRODUCT}
        picture=""
        words={['kopi']}
        marked="product_name"
        stock="60 PKT · 5 CTN"
        price="RM12.90/PKT"
        end="arrow"
        onPress={nothing}
      />
      <ProductRow product={PRODUCT} fields={['product_code', 'product_name']}>
        <Stateful start={2}>{(value, change) => <Stepper value={value} onChange={change} />}</Stateful>
      </ProductRow>
    </View>
  ),
  'PictureTile, ProductTexts': () => (
    <View style={{ flexDirection: 'row' }}>
      <PictureTile isGrid picture="" onPress={nothing}>
        <ProductTexts product={PRODUCT} nameLines={2} stock="60 PKT" price="RM12.90/PKT" />
      </PictureTile>
    </View>
  ),
  // The first card fills every part, with a long title and two facts. The second leaves out
  // number, aside and amount and has a single fact, which shows whether the layout closes the
  // gaps. The two tones can be compared as well.
  SavedCard: () => (
    <View>
      <SavedCard
        kind="document"
        id="SO-1"
        number="SO-SA-7-42"
        aside="Main warehouse"
        title="Syarikat Perniagaan Runcit Haji Abdul Rahman dan Anak-anak Sdn. Bhd."
        facts={[
          { icon: 'event', text: '02 Jan 2027 03:01AM' },
          { icon: 'local-shipping', text: '04 Jan 2027' },
        ]}
        standing={{ tone: 'draft', text: 'Not ordered yet · draft at the office' }}
        amount="RM1,274.61"
        remove={{ text: 'Delete', onPress: nothing }}
        transfer={{ text: 'Transfer', onPress: nothing }}
      />
      <SavedCard
        kind="stockTransfer"
        id="ST-1"
        title="ST21798830117"
        facts={[{ icon: 'event', text: '02 Jan 2027 03:01AM' }]}
        standing={{ tone: 'bad', text: 'Not accepted: the month is closed' }}
        remove={{ text: 'Delete', onPress: nothing }}
        transfer={{ text: 'Transfer', onPress: nothing }}
      />
    </View>
  ),
  LoadProgressBar: () => (
    <View style={{ height: 12 }}>
      <LoadProgressBar color="green" percent={0.4} height={4} />
    </View>
  ),
};
