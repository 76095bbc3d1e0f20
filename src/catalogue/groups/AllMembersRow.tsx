/*
 * Draws the entry row that applies a price, discounts and a quantity to a whole product group,
 * together with a legend for the icons used in the rows below. The row holds no values of its own:
 * it shows what is in all and reports each entry through onChange. The settings decide which
 * fields appear or can be changed.
 */
import { StyleSheet, View } from 'react-native';
import { withoutSign } from '@/foundation/helper/moneyTexts';
import { isFigure } from '@/foundation/helper/typedFigure';
import { runtime } from '@/foundation/state/flags';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { Stepper } from '@/widgets/Stepper';
import { AvailableStockBadge } from '@/widgets/stock/AvailableStockBadge';
import { ReadyStockBadge } from '@/widgets/stock/ReadyStockBadge';
import { TextField } from '@/widgets/TextField';
import { shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import type { CatalogSettings } from './catalogSettings';
import { groupText } from './groupTexts';
import { type AllMembers, DISCOUNTS } from './inmemoryCart';

interface AllMembersRowProps {
  all: AllMembers;
  /**
   * Appears only as a placeholder while no price is entered, and is never passed to onChange. A
   * usual price of 0 is shown as "0".
   */
  usualPrice: number;
  settings: CatalogSettings;
  /**
   * Receives only the field that changed, such as { price: '4.5' }, so the receiver has to merge
   * it with the other values.
   */
  onChange: (change: Partial<AllMembers>) => void;
}

/** Explains the icons and colours in the rows below. */
export const Legend = () => {
  // The texts std and min stand beside the upward and downward arrows, so each icon must stay
  // directly before its text.
  const texts = useTexts();
  return (
    <View style={styles.legend}>
      <AvailableStockBadge empty text={texts.avail_stock} />
      <ReadyStockBadge empty text={texts.ready_stock} />
      <Icon name="arrow-upward" size={16} color={shade.quiet} />
      <PlainText style={styles.quiet}>{texts.std}</PlainText>
      <Icon name="arrow-downward" size={16} color={shade.quiet} />
      <PlainText style={styles.quiet}>{texts.min}</PlainText>
    </View>
  );
};

/** Sets price, discounts and quantity for all members of the group. */
export const AllMembersRow = ({ all, usualPrice, settings, onChange }: AllMembersRowProps) => {
  const texts = useTexts();
  // Price and discounts stay text while they are typed. An entry that isFigure rejects isn't
  // reported, so the field keeps its former value. A discount takes at most two characters, which
  // rules out 100. A fixed price removes its field altogether, whereas a fixed quantity stays
  // visible but disabled.
  return (
    <View style={styles.box}>
      <PlainText style={styles.title}>{groupText('all_members')}</PlainText>
      <View style={styles.row}>
        {!settings.hasFixedPrice && (
          <View style={styles.price}>
            <TextField
              aria-label={`${texts.price} (${runtime.currency ?? ''})`}
              inputMode="decimal"
              maxLength={9}
              selectTextOnFocus
              placeholder={usualPrice ? withoutSign(usualPrice, true) : '0'}
              value={all.price}
              onChangeText={(price) => isFigure(price) && onChange({ price })}
            />
          </View>
        )}
        {!settings.hidesDiscount &&
          DISCOUNTS.map((name, place) => (
            <View key={name} style={styles.discount}>
              <TextField
                aria-label={`% ${place + 1}`}
                inputMode="decimal"
                maxLength={2}
                selectTextOnFocus
                placeholder="%"
                value={all[name]}
                onChangeText={(discount) => isFigure(discount) && onChange({ [name]: discount })}
              />
            </View>
          ))}
      </View>
      <Stepper
        label={`${texts.qty} ${groupText('all_members')}`}
        value={all.quantity}
        disabled={settings.hasFixedQuantity}
        onChange={(quantity) => onChange({ quantity })}
      />
    </View>
  );
};

/**
 * The price field is twice as wide as a discount field. If the price is hidden, the discounts
 * share the whole row.
 */
const styles = StyleSheet.create({
  box: { gap: space.s, padding: space.m, backgroundColor: shade.ground },
  title: { ...type.small, fontWeight: '600', color: shade.quiet },
  row: { flexDirection: 'row', gap: space.s },
  price: { flex: 2 },
  discount: { flex: 1 },
  legend: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.xs,
    paddingHorizontal: space.m,
    paddingTop: space.s,
  },
  quiet: { ...type.small, color: shade.quiet },
});
