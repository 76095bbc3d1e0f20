/*
 * Shows one branch of a customer as a card: its code and name, contact details, remark, and both
 * addresses. It reads nothing itself and depends entirely on the row it is given. Most values go
 * through `Fact`, which fills in for missing ones, while the heading and the remark leave out what
 * is blank.
 */
import { StyleSheet, View } from 'react-native';
import { addressText, branchAddress } from '@/documents/addresses';
import { NA } from '@/foundation/constants/values';
import { openMap } from '@/platform/links';
import { FText } from '@/widgets/FText';
import { corner, shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import type { Branch } from '../customerPick';
import { NavigateButton } from './SmallButton';

/**
 * Uses `||` after trimming, so that null, an empty text and mere blanks all show as `NA`.
 */
const Fact = ({ label, text }: { label: string; text: string | null }) => (
  <FText style={styles.label}>
    {label}: <FText style={styles.text}>{text?.trim() || NA}</FText>
  </FText>
);

/** The details of a customer's branch, with directions. */
export const CustomerBranch = ({ data }: { data: Branch }) => {
  const texts = useTexts();
  const { branch_code, branch_name, branch_attn, branch_phone, branch_fax, branch_remark, branch_area } =
    data;
  // Worked out once, because it serves three purposes: the text shown, the destination passed to
  // `openMap`, and the test for the button. An empty address shows `NA` but offers no directions.
  const shipping = addressText(data, branchAddress.shipping);
  return (
    <View style={styles.card}>
      <FText numberOfLines={2} style={styles.name}>
        {[branch_code, branch_name]
          .map((text) => text?.trim())
          .filter(Boolean)
          .join(' . ')}
      </FText>
      <Fact label={texts.attendant} text={branch_attn} />
      <View style={styles.pair}>
        <Fact label={texts.phone} text={branch_phone} />
        <Fact label={texts.fax} text={branch_fax} />
      </View>
      {branch_remark?.trim() && <FText style={styles.text}>{branch_remark.trim()}</FText>}
      <Fact label={texts.area} text={branch_area} />
      <Fact label={texts.billing} text={addressText(data, branchAddress.billing)} />
      <View style={styles.way}>
        <View style={styles.address}>
          <Fact label={texts.shipping} text={shipping} />
        </View>
        {shipping !== '' && (
          <NavigateButton title={texts.navigate.toLowerCase()} onPress={() => openMap(shipping)} />
        )}
      </View>
    </View>
  );
};

/**
 * Phone and fax share a row and wrap when they do not fit. The shipping address takes the width
 * that the button leaves, so a long one breaks into lines instead of pushing the button out.
 */
const styles = StyleSheet.create({
  card: {
    gap: space.xs,
    marginHorizontal: space.m,
    marginTop: space.m,
    padding: space.m,
    borderWidth: 1,
    borderColor: shade.line,
    borderRadius: corner.m,
  },
  name: { ...type.body, fontWeight: '700', color: shade.ink },
  pair: { flexDirection: 'row', flexWrap: 'wrap', columnGap: space.m },
  label: { ...type.small, color: shade.quiet },
  text: { ...type.small, color: shade.ink },
  way: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  address: { flex: 1 },
});
