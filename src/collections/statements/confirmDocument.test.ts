import { afterAll, expect, it } from 'vitest';
import { openTestOffice, workFor } from '@/server/testOffice';

const office = await openTestOffice();
const { confirmDocument } = await import('./confirmDocument');
const { getSignedDoc } = await import('@/server/pages/documents');

afterAll(office.close);

it('confirms a document at its own company, also when somebody goes over to another one meanwhile', async () => {
  await workFor('serimaju', '2');
  await office.misbehave({ match: 'uploadSalespersonImage', do: 'delay', ms: 100 });
  const confirming = confirmDocument({ code: 'IV-00013', type: 'Invoice' }, 'data:image/png;base64,AAAA');
  await workFor('KinabaluHW', '2');
  expect(await confirming).toBeUndefined();
  await workFor('serimaju', '2');
  expect(await getSignedDoc('300-A001')).toMatchObject({ invoice: [{ invoice_code: 'IV-00013' }] });
});
