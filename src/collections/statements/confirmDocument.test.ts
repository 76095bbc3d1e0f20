/*
 * Runs `confirmDocument` against a test office that can delay or drop replies. The tests cover a
 * change of company during the upload and a second signing after a lost reply.
 */
import { afterAll, expect, it, vi } from 'vitest';
import { openTestOffice, workFor } from '@/server/testOffice';

/**
 * The office must be open before the modules below are loaded. Static imports would be evaluated
 * first, hence the dynamic ones.
 */
const office = await openTestOffice();
const { confirmDocument } = await import('./confirmDocument');
const { getSignedDoc } = await import('@/server/pages/documents');

afterAll(office.close);

it('confirms a document at its own company, even if the user switches to another one meanwhile', async () => {
  await workFor('serimaju', '2');
  // Keeps the upload pending while the company is switched on the next lines.
  await office.misbehave({ match: 'uploadSalespersonImage', do: 'delay', ms: 100 });
  const confirming = confirmDocument({ code: 'IV-00013', type: 'Invoice' }, 'data:image/png;base64,AAAA');
  await workFor('KinabaluHW', '2');
  expect(await confirming).toBeUndefined();
  await workFor('serimaju', '2');
  expect(await getSignedDoc('300-A001')).toMatchObject({ invoice: [{ invoice_code: 'IV-00013' }] });
});

it.each(['uploadSalespersonImage', 'signDocuments'])(
  'stores one signature when a document is signed again after %s had no reply',
  async (match) => {
    await office.reset();
    await workFor('serimaju', '2');
    await office.misbehave({ match, do: 'dropAfter' });
    const confirm = () =>
      confirmDocument({ code: 'IV-00013', type: 'Invoice' }, 'data:image/png;base64,AAAA');
    // Fakes the date alone, so real timers keep running. The jump of a minute would give a
    // clock-based file name a different value.
    vi.useFakeTimers({ toFake: ['Date'] });
    // Matches either failed step, `not_uploaded` or `not_confirmed`, since the case decides which
    // request loses its reply.
    expect(await confirm()).toMatch(/^not_/);
    vi.setSystemTime(Date.now() + 60_000);
    expect(await confirm()).toBeUndefined();
    vi.useRealTimers();
    expect(await office.received('uploadSalespersonImage')).toHaveLength(1);
  },
);
