import { afterAll, expect, it } from 'vitest';
import { answerDialog, currentDialog, watchDialogs } from '@/platform/dialogs';
import { openTestOffice, workFor } from '@/server/testOffice';
import { contains } from '@/storage/engine/conditions';
import { companyDB } from '@/storage/files/companyDB';
import { EMPTY_FORM } from './customerForm';

const office = await openTestOffice();
const { createCustomer } = await import('./createCustomer');

afterAll(office.close);

const form = { ...EMPTY_FORM, cust_company_name: 'Kedai Baru' };
const isHere = () => companyDB().from('customer_table').where({ cust_company_name: 'Kedai Baru' }).exists();

it('does not store a new customer in another company that the user switched to meanwhile', async () => {
  await workFor('serimaju', '2');
  await office.misbehave({ match: 'POST mobile/customer', do: 'delay', ms: 100 });
  const creating = createCustomer(form, true);
  await workFor('KinabaluHW', '2');
  expect(await creating).toBe(false);
  expect(isHere()).toBe(false);

  expect(await createCustomer(form, true)).toBe(true);
  expect(isHere()).toBe(true);
});

it.each([
  {
    lost: 'the reply',
    name: 'Kedai Senja ',
    faults: [{ do: 'dropAfter' }],
    pressed: ['RETRY', 'USE THIS CUSTOMER'],
  },
  {
    lost: 'the request',
    name: 'Kedai Subuh',
    faults: [{ do: 'dropBefore' }, { match: 'mobile/customer/search', do: 'answer', reply: { result: 1 } }],
    pressed: ['RETRY'],
  },
] as const)('creates a customer once after losing $lost', async ({ name, faults, pressed }) => {
  await workFor('serimaju', '2');
  const answers: string[] = [];
  const stop = watchDialogs(() => {
    const { id, buttons = [] } = currentDialog() ?? {};
    if (!id) return;
    answers.push(buttons.at(-1)?.text ?? '');
    queueMicrotask(() => answerDialog(id, buttons.length - 1));
  });
  await office.misbehave(...faults.map((fault) => ({ match: 'POST mobile/customer', ...fault })));
  const creating = createCustomer({ ...EMPTY_FORM, cust_company_name: name }, true);
  expect(await creating.finally(stop)).toBe(true);
  expect(answers).toEqual(pressed);
  const created = companyDB().from('customer_table').where(contains('cust_company_name', name));
  expect(created.count()).toBe(1);
});

it('sends the shipping address in capitals, and the billing address as typed', async () => {
  await workFor('serimaju', '2');
  const typed = { cust_company_name: 'Kedai Lama', billing_city: 'Ipoh', shipping_city: 'Taiping' };
  expect(await createCustomer({ ...EMPTY_FORM, ...typed }, false)).toBe(true);
  const customer = companyDB().from('customer_table').where({ cust_company_name: 'Kedai Lama' }).first();
  expect(customer).toMatchObject({ billing_city: 'Ipoh', shipping_city: 'TAIPING' });
});
