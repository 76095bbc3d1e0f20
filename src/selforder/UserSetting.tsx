/*
 * Offers a customer the way to log out, under a heading and above a notice for what isn't built.
 * The row waits for the logout before it opens the login screen.
 */
import { StyleSheet, View } from 'react-native';
import { logOut } from '@/shell/login/identity';
import { navigate } from '@/shell/navigation/go';
import { NotBuilt } from '@/shell/navigation/NotBuilt';
import { ListRow } from '@/widgets/ListRow';
import { PlainText } from '@/widgets/PlainText';
import { shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';

const leave = async (): Promise<void> => {
  // Awaited so that Login opens only once the logout is complete; if it fails, the user stays on
  // this screen.
  await logOut();
  navigate('Login');
};

/** The settings of a customer who orders for himself. */
export const UserSetting = () => {
  const texts = useTexts();
  return (
    <View style={styles.page}>
      <PlainText role="heading" style={styles.title}>
        {texts.setting}
      </PlainText>
      <ListRow title={texts.logout} start="logout" onPress={leave} />
      <NotBuilt text="frame_rest_not_built" />
    </View>
  );
};

const styles = StyleSheet.create({
  page: { flex: 1 },
  title: { ...type.heading, color: shade.ink, padding: space.m },
});
