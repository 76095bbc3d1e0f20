import { HeaderBackContext } from '@react-navigation/elements';
import { type ParamListBase, useIsFocused, useRoute } from '@react-navigation/native';
import { createNativeStackNavigator, type NativeStackNavigationProp } from '@react-navigation/native-stack';
import { type PropsWithChildren, useContext, useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Texts } from '@/foundation/texts/UiTexts';
import { DrawerButton } from '@/navigation/DrawerButton';
import { frameText } from '@/navigation/frameTexts';
import type { Route } from '@/navigation/route';
import { type AreaName, type ScreenName, stacksOf } from '@/navigation/routes';
import { IsShown, KeepScreen } from '@/navigation/shownArea';
import { COLUMN, useIsDesk } from '@/widgets/column';
import { ErrorBoundary } from '@/widgets/ErrorBoundary';
import { shade } from '@/widgets/theme';
import { useInert } from '@/widgets/useInert';
import { useInsets } from '@/widgets/useInsets';
import { useTexts } from '@/widgets/useTexts';
import { BrokenPage } from './BrokenPage';
import { ScreenHeader } from './ScreenHeader';
import { componentOf } from './screens';

const { Navigator, Screen } = createNativeStackNavigator<ParamListBase>();

interface ScreenPlaceProps extends PropsWithChildren {
  /** Whether the screen stays rendered while another area is shown, even without unsaved changes. */
  isKept: boolean;
  clearTop: boolean;
  clearBottom: boolean;
}

/**
 * The drawer has many stacks, so their screens are only rendered while the stack is shown, or while they
 * have unsaved changes. Its navigation state is kept. Padding keeps screens clear of the system bars.
 */
const ScreenPlace = ({ isKept, clearTop, clearBottom, children }: ScreenPlaceProps) => {
  const isShown = useContext(IsShown);
  const [hasUnsaved, setHasUnsaved] = useState(false);
  const place = useInert(!isShown);
  const { top, bottom } = useInsets();
  const isDesk = useIsDesk();
  const strips = { paddingTop: clearTop ? top : 0, paddingBottom: clearBottom ? bottom : 0 };
  return (
    (isShown || isKept || hasUnsaved) && (
      <View ref={place} style={[styles.place, isDesk && styles.desk, strips]}>
        <View style={styles.screen}>
          <KeepScreen value={setHasUnsaved}>{children}</KeepScreen>
        </View>
      </View>
    )
  );
};

type Navigation = NativeStackNavigationProp<ParamListBase>;

interface BrokenScreenProps {
  error: unknown;
  onRetry: () => void;
  navigation: Navigation;
  /** The screen usually renders its own header, which is missing after an error. */
  isBare: boolean;
}

/** Shows a header with a back button if the screen has none. */
const BrokenScreen = ({ navigation, isBare, ...others }: BrokenScreenProps) => {
  useLayoutEffect(() => {
    if (!isBare) return;
    navigation.setOptions({ headerShown: true });
    return () => navigation.setOptions({ headerShown: false });
  }, [navigation, isBare]);
  return <BrokenPage {...others} />;
};

/** Turns "StockTransferItems" into "Stock transfer items". */
const wordsOf = (name: string): string =>
  name.replace(/([a-z])([A-Z])(?=[a-z])/g, (_, end, start) => `${end} ${start.toLowerCase()}`);

const headerOf = ({ header, title }: Route<ScreenName>, name: string, texts: Texts) => ({
  title: title ? frameText(texts, title) : wordsOf(name),
  headerShown: header !== 'bare',
});

/** Screens that pass functions to those above them, which only work while the screen is rendered. */
const CALLED_BACK: readonly (ScreenName | undefined)[] = [
  'Payment',
  'PhotoGallery',
  'OutstandingSO',
  'StockTransfer',
];

const isCovered = (navigation: Navigation, key: string): boolean =>
  navigation.getState().routes.at(-1)?.key !== key;

/** The stack of screens of the current drawer route or tab. */
const AreaStack = ({ area }: { area: AreaName }) => {
  const texts = useTexts();
  const routes = stacksOf(area)[useRoute().name] ?? {};
  const isShown = useIsFocused();
  const startButton = () => area === 'Drawer' && <DrawerButton />;
  return (
    <IsShown value={isShown}>
      {/* The link back to the login is new at each navigation, which would render all stacks again. */}
      <HeaderBackContext value={undefined}>
        <Navigator
          screenOptions={{
            // Screens have their own back buttons, which save or ask first.
            gestureEnabled: false,
            header: (props) => <ScreenHeader {...props} />,
          }}
          screenLayout={({ options, navigation, route: { name, key }, children }) => (
            <ScreenPlace
              isKept={
                area === 'Tab' || (CALLED_BACK.includes(routes[name]?.screen) && isCovered(navigation, key))
              }
              clearTop={options.headerShown === false}
              clearBottom={area === 'Drawer'}
            >
              <ErrorBoundary
                what={name}
                fallback={(error, retry) => (
                  <BrokenScreen
                    error={error}
                    onRetry={retry}
                    navigation={navigation}
                    isBare={routes[name]?.header === 'bare'}
                  />
                )}
              >
                {children}
              </ErrorBoundary>
            </ScreenPlace>
          )}
        >
          {Object.entries(routes).map(([name, route]) => (
            <Screen
              key={name}
              name={name}
              getComponent={() => componentOf(route.screen)}
              getId={({ params }) => Object(params)[route.record ?? '']}
              options={({
                navigation,
                route: { key },
              }: {
                navigation: Navigation;
                route: { key: string };
              }) => ({
                ...headerOf(route, name, texts),
                // On the first screen a back button would lead to the login.
                ...((route.header === 'menu' || navigation.getState().routes[0]?.key === key) && {
                  headerLeft: startButton,
                }),
              })}
            />
          ))}
        </Navigator>
      </HeaderBackContext>
    </IsShown>
  );
};

export const DrawerStack = () => <AreaStack area="Drawer" />;
export const TabStack = () => <AreaStack area="Tab" />;

const styles = StyleSheet.create({
  place: { flex: 1, alignItems: 'center', backgroundColor: shade.paper },
  desk: { backgroundColor: shade.ground },
  screen: { flex: 1, width: '100%', maxWidth: COLUMN, backgroundColor: shade.paper },
});
