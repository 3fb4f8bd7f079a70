/*
 * Books a viewing by many routes through the app and checks that customer, agent and server agree
 * on the result. A table holds the routes: each entry leads to the booking page and reports the
 * agent and home to expect there. One loop turns the entries into tests that share the same course
 * of choosing a time, entering a phone and submitting. The outcome is compared with the record in
 * the server's store, which the test reads directly, and then with the chat and the list of
 * viewings. A separate test covers shops, which are booked from a sheet.
 */
import type { Locator } from '@playwright/test';
import { accountOfMobile } from '../../backend/accounts/accounts';
import { marketOf, requireAgent, requireHouse } from '../../backend/market';
import { DEMO_CUSTOMER } from '../../backend/seed/customers';
import { seedMarket } from '../../backend/seed/market';
import { appointDateOf } from '../../backend/viewings/records';
import { bookingsOf } from '../../backend/viewings/store';
import { found, samples } from '../../test/openings/scene';
import type { AppDriver } from '../support/AppDriver';
import { expect, test } from '../support/test';
import { ANSWERED } from '../support/viewing';

const NEWCOMER = '13900139000';
/**
 * Differs from the numbers used for logging in, so a booking that stored the account's phone in
 * place of the one typed would fail.
 */
const CONTACT = '13700137000';
const { forSale, forRent, shared, room, agent } = samples();
/**
 * Seeds a market of its own to pick a home with both a film and a price. Its guid is used to open
 * the running app, so the seed must give the same guids in both places.
 */
const filmed = found(seedMarket(Date.now()).houses.find(({ videoUrl, price }) => videoUrl && price));

/**
 * What a route leaves out is filled in by the loop below: the newcomer's number and no further
 * homes.
 */
interface Way {
  mobile?: string;
  /** How many further homes she ticks. */
  more?: number;
  /** What the agent reads besides the card. */
  wish?: string;
  /** Opens the booking page. Tells whose home or page she has come from, and the home that she has looked at. */
  go(app: AppDriver): Promise<{ agent: string; home?: string }>;
}

/**
 * The keys become part of the test titles, so they have to be unique and readable.
 */
const ways: Record<string, Way> = {
  'the page of a home for sale': {
    async go(app) {
      // Homes for sale are opened with trade type 2, rentals with 1.
      await app.open('houseDetail', { guid: forSale.guid, tradeType: 2 });
      await app.button('houseDetail', /约看房$/).click();
      return { agent: forSale.agent.name, home: forSale.title };
    },
  },
  'a rental, with another one': {
    more: 1,
    async go(app) {
      await app.open('houseDetail', { guid: forRent.guid, tradeType: 1 });
      await app.button('houseDetail', /约看房$/).click();
      return { agent: forRent.agent.name, home: forRent.title };
    },
  },
  'a room of a shared flat': {
    wish: `${room.name}】这间房`,
    async go(app) {
      await app.open('houseDetail', { guid: shared.guid, tradeType: 1 });
      await app.screen('houseDetail').getByText(found(room.title)).click();
      await app.button('roomDetail', /约看房$/).click();
      // The room is reported as the home, since the booking page shows its title, although the
      // stored booking names the flat.
      return { agent: shared.agent.name, home: room.title };
    },
  },
  'a chat that was opened from a home': {
    async go(app) {
      await app.open('houseDetail', { guid: forSale.guid, tradeType: 2 });
      await app.button('houseDetail', '在线咨询').click();
      await app.button('msgChat', '预约看房').click();
      return { agent: forSale.agent.name, home: forSale.title };
    },
  },
  'the chat behind the icon of a home': {
    async go(app) {
      await app.open('houseDetail', { guid: forSale.guid, tradeType: 2 });
      await app.button('houseDetail', '联系经纪人').click();
      await app.button('msgChat', '预约看房').click();
      return { agent: forSale.agent.name, home: forSale.title };
    },
  },
  'the chat with an agent, for two homes of her list': {
    more: 2,
    async go(app) {
      await app.open('agentDetail', { guid: agent.guid });
      await app.button('agentDetail', '在线咨询').click();
      await app.button('msgChat', '预约看房').click();
      // Switches to the agent's list, where the loop then ticks two homes. With no home returned,
      // those two make up the whole booking.
      await app.screen('appointmentHouse').getByRole('tab', { name: 'vu好房' }).click();
      return { agent: agent.name };
    },
  },
  "an agent's home, its estate, and another home there": {
    async go(app) {
      await app.open('agentDetail', { guid: agent.guid });
      await app.button('agentDetail', /^主推/).click();
      await app.button('houseDetail', /^小区详情/).click();
      const row = app.screen('estateDetail').getByRole('tabpanel').getByRole('button', { name: /万/ }).last();
      // Read before the click, which leaves the page that holds the row.
      const home = await titleOf(row);
      await row.click();
      await app.button('houseDetail', /约看房$/).click();
      return { agent: agent.name, home };
    },
  },
  "an agent's film": {
    async go(app) {
      // The agent given here has to win over the one who belongs to the filmed home, so it is her
      // name that is returned.
      await app.open('videoList', { houseGuid: filmed.guid, appointAgent: { guid: agent.guid } });
      await app.button('videoList', /查看详情$/).click();
      await app.button('houseDetail', /约看房$/).click();
      return { agent: agent.name, home: filmed.title };
    },
  },
  'a VR viewing of the past': {
    mobile: DEMO_CUSTOMER.phone,
    async go(app) {
      await app.open('houseMange');
      await app.screen('houseMange').getByRole('tab', { name: 'VR看房' }).click();
      const home = await titleOf(app.button('houseMange', /万/));
      // Takes the word that stands two before the button's label: from "A B 约实地看房" it gives A.
      // Without a match the name is empty.
      const [, name = ''] = (await app.screen('houseMange').innerText()).match(/(\S+)\s+\S+\s+约实地看房/) ?? [];
      await app.button('houseMange', '约实地看房').click();
      await app.button('msgChat', '预约看房').click();
      return { agent: name, home };
    },
  },
};

