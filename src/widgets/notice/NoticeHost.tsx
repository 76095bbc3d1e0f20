/*
 * Draws the current notices as cards at the bottom of the topmost window. Each mounted host enters
 * itself in the shared list `hosts`, and only the last one there draws anything, so a notice
 * doesn't appear twice when windows lie on top of each other. The notices themselves live in the
 * foundation state; cards only ask for them to be closed.
 */
import { useContext, useEffect, useState, useSyncExternalStore } from 'react';
import { KeyboardAvoidingView, StyleSheet } from 'react-native';
import Animated, { FadeInDown, FadeOutDown } from 'react-native-reanimated';
import { closeNotice, currentNotices, type Notice, watchNotices } from '@/foundation/state/notices';
import { newWatchers } from '@/platform/newWatchers';
import { Icon } from '../Icon';
import { IconButton } from '../IconButton';
import { PlainText } from '../PlainText';
import { Touch } from '../Touch';
import { corner, raised, shade, space, TOUCH, type } from '../theme';
import { useInsets } from '../useInsets';
import { useTexts } from '../useTexts';
import { FootContext } from './footerHeights';

/**
 * Icon and colour by the tone of a notice.
 */
const LOOKS = {
  good: { icon: 'check-circle', colour: shade.good },
  info: { icon: 'info-outline', colour: shade.accent },
  bad: { icon: 'error-outline', colour: shade.danger },
} as const;

/**
 * A bad notice is announced as an alert and gets a close button; the other tones have neither.
 */
const NoticeCard = ({ notice }: { notice: Notice }) => {
  const texts = useTexts();
  const { tone, text, action } = notice;
  const { icon, colour } = LOOKS[tone];
  // Closes first, so the notice goes even if its action throws.
  const act = () => {
    closeNotice(notice);
    action?.onPress();
  };
  return (
    <Animated.View
      entering={FadeInDown}
      exiting={FadeOutDown}
      role={tone === 'bad' ? 'alert' : 'status'}
      style={styles.card}
    >
      <Icon name={icon} size={24} color={colour} />
      <PlainText style={styles.text}>{text}</PlainText>
      {action && (
        <Touch role="button" onPress={act} style={styles.action}>
          <PlainText style={styles.label}>{action.text}</PlainText>
        </Touch>
      )}
      {tone === 'bad' && (
        <IconButton
          name="close"
          aria-label={texts.close}
          size={22}
          width={TOUCH}
          color={shade.quiet}
          onClick={() => closeNotice(notice)}
        />
      )}
    </Animated.View>
  );
};

/** One per open window, the topmost last. */
let hosts: readonly object[] = [];
const { watch, tellWatchers } = newWatchers();

/**
 * The list is replaced here and nowhere else, since hosts learn of a change only through
 * `tellWatchers`.
 */
const changeHosts = (next: readonly object[]): void => {
  hosts = next;
  tellWatchers();
};

/**
 * With hosts a and b in the list, b is topmost; once b unmounts, a is last and shows the notices
 * again. Until its effect has run, a new host isn't listed and gets false.
 */
const useIsTopmost = (): boolean => {
  // An empty object serves as identity. State keeps the same one for all renders.
  const [host] = useState(() => ({}));
  useEffect(() => {
    changeHosts([...hosts, host]);
    // Removes by identity, so windows may close in any order.
    return () => changeHosts(hosts.filter((other) => other !== host));
  }, [host]);
  // The snapshot is a boolean, so a change of the list renders only the hosts whose answer
  // changes.
  return useSyncExternalStore(watch, () => hosts.at(-1) === host);
};

/** Shows notices above the footer of its window. */
export const NoticeHost = () => {
  const foot = useContext(FootContext);
  // Added to the bottom inset: an inset of 34 and a footer of 56 place the notices 90 above the
  // edge.
  const height = useSyncExternalStore(foot.watch, foot.height);
  const notices = useSyncExternalStore(watchNotices, currentNotices);
  const isTopmost = useIsTopmost();
  const { bottom } = useInsets();
  // Stands after all hooks, because React needs the same hooks in each render.
  if (!isTopmost || notices.length === 0) return null;
  return (
    <KeyboardAvoidingView
      behavior="padding"
      pointerEvents="box-none"
      style={[styles.place, { bottom: bottom + height }]}
    >
      {notices.map((notice) => (
        <NoticeCard key={notice.text} notice={notice} />
      ))}
    </KeyboardAvoidingView>
  );
};

const styles = StyleSheet.create({
  place: {
    position: 'absolute',
    left: 0,
    right: 0,
    alignItems: 'center',
    gap: space.s,
    padding: space.s,
  },
  card: {
    width: '100%',
    maxWidth: 560,
    minHeight: TOUCH + space.s,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingHorizontal: space.m,
    borderWidth: 1,
    borderColor: shade.line,
    borderRadius: corner.m,
    backgroundColor: shade.paper,
    ...raised,
  },
  text: { ...type.body, flex: 1, paddingVertical: space.s, color: shade.ink },
  action: { minHeight: TOUCH, justifyContent: 'center', paddingHorizontal: space.s },
  label: { ...type.button, color: shade.accent },
});
