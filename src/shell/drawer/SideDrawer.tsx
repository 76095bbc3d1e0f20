/*
 * Lists the drawer's routes as plain rows under their own names, in the order of the keys of
 * `areas.Drawer`, and marks the one that is shown.
 */
import { ScrollView } from 'react-native';
import { ListRow } from '@/widgets/ListRow';
import { navigate } from '../navigation/go';
import { areas, type DrawerRoute } from '../navigation/routes';

interface SideDrawerProps {
  /** The drawer route that is shown. */
  active: DrawerRoute;
}

export const SideDrawer = ({ active }: SideDrawerProps) => (
  <ScrollView>
    {(Object.keys(areas.Drawer) as DrawerRoute[]).map((route) => (
      <ListRow key={route} title={route} selected={route === active} onPress={() => navigate(route)} />
    ))}
  </ScrollView>
);
