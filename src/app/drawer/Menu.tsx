/*
 * Builds the scrolling menu from the entries that `menuFor` returns for the role, the flags and
 * the kinds of waiting work. Plain entries become an `ItemRow`, and entries with `items` become a
 * header that unfolds its rows beneath it. The memo comparison holds back renders caused by the
 * parent until the next opening, while the menu's own state and its stored data can still redraw
 * it. Settings and logout follow the groups and do not depend on the role.
 */
import { Fragment, memo, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { COLOR_RED } from '@/foundation/constants/colours';
import { LANG_EN } from '@/foundation/constants/values';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { flags } from '@/foundation/state/flags';
import type { DrawerRoute } from '@/navigation/routes';
import { settings } from '@/startup/menuEntries';
import { menuFor } from '@/startup/menuFor';
import type { Entry } from '@/startup/menuTypes';
import { waitingKinds } from '@/startup/waitingKinds';
import { useStored } from '@/storage/useStored';
import { Icon } from '@/widgets/Icon';
import { shade, space } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { ItemRow } from './ItemRow';
import { MenuRow } from './MenuRow';
import { useReveal } from './useReveal';

/**
 * `isDrawn` compares just `openings` and `role`. A new `active` is therefore highlighted at the
 * next opening, and `onLogout` must be a function that does not go stale in the meantime.
 */
interface MenuProps {
  role: number;
  /** The drawer route that is open. */
  active: DrawerRoute;
  onLogout: () => void;
  /**
   * Counts how often the drawer was opened. Its value is not displayed; a change lets the menu
   * render.
   */
  openings: number;
}

/** Renders only when the menu opens. While it closes, the new screen needs the time. */
const isDrawn = (before: MenuProps, now: MenuProps): boolean =>
  before.openings === now.openings && before.role === now.role;

/** The menu of a role. Only one section is expanded at a time. */
export const Menu = memo(({ role, active, onLogout }: MenuProps) => {
  const texts = useTexts();
  // The key of the expanded section, or undefined when all are folded. Holding a single key is
  // what folds the previous section when another is tapped.
  const [unfolded, setUnfolded] = useState<string>();
  const { list, scrolling, reveal } = useReveal();
  const waiting = useStored(waitingKinds);
  const isEnglish = currentLanguage.getLang() === LANG_EN;

  // Draws an entry of either shape; `'items' in entry` tells a section from a plain item.
  const draw = (entry: Entry) => {
    const { key, text, ownName, ownIcon } = entry;
    // The entry's own name wins over its translated text. `||` also skips an empty name: if
    // `ownName` returns '' and `text` is set, the translation is used, and '' is the last resort.
    const look = {
      label: String(ownName?.(flags, isEnglish) || (text && texts[text]) || ''),
      icon: ownIcon?.(flags) ?? entry.icon,
    };
    if (!('items' in entry)) return <ItemRow key={key} {...look} item={entry} active={active} />;

    // Unfolding makes this view taller, which fires `onLayout` and hands the new frame to
    // `reveal`. The frame is relative to the parent, so the view must remain directly in the
    // scroll content; the `Fragment` around a group adds no view.
    const isUnfolded = key === unfolded;
    // One item with a document type is enough: the section then gets a line below it and keeps the
    // 500 ms of `unfolding`. Others override that with 300 ms, as the later style wins.
    const isOfDocuments = entry.items.some(({ documentType }) => documentType);
    return (
      <View key={key} onLayout={({ nativeEvent }) => isUnfolded && reveal(nativeEvent.layout)}>
        <MenuRow
          {...look}
          iconSize={entry.iconSize}
          aria-expanded={isUnfolded}
          onPress={() => setUnfolded(isUnfolded ? undefined : key)}
        >
          <Icon
            name={isUnfolded ? 'chevron-down' : 'chevron-right'}
            family="entypo"
            size={18}
            color={shade.quiet}
          />
        </MenuRow>
        {isUnfolded && (
          <Animated.View style={[unfolding, isOfDocuments ? styles.documents : { animationDuration: 300 }]}>
            {entry.items.map((item) => (
              <ItemRow key={item.route} item={item} active={active} isInside />
            ))}
          </Animated.View>
        )}
      </View>
    );
  };

  return (
    <ScrollView ref={list} {...scrolling} style={styles.list}>
      {menuFor(role, flags, waiting).map((group) => (
        <Fragment key={group[0]?.key}>
          {group.map(draw)}
          <View style={styles.rule} />
        </Fragment>
      ))}
      <ItemRow item={settings} active={active} />
      <MenuRow label={texts.logout} icon={['logout', 'simple-line']} color={COLOR_RED} onPress={onLogout} />
    </ScrollView>
  );
}, isDrawn);

const unfolding = {
  animationName: {
    from: { opacity: 0, transform: [{ translateY: -16 }] },
    to: { opacity: 1, transform: [{ translateY: 0 }] },
  },
  animationDuration: 500,
} as const;

const styles = StyleSheet.create({
  list: { flex: 1 },
  documents: { borderBottomWidth: 1, borderBottomColor: shade.line },
  rule: { height: 1, marginVertical: space.xs, marginHorizontal: space.m, backgroundColor: shade.line },
});
