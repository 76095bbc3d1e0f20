/*
 * Draws the bottom of the drawer: a pulsing company button that opens the company chooser, and
 * below it a line with the app's name, version and user. The company and user are read directly
 * while rendering, so they are as fresh as the last render by the parent. The `isShown` flag
 * decides whether the button carries the animation style.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { COLOR_BLUE, COLOR_POWERBLUE } from '@/foundation/constants/colours';
import { NOT_EXIST } from '@/foundation/constants/values';
import { runtime } from '@/foundation/state/flags';
import { AppJson } from '@/startup/AppJson';
import { activeCompany } from '@/storage/files/companyList';
import { AppRenameComponent } from '@/widgets/AppRenameComponent';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { shade, space, TOUCH, type } from '@/widgets/theme';
import { useInsets } from '@/widgets/useInsets';
import { showCompanies } from './companies';

interface DrawerFooterProps {
  /** Stops the animation while the menu is closed. */
  isShown: boolean;
}

/** The current company and user. */
export const DrawerFooter = ({ isShown }: DrawerFooterProps) => {
  // Added as padding so that the last line stays clear of the system area at the bottom of the
  // screen.
  const { bottom } = useInsets();
  const company = activeCompany().toUpperCase();
  return (
    <View style={{ paddingBottom: bottom }}>
      <Touch onPress={showCompanies}>
        <Animated.View style={isShown && pulse}>
          <LinearGradient
            colors={[COLOR_BLUE, COLOR_POWERBLUE]}
            start={LEFT}
            end={RIGHT}
            style={styles.company}
          >
            <PlainText numberOfLines={1} style={styles.name}>
              {AppRenameComponent.get_label(company, company)}
            </PlainText>
          </LinearGradient>
        </Animated.View>
      </Touch>
      <View style={styles.line}>
        <PlainText style={styles.small}>{`${AppJson.displayName}  ${AppJson.version}`}</PlainText>
        {runtime.username && runtime.username !== NOT_EXIST && (
          <View style={styles.user}>
            <Icon name="account-circle" size={16} color={shade.quiet} />
            <PlainText numberOfLines={1} style={styles.small}>
              {runtime.username}
            </PlainText>
          </View>
        )}
      </View>
    </View>
  );
};

/**
 * Both points have y 0, so the gradient runs straight across, from blue on the left to powder blue
 * on the right.
 */
const LEFT = { x: 0, y: 0 };
const RIGHT = { x: 1, y: 0 };

/**
 * One round dims the button to 75% and back in 1.5 seconds. A million rounds last about 17 days,
 * so in practice it pulses until the menu closes and the style is taken away.
 */
const pulse = {
  animationName: { '0%': { opacity: 1 }, '50%': { opacity: 0.75 }, '100%': { opacity: 1 } },
  animationDuration: 1500,
  animationIterationCount: 1_000_000,
} as const;

/**
 * `user` may shrink, so a long user name is cut off on its one line and leaves room for the app's
 * name and version.
 */
const styles = StyleSheet.create({
  company: { minHeight: TOUCH, alignItems: 'center', justifyContent: 'center', paddingHorizontal: space.m },
  name: { ...type.body, fontWeight: '600', color: 'white' },
  line: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    gap: space.s,
    paddingHorizontal: space.s,
    paddingVertical: space.xs,
  },
  user: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: space.xs },
  small: { ...type.small, color: shade.quiet },
});
