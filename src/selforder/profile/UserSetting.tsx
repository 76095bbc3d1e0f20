/*
 * Draws the settings screen of a self-ordering customer and carries out what its rows offer:
 * opening another screen or a dialog, downloading data, or logging out. Both dialogs hang on one
 * piece of state, and both downloads go through useDownloads, whose running flags come back as the
 * progress text of their rows. Logging out lives outside the component because it needs none of
 * the screen's state, only a fixed order of steps.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { notify } from '@/foundation/messages';
import { runtime } from '@/foundation/state/flags';
import type { TextKey } from '@/foundation/texts/UiTexts';
import { navigate } from '@/navigation/go';
import { useOnFocus } from '@/navigation/useScreen';
import { unsentAtLogout } from '@/outbox/listUnsent';
import { keepAwake } from '@/platform/keepAwake';
import { DownloadManager } from '@/server/sync/DownloadManager';
import { downloadCustomerInfo } from '@/server/sync/downloads';
import { DownloadRow } from '@/settings/downloads/DownloadRow';
import { useDownloads } from '@/settings/downloads/useDownloads';
import { SecureLoginRow } from '@/settings/lock/SecureLoginRow';
import { ChangePasswordModal, tellPasswordChange } from '@/settings/password/ChangePasswordModal';
import { ResetPanel } from '@/settings/reset/ResetPanel';
import { AppJson } from '@/startup/AppJson';
import { Heart } from '@/startup/Heart';
import { logOut } from '@/startup/identity';
import { Icon } from '@/widgets/Icon';
import { ListRow } from '@/widgets/ListRow';
import { PlainText } from '@/widgets/PlainText';
import { shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { ShopBar } from '../ShopBar';
import { profileTexts } from './profileTexts';

/**
 * These are text keys, not finished texts, so the wording isn't fixed when the module loads.
 * ResetPanel receives them as its lines.
 */
const LOST: readonly TextKey[] = ['reset_2', 'reset_5', 'reset_6', 'reset_7', 'reset_8'];

/**
 * The unsent work is looked up before logOut, while the user is still logged in. The result is
 * held back until after the move to Login, so that the notice follows the change of screen. If
 * there is nothing to report, no notice appears.
 */
const leave = async (): Promise<void> => {
  const unsent = await unsentAtLogout();
  await logOut();
  navigate('Login');
  if (unsent) notify(unsent, { tone: 'info' });
};

/** The settings for customers who place their own orders. */
export const UserSetting = () => {
  const texts = useTexts();
  const own = profileTexts();
  // The names passed to start below, "company" and "profile", are the same ones read from running.
  // Rename one in both places, or its row stops showing progress.
  const { running, start } = useDownloads();
  // One value for both dialogs means that they can't be open together; undefined means that
  // neither is.
  const [dialog, setDialog] = useState<'password' | 'reset'>();
  const close = () => setDialog(undefined);
  useOnFocus(keepAwake);

  // Heart.refresh waits for start to finish, so it runs after the download and not alongside it.
  const updateCompany = async (): Promise<void> => {
    await start('company', DownloadManager.updateGeneralInfo);
    await Heart.refresh();
  };
  // Shared by the rows that lead further. The reset row builds its own chevron because it needs
  // the danger colour.
  const more = <Icon name="chevron-right" size={24} color={shade.quiet} />;
  return (
    <View style={styles.screen}>
      <ShopBar title={texts.setting}>
        <Icon name="account-circle" size={24} color={shade.quiet} />
        <PlainText numberOfLines={1} style={styles.user}>
          {String(runtime.username ?? '').toUpperCase()}
        </PlainText>
      </ShopBar>
      <ScrollView>
        <ListRow
          title={own.profile}
          subtitle={own.profile_info}
          start="storefront"
          end={more}
          onPress={() => navigate('UserProfile')}
        />
        <SecureLoginRow />
        <ListRow
          title={own.password}
          subtitle={own.password_info}
          start="key"
          end={more}
          onPress={() => setDialog('password')}
        />
        <PlainText style={styles.section}>{`${own.housekeeping} v${AppJson.version}`}</PlainText>
        <DownloadRow
          title={own.updates}
          subtitle={own.updates_info}
          progress={running.company && own.updating}
          onPress={updateCompany}
        />
        <DownloadRow
          title={own.update_profile}
          subtitle={own.update_profile_info}
          progress={running.profile && own.updating}
          onPress={() => start('profile', () => downloadCustomerInfo())}
        />
        <ListRow
          danger
          title={texts.reset_title}
          start="delete-forever"
          end={<Icon name="chevron-right" size={24} color={shade.danger} />}
          onPress={() => setDialog('reset')}
        />
        <ListRow title={texts.logout} start="logout" onPress={leave} />
      </ScrollView>
      <ChangePasswordModal
        open={dialog === 'password'}
        onClose={close}
        onSaveDone={(outcome) => {
          // The dialog is dismissed before the outcome is told, so the message belongs to the
          // settings screen.
          close();
          tellPasswordChange(outcome);
        }}
      />
      <ResetPanel open={dialog === 'reset'} onClose={close} lines={LOST} />
    </View>
  );
};

/**
 * The width limit on user, together with the single line of its text, keeps a long username from
 * crowding out the title in the bar.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: shade.paper },
  user: { ...type.small, fontWeight: '700', color: shade.quiet, maxWidth: 140, padding: space.s },
  section: {
    ...type.small,
    fontWeight: '700',
    color: shade.quiet,
    paddingHorizontal: space.m,
    paddingTop: space.l,
    paddingBottom: space.s,
  },
});
