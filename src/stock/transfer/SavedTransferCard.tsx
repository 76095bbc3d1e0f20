import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { getDisplayDate } from '@/foundation/helper/dateTexts';
import { useProgress } from '@/outbox/progress';
import { StandingLine } from '@/outbox/StandingLine';
import { Button } from '@/widgets/Button';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { corner, shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import type { SavedTransfer } from './savedTransfers';

interface SavedTransferCardProps {
  transfer: SavedTransfer;
  onOpen: (id: string) => void;
  onDelete: (id: string) => Promise<void>;
  onTransfer: (id: string) => Promise<void>;
}

const Fact = ({ icon, text }: { icon: string; text: string }) => (
  <View style={styles.fact}>
    <Icon family="MaterialCommunityIcons" name={icon} size={16} color={shade.quiet} />
    <PlainText style={styles.info}>{text}</PlainText>
  </View>
);

/** A saved stock transfer in the list. */
export const SavedTransferCard = memo(
  ({ transfer, onOpen, onDelete, onTransfer }: SavedTransferCardProps) => {
    const texts = useTexts();
    const { st_id, st_date, count, standing } = transfer;
    const progress = useProgress('stockTransfer', st_id);
    const isBusy = progress !== undefined;
    return (
      <View style={styles.card}>
        <Touch disabled={isBusy} onPress={() => onOpen(st_id)} style={styles.content}>
          <PlainText style={styles.id}>{st_id}</PlainText>
          <View style={styles.facts}>
            <Fact icon="calendar" text={getDisplayDate(st_date)} />
            <Fact icon="package-variant-closed" text={String(count)} />
          </View>
          {standing && <StandingLine standing={standing} progress={progress} />}
        </Touch>
        <View style={styles.foot}>
          <Button
            kind="danger"
            text={texts.delete.toUpperCase()}
            disabled={isBusy}
            onPress={() => void onDelete(st_id)}
            style={styles.button}
          />
          <Button
            kind="secondary"
            text={texts.transfer.toUpperCase()}
            disabled={isBusy}
            onPress={() => void onTransfer(st_id)}
            style={styles.button}
          />
        </View>
      </View>
    );
  },
);

const styles = StyleSheet.create({
  card: {
    marginHorizontal: space.s,
    marginTop: space.s,
    backgroundColor: shade.paper,
    borderWidth: 1,
    borderRadius: corner.m,
    borderColor: shade.line,
  },
  content: { gap: space.xs, paddingHorizontal: space.m, paddingTop: space.s },
  id: { ...type.body, fontWeight: '600', color: shade.accent },
  facts: { flexDirection: 'row', gap: space.m },
  fact: { flexDirection: 'row', alignItems: 'center', gap: space.xs },
  info: { ...type.small, color: shade.ink },
  foot: { flexDirection: 'row', justifyContent: 'space-between', padding: space.xs },
  button: { backgroundColor: 'transparent' },
});
