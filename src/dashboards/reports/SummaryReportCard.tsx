/*
 * Draws one report as a pressable body with its filter rows below. The card knows nothing about
 * the report itself: the parent supplies the texts, the filter rows and the work to do. While that
 * work runs, isBusy swaps the play icon for a spinner and disables the body and the filters, so
 * neither a second run nor a filter change can start from this card.
 */
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { IconName } from '@/foundation/iconNames';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { corner, raised, shade, space, TOUCH, type } from '@/widgets/theme';

interface SummaryReportCardProps {
  header: string;
  body: string;
  /** Resolves when the report is done. Until then the card is disabled. */
  onBodyPress: () => Promise<void>;
  /** The filters of the report, one row each. */
  choices: readonly { readonly icon: IconName; readonly text: string; readonly onPress: () => void }[];
}

/** A report with its filters. */
export const SummaryReportCard = ({ header, body, onBodyPress, choices }: SummaryReportCardProps) => {
  const [isBusy, setBusy] = useState(false);
  const produce = async () => {
    // Must come before the await, since the card stays pressable until the state changes.
    setBusy(true);
    try {
      await onBodyPress();
    } finally {
      // Also runs when onBodyPress rejects. Without it a failed report would leave the card
      // disabled. The rejection itself isn't caught here and passes on to the caller.
      setBusy(false);
    }
  };
  return (
    <View style={styles.card}>
      <Touch aria-busy={isBusy} disabled={isBusy} onPress={produce} style={styles.body}>
        <View style={styles.texts}>
          <PlainText style={styles.header}>{header}</PlainText>
          <PlainText style={styles.text}>{body}</PlainText>
        </View>
        {isBusy ? (
          <ActivityIndicator size="small" color={shade.accent} />
        ) : (
          <Icon name="play-circle-outline" size={32} color={shade.accent} />
        )}
      </Touch>
      {choices.map(({ icon, text, onPress }) => (
        <Touch key={icon} disabled={isBusy} onPress={onPress} style={styles.choice}>
          <Icon name={icon} size={20} color={shade.quiet} />
          <PlainText numberOfLines={2} style={styles.chosen}>
            {text}
          </PlainText>
        </Touch>
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  card: { borderRadius: corner.m, backgroundColor: shade.paper, ...raised },
  body: { flexDirection: 'row', alignItems: 'center', gap: space.m, padding: space.m },
  texts: { flex: 1, gap: space.xs },
  header: { ...type.title, color: shade.ink },
  text: { ...type.body, color: shade.quiet },
  choice: {
    minHeight: TOUCH,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingHorizontal: space.m,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: shade.line,
  },
  chosen: { ...type.body, flex: 1, color: shade.ink },
});