/** A row's name begins with its title, before the number of rooms. */
async function titleOf(row: Locator): Promise<string> {
  const name = await row.evaluate((element) => element.textContent ?? '');
  // Drops a leading 主推 and takes the shortest text before a digit and 室, so "主推 嘉州长卷3室2厅" gives
  // 嘉州长卷.
  return found(name.match(/^(?:主推)?\s*(.+?)\d室/)?.[1]);
}

/** Ticks that many homes, agreeing to the time at which they can be seen. Tells their titles. */
async function tick(app: AppDriver, count: number): Promise<string[]> {
  const titles: string[] = [];
  const rows = app.screen('appointmentHouse').getByRole('checkbox');
  // The place moves on even when a home was not ticked, while the loop counts titles. If the
  // second of three rows stays unticked, a count of 2 is met by rows 0 and 2. A count of 0 clicks
  // nothing.
  for (let place = 0; titles.length < count; place++) {
    const row = rows.nth(place);
    await row.click();
    // A click either ticks the row or raises a question about the time. Waiting for one or the
    // other keeps the next check from looking too early.
    await expect(row.and(app.page.locator('[aria-checked=true]')).or(app.page.getByRole('alertdialog'))).toBeVisible();
    const answer = app.page.getByRole('alertdialog').getByRole('button').last();
    if (await answer.isVisible()) await answer.click();
    // Reads the state again, since the answer to the question decides whether the home is really
    // part of the booking.
    if ((await row.getAttribute('aria-checked')) === 'true')
      titles.push(((await row.getAttribute('aria-label')) ?? '').replace('预约', ''));
  }
  return titles;
}

