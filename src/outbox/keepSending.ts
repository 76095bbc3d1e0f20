import { EVENT_NETWORK_LISTENER } from '@/foundation/constants/events';
import { EventBus } from '@/foundation/state/EventBus';
import { report } from '@/platform/report';
import { openCompanyFile } from '@/storage/files/activeStore';
import { fileOf } from '@/storage/files/companyList';
import { companiesWithUnsent } from '@/storage/files/unsentCompanies';
import { sendWaiting } from './sendAll';

/** Sends what waits in all companies of this device, whoever works for which of them. */
export const sendAllWaiting = async (): Promise<void> => {
  for (const company of companiesWithUnsent()) {
    try {
      await sendWaiting(await openCompanyFile(fileOf(company)), company);
    } catch (error) {
      report(error, `sending what waits for ${company}`);
    }
  }
};

const MINUTE = 60_000;

/** Sends it each minute, and at once when the connection is back, also while nobody is logged in. */
export const keepSending = (): (() => void) => {
  let isConnected = false;
  const timer = setInterval(sendAllWaiting, MINUTE);
  const listener = EventBus.addEventListener(EVENT_NETWORK_LISTENER, (state) => {
    const wasConnected = isConnected;
    isConnected = Object(state).isConnected === true;
    if (isConnected && !wasConnected) sendAllWaiting();
  });
  return () => {
    clearInterval(timer);
    EventBus.removeEventListener(listener);
  };
};
