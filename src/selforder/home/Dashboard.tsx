/*
 * Lays out the start screen: the company name over a coloured band, then a scrolling page with
 * banners, shortcuts and earlier purchases. The data comes from useHome, and this code keeps no
 * state but the measured width of the banners. The shortcuts lead to other screens by route name,
 * while a purchased product opens through its own card.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { COLOR_BLUE, COLOR_POWERBLUE } from '@/foundation/constants/colours';
import { runtime } from '@/foundation/state/flags';
import { navigate } from '@/navigation/go';
import { Carousel } from '@/widgets/carousel/Carousel';
import { itemWidth, slideHeight } from '@/widgets/carousel/CarouselMetrics';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { corner, raised, shade, space, type } from '@/widgets/theme';
import { BannerSlide } from '../BannerSlide';
import { BoughtProducts } from './BoughtProducts';
import { homeTexts } from './homeTexts';
import { useHome } from './useHome';

/**
 * The const assertion keeps the literal types, so a route can be checked against the known screens
 * and a text against the keys of homeTexts. Routes also serve as React keys and must differ from
 * one another.
 */
const shortcuts = [
  { route: 'Product', text: 'products', icon: 'apps' },
  { route: 'Search', text: 'search', icon: 'search' },
  { route: 'UserOrderView', text: 'orders', icon: 'receipt-long' },
] as const;

/**
 * The carousel needs its width as a number, so an empty view is laid out and measured first, and
 * the slides follow in the next render.
 */
const Banners = ({ banners }: { banners: readonly string[] }) => {
  // Zero means not measured yet. A rotation or resize calls onLayout again and updates it.
  const [width, setWidth] = useState(0);
  // Without banners a single slide with the placeholder picture fills the place, so the carousel
  // doesn't get an empty list.
  const shown = banners.length > 0 ? banners : [runtime.noProductImg ?? ''];
  return (
    <View onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      {width > 0 && (
        <Carousel
          items={shown}
          renderItem={(illustration, place) => <BannerSlide data={{ illustration }} even={place % 2 === 1} />}
          width={width}
          height={slideHeight}
          itemWidth={itemWidth}
          loop
          autoplay
          sideScale={0.94}
          sideOpacity={0.7}
        />
      )}
    </View>
  );
};

/** The start screen for customers who place their own orders. */
export const Dashboard = () => {
  const texts = homeTexts();
  // The purchases start out empty and arrive later, so their heading and list are left out until
  // there is at least one.
  const { company, banners, bought } = useHome();
  return (
    <View style={styles.screen}>
      <LinearGradient colors={BAND} style={styles.band} />
      <View style={styles.top}>
        <PlainText role="heading" numberOfLines={2} style={styles.company}>
          {company}
        </PlainText>
        <View style={styles.divider} />
      </View>
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.page}>
        <Banners banners={banners} />
        <View style={styles.shortcuts}>
          {shortcuts.map(({ route, text, icon }) => (
            <Touch key={route} onPress={() => navigate(route)} style={styles.shortcut}>
              <Icon name={icon} size={28} color={shade.accent} />
              <PlainText style={styles.label}>{texts[text]}</PlainText>
            </Touch>
          ))}
        </View>
        {bought.length > 0 && (
          <View>
            <PlainText role="heading" style={styles.heading}>
              {texts.bought}
            </PlainText>
            <BoughtProducts products={bought} />
          </View>
        )}
      </ScrollView>
    </View>
  );
};

/**
 * Declared below the component that uses it, which works because Dashboard reads it when
 * rendering, after the module has loaded. As a constant outside the component, the gradient gets
 * the same array at each render.
 */
const BAND = [COLOR_BLUE, COLOR_POWERBLUE] as const;

/**
 * The band is positioned absolutely and so takes no room in the layout; it comes first in the
 * screen, which puts it behind the rest. The white company name and divider rely on it for
 * contrast, since the screen's own ground is a separate colour.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: shade.ground },
  band: { position: 'absolute', top: 0, left: 0, right: 0, height: '50%' },
  top: { gap: space.xs, paddingHorizontal: space.m, paddingVertical: space.m },
  company: { ...type.heading, color: 'white' },
  divider: { width: 40, height: 3, backgroundColor: 'white' },
  page: { gap: space.m, paddingBottom: 80 },
  shortcuts: {
    flexDirection: 'row',
    marginHorizontal: space.m,
    borderRadius: corner.m,
    backgroundColor: shade.paper,
    ...raised,
  },
  shortcut: { flex: 1, alignItems: 'center', gap: space.xs, paddingVertical: space.m },
  label: { ...type.small, fontWeight: '600', color: shade.ink },
  heading: { ...type.title, color: shade.ink, paddingHorizontal: space.m, paddingBottom: space.s },
});
