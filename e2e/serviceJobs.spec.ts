/*
 * Takes service jobs through the app as three users see them: a salesperson asks for a visit, a
 * leader assigns it, and a technician moves it, checks in and reports back. Requests are held,
 * dropped or aborted at chosen moments, to check what the screens show before the reply and after
 * a failure. A held request has to be set up before the click that causes it, and is then
 * continued or aborted by the test. The jobs are found by their customer and time, so the hour
 * picked in one step decides what later steps look for.
 */
import type { Locator, Page } from '@playwright/test';
import { day } from '../backoffice/data/clock';
import { dialog, expect, held, press, test } from './app';
import { enterFirst } from './login';
import { openSection } from './takeOrder';

/**
 * `exact` applies to names given as text, and patterns are matched as they are. The first match is
 * taken where a name appears more than once.
 */
const button = (page: Page | Locator, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).first();

/** The new job, which the customer has in addition to existing ones. */
const job = (page: Page) => page.getByRole('button', { name: /^Bakeri Bunga Raya.*11:00PM/ }).first();

const openJobs = async (page: Page, username: string): Promise<void> => {
  await enterFirst(page, username);
  // The office has a notice for the manager.
  if (username === 'manager') await dialog(page).getByRole('button', { name: 'Close' }).last().click();
  await press(page, 'Menu');
  await press(page.getByRole('navigation'), 'Service Request');
  await expect(page.getByRole('button', { name: 'SCHEDULES' })).toBeVisible();
};

