/*
 * Holds the state of the drawer and puts its parts together. Opening it updates `isOpen` and
 * raises `openings`, which lets the memoised menu render with current data. Entering the screen is
 * a separate path: it decides whether a driver or warehouse must be chosen and passes on server
 * notices, whose actions can open a menu item, log out, switch company or start a download. The
 * two starters are drawn outside the rows, so they can appear before the menu has been drawn.
 */
import { memo, startTransition, useEffect, useReducer, useState } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { readCustomersAhead } from '@/customers/readAhead';
import { NO } from '@/foundation/constants/values';
import { flags, isOn } from '@/foundation/state/flags';
import { untilIdle } from '@/foundation/state/untilIdle';
import type { DrawerRoute } from '@/navigation/routes';
import { useOnEntering } from '@/navigation/useOnEntering';
import { useOnDrawer } from '@/navigation/useScreen';
import { checkForNotice } from '@/server/pages/account';
import { itemThatOpens } from '@/startup/menuEntries';
import { readPreference, storePreference } from '@/storage/access/userPreferences';
import { activeRole, activeSalesperson } from '@/storage/files/companyList';
import { ToggleMark } from '@/widgets/Toggle';
import { shade } from '@/widgets/theme';
import { useInsets } from '@/widgets/useInsets';
import { useTexts } from '@/widgets/useTexts';
import { showNotices } from '../frame/showNotices';
import { CashSalesStarter } from '../starters/CashSalesStarter';
import { needsDriver, needsWarehouse } from '../starters/needs';
import { TechnicianStarter } from '../starters/TechnicianStarter';
import { CompanyLogo } from './CompanyLogo';
import { Crew } from './Crew';
import { logout, showCompanies } from './companies';
import { DrawerFooter } from './DrawerFooter';
import { InstantInventory } from './InstantInventory';
import { Menu } from './Menu';
import { MenuRow } from './MenuRow';
import { openItem } from './openItem';
import { useInstantInventory } from './useInstantInventory';
import { useLocationSharing } from './useLocationSharing';

interface SideDrawerProps {
  /** The drawer route that is open. */
  active: DrawerRoute;
}

/** The staff's main menu. It is rendered again each time it opens, so it can read its data directly. */
export const SideDrawer = memo(({ active }: SideDrawerProps) => {
  const texts = useTexts();
  const { top } = useInsets();
  const [isOpen, setIsOpen] = useState(false);
  // Goes from false to true once, either when the app is idle or at the first opening, whichever
  // comes first. The rows then stay mounted.
  const [hasRows, setHasRows] = useState(false);
  const [openings, setOpenings] = useState(0);
  const [choosesCrew, setChoosesCrew] = useState(false);
  const [choosesWarehouse, setChoosesWarehouse] = useState(false);
  // Preferences are read during rendering and are not React state, so storing one needs this push
  // to become visible.
  const [, drawAgain] = useReducer((count: number) => count + 1, 0);
  // Kept here and not in the bar, because the bar disappears during online search and a notice can
  // also start the download. A running download keeps its state either way.
  const inventory = useInstantInventory(isOpen);
  const role = Number(activeRole());
  const canSearchOnline = isOn(flags.app_online_search);
  // False whenever the flag is off, even if the preference is still stored as on; the download bar
  // is then shown.
  const searchesOnline = canSearchOnline && readPreference('searchesOnline');

  useLocationSharing();
  // The first screen opens sooner without the menu's rows.
  useEffect(() => {
    // As a transition, drawing the rows can be interrupted by more urgent updates such as a tap.
    untilIdle().then(() => startTransition(() => setHasRows(true)));
  }, []);
  // Closing just updates `isOpen`. `openings` stays the same, so the menu is not drawn again while
  // it slides out.
  useOnDrawer((opens) => {
    setIsOpen(opens);
    if (!opens) return;
    // Needed when the user opens the drawer before the app has been idle; otherwise it would open
    // empty.
    setHasRows(true);
    setOpenings((count) => count + 1);
  });
  // `performNoticeAction` is declared further down, so this callback must not run until rendering
  // has passed that point.
  useOnEntering(() => {
    readCustomersAhead();
    setChoosesCrew(needsDriver(flags));
    setChoosesWarehouse(needsWarehouse(role, flags));
    showNotices(checkForNotice(NO, false, activeSalesperson()), performNoticeAction);
  });

  // An action that matches a menu item takes precedence over the three fixed names. An unknown
  // action does nothing.
  const performNoticeAction = (action: string) => {
    const item = itemThatOpens(action);
    if (item) openItem(item);
    else if (action === 'logout') logout();
    else if (action === 'showCompanies') showCompanies();
    else if (action === 'instantDownloadInv') inventory.download();
  };

  // Stores the opposite of the value from the last render, so the redraw is also what makes a
  // second tap switch back.
  const toggleOnlineSearch = () => {
    storePreference('searchesOnline', !searchesOnline);
    drawAgain();
  };

  // If both choices are due, the crew comes first: the warehouse starter waits for `choosesCrew`
  // to turn false, so that two dialogs do not open together.
  return (
    <View
      role="navigation"
      aria-hidden={!isOpen}
      style={[styles.drawer, { paddingTop: top }, !isOpen && closed]}
    >
      {hasRows && (
        <>
          <CompanyLogo isShown={isOpen} />
          <Menu role={role} active={active} onLogout={logout} openings={openings} />
          {!searchesOnline && <InstantInventory {...inventory} />}
          <Crew onPress={() => setChoosesCrew(true)} />
          {canSearchOnline && (
            <MenuRow
              label={texts.go_online}
              icon={['wifi', 'antdesign']}
              role="switch"
              aria-checked={searchesOnline}
              onPress={toggleOnlineSearch}
            >
              <ToggleMark value={searchesOnline} />
            </MenuRow>
          )}
          <DrawerFooter isShown={isOpen} />
        </>
      )}
      {choosesCrew && <CashSalesStarter open onDismiss={() => setChoosesCrew(false)} />}
      {choosesWarehouse && !choosesCrew && (
        <TechnicianStarter open onDismiss={() => setChoosesWarehouse(false)} />
      )}
    </View>
  );
});

/** Prevents keyboard focus in the closed menu in browsers. The delay keeps it visible while it slides out. */
const closed = Platform.select<object>({
  web: { visibility: 'hidden', transitionProperty: 'visibility', transitionDelay: '300ms' },
});

/**
 * `closed` is applied after these styles and is undefined outside browsers. On opening it is
 * dropped together with its delay, so the menu becomes visible at once.
 */
const styles = StyleSheet.create({
  drawer: { flex: 1, backgroundColor: shade.paper, borderRightWidth: 1, borderRightColor: shade.line },
});
