/*
 * Makes a link with which a customer can pay on another phone, and keeps it until forget is
 * called. Each request logs in, asks for a shared session and turns its id into an address; a
 * failure at one of these steps becomes a text with an offer to retry.
 */
import { useState } from 'react';
import { wv_SharedPayment } from '@/foundation/constants/endpoints';
import { offerToRetry } from '@/foundation/messages';
import { v3api_createPaymentShareLink, v3api_postAuth } from '@/server/rest/v3api_post';
import { companyDB } from '@/storage/files/companyDB';
import { paymentText } from './paymentTexts';

/** Creates a page where the customer pays on their own phone. Each link has its own session. */
const newLink = async (paymentId: string): Promise<{ link: string } | { fault: string }> => {
  const login = await v3api_postAuth();
  // A login that isn't an object has failed; without a token no session is requested.
  const token = typeof login === 'object' ? login.token : undefined;
  const reply = token ? await v3api_createPaymentShareLink(token, paymentId) : undefined;
  if (!reply) return { fault: paymentText('no_link') };
  const session = typeof reply.data === 'object' ? reply.data.session_id : undefined;
  // The back office's own message comes first, and an empty one gives way to the general text.
  return session ? { link: wv_SharedPayment(session) } : { fault: reply.message || paymentText('no_link') };
};

export const useShareLink = (paymentId: string) => {
  const [link, setLink] = useState('');
  const [isMaking, setMaking] = useState(false);

  const share = async (): Promise<void> => {
    setMaking(true);
    const made = await newLink(paymentId);
    setMaking(false);
    // A retry runs share from the start, with a new login.
    if ('fault' in made) return offerToRetry(made.fault, share);
    // Recorded only after a link was made, and before it is shown.
    companyDB().from('salesperson_payment').where({ payment_id: paymentId }).update({ has_link: true });
    setLink(made.link);
  };

  return { link, isMaking, share, forget: () => setLink('') };
};
