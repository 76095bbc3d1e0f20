/*
 * Lets the user enter quantities for the goods of one segment, pick its offers and write a remark,
 * then save the result. `useSegment` holds the selection: the rows report changes through
 * `entry.enter` and `entry.take`, and `stateOf` gives them back their line and fault mark. New and
 * existing bundles share the screen. If `entry.remove` is present, the bar gets a delete button
 * and the main button reads save instead of add.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { type BundleItem, isTakenWhole, keyOf } from '@/documents/bundles/bundleRules';
import { withoutSign } from '@/foundation/helper/moneyTexts';
import { shortened, ucfirst } from '@/foundation/helper/text';
import { ScreenFooter } from '@/navigation/ScreenFooter';
import { useScreen } from '@/navigation/useScreen';
import { AboveKeyboard } from '@/widgets/AboveKeyboard';
import { Button } from '@/widgets/Button';
import { IconButton } from '@/widgets/IconButton';
import { InputBox } from '@/widgets/input/InputBox';
import { PlainText } from '@/widgets/PlainText';
import { shade, space, TOUCH, type } from '@/widgets/theme';
import { useInsets } from '@/widgets/useInsets';
import { useTexts } from '@/widgets/useTexts';
import { DeleteLineButton } from '../DeleteLineButton';
import { type BundleOrder, bundleOrderOf } from './bundleOrder';
import type { Event, Segment } from './bundleRecord';
import { bundleText, segmentTexts } from './bundleTexts';
import { BundleOfferRow, BundlePurchaseRow } from './ItemRows';
import { useSegment } from './useSegment';

declare module '@/navigation/params' {
  interface ScreenParams {
    /**
     * The order's fields are optional; `bundleOrderOf` builds the order from `order_id`, which may
     * be undefined.
     */
    BundleEventSubDtl: Partial<BundleOrder> & {
      /** The event, or the existing bundle to edit. */
      parent: Event;
      /**
       * The segment whose goods are offered. If it or `parent` is absent, the screen draws
       * nothing.
       */
      dtl_data: Segment;
      edit?: boolean;
    };
  }
}

interface PickerProps {
  order: BundleOrder;
  /**
   * Can also be an existing bundle, as `parent` above allows, so code here should read only fields
   * that both have, such as `e_name` and `e_desc`.
   */
  event: Event;
  segment: Segment;
}

/**
 * The customer's name is limited twice: `shortened` gets this number, and `numberOfLines` then
 * cuts what still doesn't fit in the bar.
 */
const LONGEST_NAME = 22;

/**
 * Heads a block of goods with its amount. The purchase band shows `entry.total`, the same figure
 * as the footer, and the offer band shows `entry.worth`.
 */
const Band = ({ text, amount }: { text: string; amount: number }) => (
  <View style={styles.band}>
    <PlainText role="heading" style={styles.bandText}>
      {text}
    </PlainText>
    <PlainText style={styles.bandText}>{withoutSign(amount)}</PlainText>
  </View>
);

