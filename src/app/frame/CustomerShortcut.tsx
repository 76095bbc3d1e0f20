/*
 * Follows the customer announced by `EVENT_SHOW_CUSTOMER_INFO` and offers a floating button that
 * opens their details. It shows nothing without a customer or without the user's preference.
 */
import { useState } from 'react';
import { EVENT_SHOW_CUSTOMER_INFO } from '@/foundation/constants/events';
import { NOT_EXIST } from '@/foundation/constants/values';
import { readPreference } from '@/storage/access/userPreferences';
import { useStored } from '@/storage/useStored';
import { useEvent } from '@/widgets/useEvent';
import { useTexts } from '@/widgets/useTexts';
import { DragButton } from './DragButton';
import { loadedAreas } from './loadAreas';

/** A button that shows the current customer over any screen, for users who enabled it. */
export const CustomerShortcut = () => {
  const texts = useTexts();
  const [custCode, setCustCode] = useState('');
  const [isOpen, setIsOpen] = useState(false);
  const isWanted = useStored((db) => readPreference('customerShortcut', db), []);

  useEvent(EVENT_SHOW_CUSTOMER_INFO, (code) => {
    // An empty code and `NOT_EXIST` both mean that there is no customer, and are kept as ''.
    const isCustomer = Boolean(code) && code !== NOT_EXIST;
    setCustCode(isCustomer ? String(code) : '');
    // Otherwise the details would open by themselves as soon as the next customer is announced.
    if (!isCustomer) setIsOpen(false);
  });

  if (!custCode || !isWanted) return null;
  // Looked up only once there is a customer to show.
  const CustomerInfoModal = loadedAreas().customerInfoModal();
  return (
    <>
      <DragButton icon="person" label={texts.customer} onPress={() => setIsOpen(true)} />
      <CustomerInfoModal open={isOpen} onDismiss={() => setIsOpen(false)} custCode={custCode} />
    </>
  );
};
