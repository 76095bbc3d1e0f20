/*
 * Draws one cart line as a touchable row: titles, info texts, badges, attribute chips and three
 * cells for price, quantity and amount. The texts come from the helpers in lineTexts, which work
 * on the line and the chosen fields, while the component decides the layout. On a low screen the
 * titles share one text, the info texts another, and the row runs sideways. The component is
 * wrapped in memo, so callers should keep callbacks, field lists and cell styles identical between
 * renders, or the row renders again each time.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { CartListObj } from '@/documents/records';
import { shownAmount } from '@/foundation/helper/moneyTexts';
import { Chip } from '@/widgets/Chip';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { space } from '@/widgets/theme';
import { useIsLow } from '@/widgets/useIsLow';
import { LineBadges } from './LineBadges';
import { type CellStyles, LineCells } from './LineCells';
import { attributesOf, badgesOf, discountOf, infoOf, inSteps, lineTitles } from './lineTexts';
import { rowStyles } from './rowStyles';

/**
 * Whatever the component doesn't destructure by name goes on to LineCells, so a new prop must be
 * destructured too.
 */
interface CartListItemProps extends CellStyles {
  /** Zero-based. */
  index: number;
  itemSource: CartListObj;
  documentType: string;
  onClick: (line: CartListObj, index: number) => void;
  /** The product fields that the salesperson chose to see. */
  searchFields: readonly string[];
  /** The fields that the back office hides. */
  restrictions: readonly string[];
  disabled?: boolean;
}

/** In landscape a phone has room for four lines only if each is low. */
const oneLine = (texts: readonly string[]): readonly string[] =>
  texts.length > 1 ? [texts.join(' · ')] : texts;

/** A line without members. */
export const CartListItem = memo(
  ({
    index,
    itemSource: line,
    documentType,
    onClick,
    searchFields,
    restrictions,
    disabled,
    ...cells
  }: CartListItemProps) => {
    // With index 2 and both code and name chosen, this gives "3 . TEA" and "Green tea"; otherwise
    // the subtitle is undefined and isn't rendered.
    const [title, subtitle] = lineTitles(line, index, searchFields);
    const isLow = useIsLow();
    const info = infoOf(line, searchFields);
    // Takes the restrictions as well, because the credit badge prints the subtotal.
    const badges = badgesOf(line, documentType, restrictions);
    const attributes = attributesOf(line);
    // A hidden value becomes "-" instead of an empty cell. Hiding unit_price hides the discount
    // too, as both are in one text.
    const shown = (name: string, text: string): string => (restrictions.includes(name) ? '-' : text);
    return (
      <Touch
        disabled={disabled}
        onPress={() => onClick(line, index)}
        style={[rowStyles.row, isLow && styles.low]}
      >
        <View style={isLow && styles.texts}>
          <PlainText numberOfLines={isLow ? 1 : 2} style={rowStyles.title}>
            {isLow && subtitle ? `${title}  ${subtitle}` : title}
          </PlainText>
          {subtitle && !isLow && (
            <PlainText numberOfLines={2} style={rowStyles.subtitle}>
              {subtitle}
            </PlainText>
          )}
          {(isLow ? oneLine(info) : info).map((text) => (
            <PlainText key={text} numberOfLines={isLow ? 1 : 3} style={rowStyles.info}>
              {text}
            </PlainText>
          ))}
        </View>
        {badges.length > 0 && <LineBadges badges={badges} />}
        {attributes.length > 0 && (
          <View style={styles.attributes}>
            {attributes.map((text) => (
              <Chip key={text} text={text} textStyle={styles.attribute} />
            ))}
          </View>
        )}
        <LineCells
          {...cells}
          price={shown('unit_price', `${shownAmount(line.unit_price)} ${discountOf(line, inSteps)}`)}
          quantity={shown('sub_quantity', `${line.quantity} ${line.unit_uom ?? ''}`)}
          amount={shown('sub_total', shownAmount(line.sub_total))}
        />
      </Touch>
    );
  },
);

const styles = StyleSheet.create({
  low: { flexDirection: 'row', alignItems: 'center', columnGap: space.m, paddingVertical: space.xs },
  texts: { flex: 1 },
  attributes: { flexDirection: 'row', flexWrap: 'wrap', gap: space.xs },
  attribute: { fontSize: 13 },
});