for (const [name, { mobile = NEWCOMER, more = 0, wish, go }] of Object.entries(ways))
  test(`all sides hold the time, the homes, the agent and the phone that she chose: ${name}`, async ({
    app,
    server,
  }) => {
    const booking = app.screen('appointmentHouse');
    // The login comes before the route, so no route is interrupted by it.
    await app.start({ loggedIn: { mobile } });
    const { agent, home } = await go(app);
    // The route through an agent's list names no home, and so has nothing to check here.
    if (home) await expect(booking.getByRole('button', { name: home })).toBeVisible();
    await expect(booking.getByText(agent)).toBeVisible();

    // The home come from stands first and the ticked ones follow in their order. The comparison
    // below is by position, so the booking must keep that order too.
    const homes = [...(home ? [home] : []), ...(await tick(app, more))];
    const day = booking.getByRole('tab', { name: /^周/, disabled: false }).last();
    // Looked up when it is clicked, which is after the day has been chosen, so it is the last free
    // slot of that day.
    const slot = booking.getByRole('radio', { disabled: false }).last();
    await day.click();
    await slot.click();
    // Two characters of the slot are kept, its starting hour: 14:00 becomes 14. The same cut is
    // made on the stored time below.
    const [dayName, slotName] = [await day.innerText(), (await slot.innerText()).slice(0, 2)];
    await booking.getByPlaceholder('请输入手机号').click();
    await booking.getByPlaceholder('请输入手机号').fill(CONTACT);
    await app.button('appointmentHouse', '立即预约').click();
    await expect(app.toast('发起预约成功!')).toBeVisible();
    // With the toast seen and the page closed, the booking has been stored and can be read from
    // the server.
    await expect(booking).toBeHidden();

    const { brokerage } = server;
    const customer = found(accountOfMobile(brokerage, mobile));
    // The first entry is taken as the booking just made, which matters for the demo customer, who
    // already has viewings.
    const booked = found(bookingsOf({ brokerage, customer })[0]);
    const when = appointDateOf(booked);
    // The short Chinese form, such as 周三, is how the day tabs are labelled.
    const weekday = new Date(booked.appointStartDate).toLocaleDateString('zh-CN', { weekday: 'short' });
    // Compares the four facts as one object, so a failure shows them side by side. For a room the
    // stored home is the shared flat; which room was meant is told in the message checked below.
    expect({
      agent: requireAgent(brokerage, booked.agentGuid).name,
      homes: booked.houseGuids.map((guid) => requireHouse(brokerage, guid).title),
      time: `${weekday} ${when.split(' ')[1]?.slice(0, 2)}`,
      phone: booked.contactMobile,
    }).toEqual({ agent, homes: wish ? [shared.title] : homes, time: `${dayName} ${slotName}`, phone: CONTACT });

    await app.open('msgChat', { agentGuid: booked.agentGuid });
    const chat = app.screen('msgChat');
    // The agent's answer must name the stored time and the full number of homes, the one come from
    // included.
    await expect(chat.getByText(`已经和业主约好了：${when}，一共${homes.length}套`)).toBeVisible(ANSWERED);
    if (wish) await expect(chat.getByTestId('own-message').getByText(wish)).toBeVisible();

    await app.open('houseMange');
    const list = app.screen('houseMange');
    // Exact, so that 1套 is not found inside 11套. Taking the first match allows for several
    // viewings in the list.
    await expect(list.getByText(`${homes.length}套`, { exact: true }).first()).toBeVisible();
    await expect(list.getByText(when).first()).toBeVisible();
    await expect(list.getByText(`由经纪人${agent}带您看房`).first()).toBeVisible();
  });

test('a shop is seen from the hour that the sheet has shown', async ({ app, server }) => {
  const { brokerage } = server;
  const shops = marketOf(brokerage).houses.filter(({ propertyType }) => propertyType === '商铺');
  // Looks for an empty list of open days; a shop without the field does not match, as undefined is
  // not 0.
  const shop = found(shops.find(({ openDaysParam }) => openDaysParam?.length === 0));
  await app.start({ loggedIn: { mobile: NEWCOMER } });
  await app.open('shopDetails', { guid: shop.guid, tradeType: shop.tradeType });
  await app.button('shopDetails', '预约看房').click();
  const sheet = app.page.getByRole('dialog', { name: '预约看房' });
  await expect(sheet.getByText(shop.agent.name)).toBeVisible();
  // Read while the sheet is open, as the answer that follows closes it.
  const shown = await sheet.getByText(/起可看房$/).innerText();
  await app.answer('确定');
  await expect(app.toast('发起预约成功')).toBeVisible();

  const [booked] = bookingsOf({ brokerage, customer: found(accountOfMobile(brokerage, NEWCOMER)) });
  // The sheet offers no choice of home or agent, so both must come from the shop itself.
  expect(booked).toMatchObject({ houseGuids: [shop.guid], agentGuid: shop.agent.guid });
  // Sixteen characters reach from the year to the minutes, leaving off the seconds. The hour
  // stored must be the one promised before she agreed, not one worked out anew on booking.
  expect(shown).toBe(`${booked?.appointStartDate.slice(0, 16)} 起可看房`);
});