test('a service job is requested, assigned, visited and completed', async ({ browser, baseURL, office }) => {
  // Each user gets a separate browser context, so all three stay logged in side by side with
  // storage of their own. The position is granted in advance, so no permission prompt can hold up
  // the check-in.
  const phone = async (username: string): Promise<Page> => {
    const context = await browser.newContext({
      baseURL,
      viewport: { width: 412, height: 915 },
      geolocation: { latitude: 3.1, longitude: 101.62 },
      permissions: ['geolocation'],
    });
    const page = await context.newPage();
    await openJobs(page, username);
    return page;
  };

  // The salesperson requests the job. The reply is lost, so it is sent again.
  const sales = await phone('sales');
  // Opens another section and comes back, to show that the unfinished request is kept.
  const leaveAndReturn = async () => {
    await openSection(sales, 'Sales Order', /^New$/);
    await press(sales, 'Menu');
    await press(sales.getByRole('navigation'), 'Service Request');
    await button(sales, 'CREATE NEW').click();
  };
  await button(sales, 'CREATE NEW').click();
  await button(sales, 'CHOOSE CUSTOMER').click();
  await dialog(sales).getByRole('searchbox').fill('bunga raya');
  await dialog(sales)
    .getByRole('button', { name: /Bakeri Bunga Raya/ })
    .click();
  await button(sales, 'CHOOSE PIC').click();
  await dialog(sales).getByRole('button', { name: 'Rosnah' }).click();
  await button(sales, 'SCHEDULE A TIME').click();
  await dialog(sales).getByRole('group', { name: 'Hour' }).getByText('23').click();
  await dialog(sales).getByRole('button', { name: /^SET/ }).click();
  await sales.getByRole('textbox', { name: 'Site address' }).fill('Back door');
  await sales.getByRole('textbox', { name: 'Contact no.' }).fill('012 555');
  await button(sales, 'REMARK').click();
  await sales.getByRole('textbox', { name: 'Remark' }).fill('Oven is cold');
  await dialog(sales).getByRole('button', { name: 'Done' }).first().click();
  await leaveAndReturn();
  // The office receives the request but its reply is lost. The app reports a failure, although the
  // job exists.
  await office.misbehave({ match: 'POST checkin/sched', do: 'dropAfter' });
  await button(sales, 'SEND').click();
  await expect(sales.getByText('Action saving failed')).toBeVisible();
  const asking = held(sales, /checkin\/schedcust/);
  await press(sales, 'RETRY');
  const question = await asking;
  // The second attempt is still on its way here. Leaving the page must neither lose the form nor
  // stop the sending.
  await leaveAndReturn();
  await expect(sales.getByText('Oven is cold')).toBeVisible();
  await question.continue();
  await expect(sales.getByText('Update is successful')).toBeVisible();
  // After the success the form is empty again and asks for a customer.
  await expect(button(sales, 'CHOOSE CUSTOMER')).toBeVisible();

  // The leader assigns it to a technician.
  const leader = await phone('manager');
  await button(leader, /^Pending jobs/).click();
  await leader.getByRole('tab', { name: /TO ASSIGN/ }).click();
  // The job was sent twice, but the leader must see it once.
  await expect(leader.getByText('Oven is cold')).toHaveCount(1);
  // Late in the evening, the picker starts with the next day.
  const [, date, month] = /(\d+)\/(\d+)\/\d+ 11:00PM/.exec(await job(leader).innerText()) ?? [];
  await job(leader).click();
  await button(leader, 'EDIT').click();
  await button(leader, 'CHOOSE PIC').click();
  await dialog(leader).getByRole('button', { name: 'Hafiz' }).click();
  await leader.getByRole('link', { name: /back/ }).click();
  // Going back with an unsaved change asks first, and this answer stays on the page with the
  // change kept.
  await press(dialog(leader), 'Keep editing');
  const sending = held(leader, /checkin\/sched$/);
  await button(leader, 'SAVE').click();
  const change = await sending;
  // What is typed now would not be sent.
  await expect(leader.getByRole('textbox', { name: 'Contact no.' })).not.toBeEditable();
  await change.continue();
  await expect(leader.getByText('Update is successful')).toBeVisible();

  // The technician visits the customer.
  const tech = await phone('tech');
  await expect(button(tech, 'CREATE NEW')).toBeHidden();
  // Goes one month ahead if the job's month differs from today's, which happens when the next day
  // falls into a new month.
  if (!day().includes(`-${month}-`)) await button(tech, 'Next').click();
  // The conversion drops a leading zero, so a date of 07 presses the button 7.
  await button(tech, String(Number(date))).click();
  await job(tech).click();
  await tech.getByRole('tab', { name: 'CHECK-IN' }).click();
  await button(tech, 'CHECK-IN NOW').click();
  await expect(tech.getByRole('radio', { name: 'IN', exact: true })).toBeChecked();
  await expect(tech.getByText('OVEN IS COLD')).toBeVisible();
  await button(tech, 'Person to meet').click();
  await tech.getByRole('textbox', { name: 'Person to meet' }).fill('Noraini');
  await dialog(tech).getByRole('button', { name: 'Done' }).first().click();
  await tech.getByRole('radio', { name: 'Nothing needed' }).click();
  await tech.getByRole('radio', { name: 'OUT', exact: true }).click();
  await press(dialog(tech), 'SAVE');
  await dialog(tech).getByRole('button', { name: 'close' }).last().click();
  await openSection(tech, 'Check In', /^Saved/);
  await press(tech, 'TRANSFER');
  await press(dialog(tech), 'Okay');
  await expect(tech.getByText('Check In is transferred successfully')).toBeVisible();

  // The leader sees the result.
  await button(leader, 'Refresh').click();
  await leader.getByRole('tab', { name: /TO COMPLETE/ }).click();
  await job(leader).click();
  await expect(button(leader, 'EDIT')).toBeHidden();
  await leader.getByRole('tab', { name: 'CHECK-IN' }).click();
  await expect(leader.getByText('Noraini')).toBeVisible();
});

