import { notify, tellMissing } from '@/foundation/messages';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { ownTexts } from '@/foundation/texts/ownTexts';
import { show } from './go';

const visitText = ownTexts({ en: { open: 'Check-in' }, zh: { open: '前往签到' } });

const openVisit = (): void => show('Checkin');

/** Some companies only allow the customer being visited. It is changed on the visit's screen. */
export const followVisit = (hasCustomer: boolean): void => {
  const { follow_checkin_cust, create_checkin } = currentLanguage.language();
  if (!hasCustomer) void tellMissing(create_checkin, openVisit);
  else notify(follow_checkin_cust, { tone: 'info', action: { text: visitText('open'), onPress: openVisit } });
};
