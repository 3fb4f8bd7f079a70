/*
 * Builds sample links to agent screens, with parameters taken from the market as it stands. The
 * viewing record needs a house with something to show, so the most viewed of the first fifty
 * houses is chosen and its viewings are counted.
 */
import type { Brokerage } from '../brokerage';
import { highestFirst } from '../lists';
import { marketOf } from '../market';
import type { ScreenLink } from '../pages/html';
import { inTurn } from '../seed/chance';
import { seedViewings } from '../seed/houses/history';
import { DAY, timeText } from '../time';

/** The agents' screens that nothing in the app opens by itself, for the page of links. */
export function agentLinks(brokerage: Brokerage): ScreenLink[] {
  const { agents, houses } = marketOf(brokerage);
  const agent = inTurn(agents, 0);
  const viewingsOf = (house: (typeof houses)[number]) => seedViewings(house, agents, brokerage.now());
  const muchViewed = inTurn(
    highestFirst(houses.slice(0, 50), (house) => viewingsOf(house).length),
    0,
  );
  const viewings = viewingsOf(muchViewed);
  // The seven-day count compares times as text, which works only while timeText writes them so
  // that they sort by time. The other count takes all the seeded viewings without a limit of its
  // own.
  const record = {
    houseNo: muchViewed.houseNo,
    companyGuid: muchViewed.companyGuid,
    sevenFollowCount: viewings.filter(({ createTime }) => createTime >= timeText(brokerage.now() - 7 * DAY)).length,
    thirtyFollowCount: viewings.length,
  };
  return [
    ['经纪人店铺', 'agentDetailPersonHouse', { guid: agent.guid }],
    ['经纪人房源', 'agentHouse', { agentGuid: agent.guid, agent, tradeType: 2 }],
    ['带看记录', 'agentTakeRecord', record],
    ['关注经纪人', 'attentionAgent'],
    ['已绑经纪人', 'bindAgentList'],
  ];
}
