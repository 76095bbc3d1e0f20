import { EVENT_NETWORK_LISTENER } from '@/foundation/constants/events';
import { EventBus } from '@/foundation/state/EventBus';
import { report } from '@/platform/report';
import { openCompanyFile } from '@/storage/files/activeStore';
import { fileOf } from '@/storage/files/companyList';
import { companiesWithUnsent } from '@/storage/files/unsentCompanies';
import { sendWaiting } from './sendAll';

/** Sends the waiting records of all companies and users of this device. */
export const sendAllWaiting = async (): Promise<void> => {
  for (const company of companiesWithUnsent()) {
    try {
      await sendWaiting(await openCompanyFile(fileOf(company)), company);
    } catch (error) {
      report(error, `sending the waiting records of ${company}`);
    }
  }
};

const MINUTE = 60_000;

/**
 * Sends waiting records every minute and when the connection returns, even without a login. Returns a
 * function that stops it.
 */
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