const Picker = ({ order, event, segment }: PickerProps) => {
  const texts = useTexts();
  // The bar adds this inset as its own top padding, so that its paper colour reaches behind the
  // status bar while its buttons stay below it.
  const { top } = useInsets();
  const { goBack } = useScreen();
  const entry = useSegment(order, event, segment);
  // The input box is mounted only while this is true, so each opening creates a new box that
  // starts from the current `entry.remark` and not from text abandoned earlier.
  const [isWriting, setIsWriting] = useState(false);
  // An empty `offers` also drops the offer band. Whether offers appear as checkboxes or with a
  // quantity depends on the segment and not on the item, so one segment never mixes the two kinds.
  const { purchases, offers } = entry.lists;
  // Joins an item with its part of the selection. The line and the fault mark are both found by
  // `keyOf(item)`, so a change to the key has to reach `entry.lines` and `entry.faulty` alike. Two
  // rows whose items give the same key show the same line. For goods that aren't selected, `line`
  // is undefined.
  const stateOf = (item: BundleItem) => ({
    item,
    line: entry.lines.get(keyOf(item)),
    isFaulty: entry.faulty.includes(keyOf(item)),
  });
  // Drops null and empty texts, which would otherwise leave blank paragraphs and gaps in the head.
  // For example, an event text, a null `d_desc` and a note give two paragraphs.
  const descriptions = [event.e_desc, segment.d_desc, segmentTexts(segment).note].filter(Boolean);
  return (
    <AboveKeyboard>
      <View style={[styles.bar, { paddingTop: top }]}>
        <IconButton name="arrow-back" size={24} width={TOUCH} color={shade.ink} onClick={goBack} />
        <PlainText numberOfLines={1} style={styles.customer}>
          {shortened(entry.customer.cust_name, LONGEST_NAME)}
        </PlainText>
        {entry.remove && <DeleteLineButton onPress={entry.remove} />}
      </View>
      <ScrollView
        keyboardShouldPersistTaps="handled"
        style={styles.page}
        contentContainerStyle={styles.content}
      >
        <View style={styles.head}>
          <PlainText style={styles.event}>{event.e_name}</PlainText>
          <PlainText role="heading" style={styles.segment}>
            {ucfirst(segment.d_name ?? '')}
          </PlainText>
          {descriptions.map((text) => (
            <PlainText key={text} style={styles.description}>
              {text}
            </PlainText>
          ))}
          <Button
            kind="secondary"
            icon="edit"
            text={entry.remark || texts.write_remark.toUpperCase()}
            onPress={() => setIsWriting(true)}
          />
        </View>
        <Band text={texts.purchase} amount={entry.total} />
        {purchases.map((item, at) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a segment may hold the same product twice
          <BundlePurchaseRow key={at} {...stateOf(item)} onQuantity={entry.enter} />
        ))}
        {offers.length > 0 && <Band text={texts.offer} amount={entry.worth} />}
        {offers.map((item, at) =>
          isTakenWhole(segment) ? (
            // biome-ignore lint/suspicious/noArrayIndexKey: see above
            <BundleOfferRow key={at} {...stateOf(item)} onTake={entry.take} />
          ) : (
            // biome-ignore lint/suspicious/noArrayIndexKey: see above
            <BundlePurchaseRow key={at} {...stateOf(item)} onQuantity={entry.enter} />
          ),
        )}
      </ScrollView>
      <ScreenFooter style={styles.foot}>
        <View style={styles.summary}>
          <PlainText style={styles.description}>{bundleText('picked', { count: entry.count })}</PlainText>
          <PlainText role="status" style={styles.total}>
            {withoutSign(entry.total)}
          </PlainText>
        </View>
        <Button
          icon={entry.remove ? 'save' : 'add-shopping-cart'}
          text={entry.remove ? texts.save : texts.add_caps}
          onPress={entry.save}
          style={styles.save}
        />
      </ScreenFooter>
      {isWriting && (
        <InputBox
          show
          title={texts.write_remark}
          value={entry.remark}
          onClose={() => setIsWriting(false)}
          save={({ value }) => {
            // The remark is passed on in capitals. The button in the head shows it in place of its
            // label, and an empty remark brings the label back.
            entry.setRemark(value.toUpperCase());
            setIsWriting(false);
          }}
        />
      )}
    </AboveKeyboard>
  );
};

/** Selects the paid and free goods of a segment and adds them to the order. */
export const BundleEventSubDtl = () => {
  const { getParam } = useScreen<'BundleEventSubDtl'>();
  // `Picker` reads fields of the event and the segment without checks and passes both to
  // `useSegment`. It therefore mounts only when both are present. Keeping this test in a separate
  // component also lets `Picker` call its hooks unconditionally.
  const event = getParam('parent');
  const segment = getParam('dtl_data');
  return (
    event && segment && <Picker order={bundleOrderOf(getParam('order_id'))} event={event} segment={segment} />
  );
};

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: TOUCH,
    paddingHorizontal: space.xs,
    backgroundColor: shade.paper,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: shade.line,
  },
  customer: { ...type.title, flex: 1, color: shade.ink },
  page: { backgroundColor: shade.ground },
  content: { paddingBottom: space.l },
  head: { gap: space.s, padding: space.m, backgroundColor: shade.paper },
  event: { ...type.small, fontWeight: '600', color: shade.accent },
  segment: { ...type.heading, color: shade.ink },
  description: { ...type.small, color: shade.quiet },
  band: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    marginTop: space.m,
    paddingHorizontal: space.m,
  },
  bandText: { ...type.title, color: shade.ink },
  foot: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    padding: space.s,
    paddingHorizontal: space.m,
    backgroundColor: shade.paper,
    borderTopWidth: 1,
    borderTopColor: shade.line,
  },
  summary: { flex: 1 },
  total: { ...type.heading, color: shade.ink },
  save: { minWidth: 140 },
});
