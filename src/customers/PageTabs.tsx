/*
 * Draws a bar of tabs from the list it is given and holds no state of its own. The owner passes
 * the current `page` and gets the pressed tab's index through `onPage`; the highlight moves only
 * when the owner passes the new value back.
 */
import { StyleSheet, View } from 'react-native';
import type { IconName } from '@/foundation/iconNames';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { shade, space } from '@/widgets/theme';

interface PageTab {
  readonly icon: IconName<'material-community'>;
  readonly title: string;
  /** The index of the page. */
  readonly page: number;
}

interface PageTabsProps {
  tabs: readonly PageTab[];
  page: number;
  /**
   * Gets the tab's own `page`, not its position in `tabs`. Pressing the selected tab calls it too.
   */
  onPage: (page: number) => void;
}

/** Tabs at the bottom of a screen. */
export const PageTabs = ({ tabs, page, onPage }: PageTabsProps) => (
  <View role="tablist" style={styles.bar}>
    {tabs.map(({ icon, title, page: own }) => {
      // Compares pages rather than positions, so tabs may be listed in another order than their
      // pages. Two tabs must not share a page, which is also the React key.
      const color = own === page ? shade.accent : shade.ink;
      return (
        <Touch
          key={own}
          role="tab"
          aria-selected={own === page}
          onPress={() => onPage(own)}
          style={styles.tab}
        >
          <Icon family="material-community" name={icon} size={24} color={color} />
          <PlainText numberOfLines={1} style={[styles.title, { color }]}>
            {title}
          </PlainText>
        </Touch>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: shade.line,
    backgroundColor: shade.paper,
  },
  /** Longer titles get more width. */
  tab: {
    flexGrow: 1,
    flexShrink: 1,
    minHeight: 56,
    alignItems: 'center',
    justifyContent: 'center',
    padding: space.xs,
  },
  title: { fontSize: 12, lineHeight: 16, fontWeight: '600' },
});
