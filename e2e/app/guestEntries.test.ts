/*
 * Taps buttons as a guest, logs in, and checks that the app then carries on to what was tapped
 * without a second tap. The entries are grouped by kind of screen, one test per group, and run one
 * after another in the same page, each from cleared storage and with its own mobile number.
 */
import type { RouteKey } from '../../src/core/routes';
import { samples } from '../../test/openings/scene';
import type { AppDriver } from '../support/AppDriver';
import { logInByCode } from '../support/logIn';
import { expect, test } from '../support/test';

/** A screen with its parameters, a button there, and what she has tapped it for: a screen, and a text on it. */
type Entry = [from: [RouteKey, object?], button: string | RegExp, to: RouteKey, shows?: string | RegExp];

const { forSale, forRent, estate, project, agent } = samples();
/**
 * Trade type 2 goes with the home for sale; the home for rent is opened with 1.
 */
const house: Entry[0] = ['houseDetail', { guid: forSale.guid, tradeType: 2 }];
const ofProject = { estateGuid: project.guid, cityCode: project.cityCode, estateInfo: project };

const MS_PER_ENTRY = 60_000;

/**
 * Where the target equals the starting screen, as for 关注房源, the check is that she is back there
 * after the login.
 */
const ENTRIES: Record<string, Entry[]> = {
  'the home tab': [
    [['homePage'], '我要卖房', 'releaseHouse'],
    [['homePage'], /^发布需求/, 'houseCardList', '开始生成'],
    [['homePage'], '扫一扫', 'scannerScreen'],
    [['homePage'], 'vu好房', 'rentHouseList'],
    [['message'], '登录后查看消息', 'message'],
  ],
  'a list': [
    [['sellHouseList'], '订阅关注', 'attentionHouse'],
    [['newEstateHome'], '红包楼盘', 'newEstateList', '红包楼盘'],
    [['newEstateHome'], '项目放盘', 'registerDev'],
    [['compareHouse', { houseGuid: forSale.guid, tradeType: 2 }], /添加房源/, 'compareHouseSelect'],
    [['estateOrderList'], '立即预定', 'houseTypeDetailOrder'],
  ],
  'a house': [
    [house, '在线问', 'msgChat'],
    [house, '在线咨询', 'msgChat', forSale.estateName],
    [house, '关注房源', 'houseDetail'],
    [['houseDetail', { guid: forRent.guid, tradeType: 1 }], '在线咨询', 'msgChat', forRent.estateName],
    [['estateDetail', { guid: estate.guid }], '在线咨询', 'msgChat'],
  ],
  'a project': [
    [['newEstateDetail', ofProject], '在线咨询', 'msgChat', '我对该楼盘有意向'],
    [['newEstateDetail', ofProject], /开盘咨询/, 'msgChat', project.name],
    [['newEstateInfo', ofProject], '在线咨询', 'msgChat', project.name],
    [['newEstateBuilding', ofProject], '在线咨询', 'msgChat', project.name],
  ],
  'the page of an agent or a service': [
    [['agentDetail', { guid: agent.guid }], '在线咨询', 'msgChat'],
    [['agentDetailPersonHouse', { guid: agent.guid }], '关注经纪人', 'agentDetailPersonHouse'],
    [['citySaleHouseDetail', { type: 1 }], '升级vu好房', 'releaseHouse'],
  ],
};

for (const [place, entries] of Object.entries(ENTRIES)) {
  test(`what a guest has tapped on ${place} goes on after her login`, async ({ app }) => {
    // One minute per entry: the five entries of the home tab get 300,000 ms together.
    test.setTimeout(entries.length * MS_PER_ENTRY);
    await app.start();
    for (const [at, entry] of entries.entries()) {
      const [[from], button] = entry;
      // The place becomes the eleventh digit of the number, so entries of one group log in with
      // different numbers. An eleventh entry, at place 10, would make it twelve digits long.
      await test.step(`${button} on ${from}`, () => follow(app, entry, `1390013900${at}`));
    }
  });
}

async function follow(app: AppDriver, [[from, params], button, to, shows = '']: Entry, mobile: string) {
  // Local storage belongs to the loaded origin, so the app must have been started before this. The
  // second start then begins without what the previous entry stored.
  await app.page.evaluate(() => localStorage.clear());
  await app.start();
  await app.open(from, params);
  await app.button(from, button).click();
  await logInByCode(app, mobile);
  await expect(app.screen(to)).toContainText(shows);
}
