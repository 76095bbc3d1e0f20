import { StyleSheet, View } from 'react-native';
import { runtime } from '@/foundation/state/flags';
import { LuImage } from '@/widgets/LuImage';
import { shade } from '@/widgets/theme';
import { DRAWER_WIDTH } from '../navigation/drawerWidth';

/** A square one would leave the menu little room. */
const HIGHEST = 96;

const OWN: number = require('../../../assets/app/icon.png');

/** The company's, or the app's own until there is one. */
export const CompanyLogo = () => (
  <View style={styles.place}>
    <LuImage
      source={runtime.logo ? { uri: runtime.logo } : OWN}
      width={DRAWER_WIDTH}
      maxHeight={HIGHEST}
      resizeMode="contain"
    />
  </View>
);

const styles = StyleSheet.create({
  place: { alignItems: 'center', borderBottomWidth: 1, borderBottomColor: shade.line },
});
