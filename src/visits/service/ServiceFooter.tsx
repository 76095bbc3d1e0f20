import { ActivityIndicator, StyleSheet } from 'react-native';
import { COLOR_RED } from '@/foundation/constants/colours';
import { ScreenFooter } from '@/navigation/ScreenFooter';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { raised, shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { jobText } from '../schedules/jobTexts';

const NEW = 0;
export const SCHEDULES = 1;
const PENDING = 2;

interface ServiceFooterProps {
  page: number;
  isLoading: boolean;
  /** The number of pending jobs. */
  pending: number;
  /** Members only see their own jobs. */
  isMember: boolean;
  onPage: (page: number) => void;
}

export const ServiceFooter = ({ page, isLoading, pending, isMember, onPage }: ServiceFooterProps) => {
  const texts = useTexts();
  const buttons = [
    { to: NEW, icon: 'add' as const, text: texts.create_new },
    { to: SCHEDULES, icon: 'list' as const, text: texts.schedules.toUpperCase() },
  ].filter(({ to }) => to === SCHEDULES || !isMember);
  return (
    <ScreenFooter style={styles.bar}>
      {!isMember && pending > 0 && page !== PENDING && (
        <Touch
          aria-label={jobText('pending', { count: pending })}
          onPress={() => onPage(PENDING)}
          style={styles.bell}
        >
          <Icon name="notifications-active" size={26} color="white" />
        </Touch>
      )}
      {buttons.map(({ to, icon, text }) => {
        const colour = to === page ? shade.accent : shade.ink;
        return (
          <Touch key={to} aria-selected={to === page} onPress={() => onPage(to)} style={styles.button}>
            {isLoading && to === SCHEDULES ? (
              <ActivityIndicator size="small" color={colour} />
            ) : (
              <Icon name={icon} size={22} color={colour} />
            )}
            <PlainText style={[styles.text, { color: colour }]}>{text}</PlainText>
          </Touch>
        );
      })}
    </ScreenFooter>
  );
};

const styles = StyleSheet.create({
  bar: { height: 56, flexDirection: 'row', borderTopWidth: 1, borderTopColor: shade.line },
  button: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: space.s },
  text: { ...type.body, fontWeight: '600' },
  bell: {
    position: 'absolute',
    right: space.m,
    top: -72,
    width: 56,
    height: 56,
    borderRadius: 28,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: COLOR_RED,
    zIndex: 1,
    ...raised,
  },
});
