/*
 * Draws a column of round icon buttons, one for each entry of `actions` and in that order. The
 * owner decides which actions are offered and what they do, since a press and a long press hand
 * back just the action. The buttons show no text, so their labels serve assistive technology.
 */
import { StyleSheet, View } from 'react-native';
import { COLOR_OFF_WHITE } from '@/foundation/constants/colours';
import type { FamilyIcon } from '@/foundation/iconNames';
import { Icon } from '@/widgets/Icon';
import { Touch } from '@/widgets/Touch';
import { shade, TOUCH } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { customerText } from './customerTexts';
import type { RowAction } from './rowActions';

/**
 * Each pair is the icon's name and then its family. The record type makes the compiler demand an
 * icon when an action is added to `RowAction`.
 */
const ICONS: Readonly<Record<RowAction, FamilyIcon>> = {
  lastDocument: ['docs', 'simple-line'],
  quickOrder: ['flash', 'entypo'],
  schedules: ['calendar', 'entypo'],
  statement: ['line-graph', 'entypo'],
};

interface RowButtonsProps {
  actions: readonly RowAction[];
  hasDocuments: boolean;
  onPress: (action: RowAction) => void;
  onLongPress: (action: RowAction) => void;
}

/** The action buttons of a customer's row. */
export const RowButtons = ({ actions, hasDocuments, onPress, onLongPress }: RowButtonsProps) => {
  const { doc_tmpl, schedules, statement } = useTexts();
  const labels = { lastDocument: doc_tmpl, quickOrder: customerText('take_order'), schedules, statement };
  return (
    <View>
      {actions.map((action) => {
        // Only the icon changes for a customer without documents. The button can still be pressed
        // and reports `lastDocument` as usual, so that case is left to the owner.
        const isMissing = action === 'lastDocument' && !hasDocuments;
        const [name, family]: FamilyIcon = isMissing ? ['block', 'entypo'] : ICONS[action];
        return (
          <Touch
            key={action}
            aria-label={labels[action]}
            onPress={() => onPress(action)}
            onLongPress={() => onLongPress(action)}
            style={styles.button}
          >
            <View style={styles.disc}>
              <Icon
                name={name}
                family={family}
                size={action === 'lastDocument' ? 17 : 15}
                color={shade.quiet}
              />
            </View>
          </Touch>
        );
      })}
    </View>
  );
};

const styles = StyleSheet.create({
  button: { width: TOUCH, height: TOUCH, alignItems: 'center', justifyContent: 'center' },
  disc: {
    width: 35,
    height: 35,
    borderRadius: 35 / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: COLOR_OFF_WHITE,
  },
});
