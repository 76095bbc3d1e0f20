import { useEffect, useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { FadeInUp, FadeOutUp } from 'react-native-reanimated';
import { closeNotice, currentNotices, type Notice, watchNotices } from '@/foundation/state/notices';
import { Icon } from '../Icon';
import { IconButton } from '../IconButton';
import { PlainText } from '../PlainText';
import { Touch } from '../Touch';
import { corner, raised, shade, space, TOUCH, type } from '../theme';
import { useInsets } from '../useInsets';
import { useTexts } from '../useTexts';

const READING_TIME = 4000;

const LOOKS = {
  good: { icon: 'check-circle', colour: shade.good },
  info: { icon: 'info-outline', colour: shade.accent },
  bad: { icon: 'error-outline', colour: shade.danger },
} as const;

const NoticeCard = ({ notice }: { notice: Notice }) => {
  const texts = useTexts();
  const { tone, text, action } = notice;
  const { icon, colour } = LOOKS[tone];
  useEffect(() => {
    if (tone === 'bad') return;
    const timer = setTimeout(() => closeNotice(notice), READING_TIME);
    return () => clearTimeout(timer);
  }, [notice, tone]);

  const act = () => {
    closeNotice(notice);
    action?.onPress();
  };
  return (
    <Animated.View
      entering={FadeInUp}
      exiting={FadeOutUp}
      role="alert"
      style={[styles.card, { borderLeftColor: colour }]}
    >
      <Icon name={icon} size={24} color={colour} />
      <PlainText style={styles.text}>{text}</PlainText>
      {action && (
        <Touch role="button" onPress={act} style={styles.action}>
          <PlainText style={styles.label}>{action.text}</PlainText>
        </Touch>
      )}
      <IconButton
        name="close"
        aria-label={texts.close}
        size={22}
        width={TOUCH}
        color={shade.quiet}
        onClick={() => closeNotice(notice)}
      />
    </Animated.View>
  );
};

/** Draws the notices at the top of the screen, away from the keyboard. Mounted once, by the root view. */
export const NoticeHost = () => {
  const { top } = useInsets();
  const notices = useSyncExternalStore(watchNotices, currentNotices);
  if (notices.length === 0) return null;
  return (
    <View pointerEvents="box-none" style={[styles.place, { top: top + space.s }]}>
      {notices.map((notice) => (
        <NoticeCard key={notice.text} notice={notice} />
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  place: { position: 'absolute', left: space.s, right: space.s, alignItems: 'center', gap: space.s },
  card: {
    width: '100%',
    maxWidth: 480,
    minHeight: TOUCH + space.s,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingLeft: space.m,
    borderLeftWidth: 6,
    borderRadius: corner.m,
    backgroundColor: shade.paper,
    ...raised,
  },
  text: { ...type.body, flex: 1, paddingVertical: space.s, color: shade.ink },
  action: { minHeight: TOUCH, justifyContent: 'center', paddingHorizontal: space.s },
  label: { ...type.body, fontWeight: '700', color: shade.accent },
});