test('a new time that does not reach the office is kept only while the job is edited', async ({
  page,
  office,
}) => {
  const today = day();
  // Puts an existing job on today's date, so that the test finds it under today's button.
  const change = (id: number, time: string, fields: object) =>
    office.change('schedules', id, { sched_status: 0, sched_datetime: `${today} ${time}`, ...fields });
  await change(3005, '15:00:00', { salesperson_id: 6, tech_assigned: 6, tech_assignee: 1 });
  await change(3007, '16:00:00', { salesperson_id: 2, tech_assigned: 6, tech_assignee: 6 });
  await openJobs(page, 'tech');

  const openAt = async (time: RegExp): Promise<void> => {
    await button(page, String(Number(today.slice(-2)))).click();
    await button(page, time).click();
  };
  // The space before AM or PM tells this button from the entries in the list, which are written
  // like 03:00PM.
  const time = page.getByRole('button', { name: /\d\d:00 [AP]M/ });
  const move = async (hour: string): Promise<void> => {
    await time.click();
    await dialog(page).getByRole('group', { name: 'Hour' }).getByText(hour).click();
    await button(dialog(page), /^SET/).click();
  };
  const sending = () => held(page, /checkin\/sched$/);
  const readFailure = async (): Promise<void> => {
    await expect(dialog(page).getByText(/^The new time of the job at .+ was not saved/)).toBeVisible();
    // Exactly one button may be there, as the check fails if it finds several.
    await expect(dialog(page).getByRole('button')).toHaveText('OKAY');
    await press(dialog(page), 'OKAY');
  };

  // The technician may only move this job.
  await openAt(/03:00PM/);
  const first = sending();
  await move('23');
  await (await first).abort();
  await readFailure();
  // The failed move to 23 is taken back, because this job is not being edited as a whole.
  await expect(time).toContainText('03:00 PM');

  // Another time is picked before the first one fails.
  const second = sending();
  await move('21');
  const lost = await second;
  await move('22');
  // The failure belongs to 21, which has been replaced by 22 in the meantime. It must neither
  // bring back the old time nor show a message, so the job is found at 10:00PM.
  await lost.abort();
  await page.getByRole('link', { name: /back/ }).click();
  await openAt(/10:00PM/);
  await expect(dialog(page)).toBeHidden();
  await page.getByRole('link', { name: /back/ }).click();

  // The job is left before its new time fails.
  await openAt(/04:00PM/);
  await button(page, 'EDIT').click();
  const third = sending();
  await move('20');
  const late = await third;
  await page.getByRole('link', { name: /back/ }).click();
  await late.abort();
  // With the job closed, the failure is told by a notice on the page instead of a dialog.
  const notice = page.getByRole('alert').filter({ hasText: 'was not saved. Please try again later' });
  await press(notice, 'Close');

  // The job is still listed at its old time, so the failed move to 20 was not kept after leaving.
  await openAt(/04:00PM/);
  await button(page, 'EDIT').click();
  const fourth = sending();
  await move('20');
  await (await fourth).abort();
  await readFailure();
  // While the job is being edited, the failed time stays in the form as an unsaved change. Going
  // back therefore asks first, and SAVE sends the time again.
  await expect(time).toContainText('08:00 PM');
  await page.getByRole('link', { name: /back/ }).click();
  await press(dialog(page), 'Keep editing');
  await button(page, 'SAVE').click();
  await openAt(/08:00PM/);
});

test('a service request waits for the details of the place that was picked', async ({ page }) => {
  await openJobs(page, 'sales');
  await press(page, 'CREATE NEW');
  await press(page, 'CHOOSE CUSTOMER');
  await dialog(page)
    .getByRole('button', { name: /Bakeri Bunga Raya/ })
    .click();
  await press(page, 'CHOOSE PIC');
  await dialog(page).getByRole('button', { name: 'Rosnah' }).click();
  await page.getByRole('switch', { name: 'Search address on google?' }).check();
  await page.getByPlaceholder('Search place...').fill('Ipoh');
  // Holds the reply with the details of the place, so the state in between can be checked: a place
  // is picked, but SEND is still disabled.
  const asking = held(page, /place\/details/);
  await page.getByRole('button', { name: /Ipoh/ }).click();
  const details = await asking;
  const send = page.getByRole('button', { name: 'SEND' });
  await expect(send).toBeDisabled();
  // Waits for the POST only, as other calls to the same address do not carry the request.
  const sent = page.waitForRequest((call) => call.method() === 'POST' && /checkin\/sched/.test(call.url()));
  await details.continue();
  await send.click();
  expect((await sent).postData()).toContain('Ipoh');
  await expect(page.getByText('Update is successful')).toBeVisible();
});
