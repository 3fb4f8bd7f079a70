/*
 * Builds the page of links, grouped under headings, from which the app's screens and web pages can
 * be opened. `linksPage` picks sample houses, a project and articles to fill in the parameters,
 * and gathers further links from other modules. Each link pairs a label with a finished
 * `data-call` attribute, so the template only has to wrap it in a button. A guest sees a shorter
 * choice, led by a way to log in, and her page runs the `waiting` script.
 */
import { hasLoggedInSince } from '../accounts/tokens';
import { agentLinks } from '../agents/links';
import { DEAL_LINKS } from '../deals/links';
import { highestFirst } from '../lists';
import { marketOf } from '../market';
import { orderLinks } from '../orders/links';
import { OWN_ORIGIN } from '../origin';
import { ownerLinks } from '../owner/links';
import { inTurn } from '../seed/chance';
import { ARTICLES, LEAGUE_CATEGORY } from '../seed/content/articles';
import { DEMO_CUSTOMER } from '../seed/customers';
import { tourAddress } from '../seed/estates';
import { demoHouses } from '../seed/houses/demoHouses';
import { NEW_HOMES } from '../seed/newHomes/projects';
import { videoLinks } from '../video/links';
import { viewingLinks } from '../viewings/links';
import { calls, type Html, html, opens, type Page, type ScreenLink } from './html';
import type { PageRequest } from './pageHost';
import { rewardLinks } from './rewards';

type Link = [label: string, action: Html];

/** The other groups lead to a customer's own records, which the server refuses to a guest. */
const FOR_GUESTS = ['网页', '房源与文章', '视频与直播'];
/**
 * Takes the place of the groups that are held back from a guest.
 */
const WAY_IN: Link = ['登录后查看', opens('otherMobileLogin', { event: { datail: 'isBack' } })];

/** Leads to every other page, and to the screens that nothing in the app opens by itself. */
export function linksPage({ brokerage, params }: PageRequest): Page {
  const houses = demoHouses(marketOf(brokerage), 1, 1);
  // The code relies on the order of `demoHouses`: the first house serves as the one for sale, the
  // second as the one for rent.
  const [sale, rent] = [inTurn(houses, 0), inTurn(houses, 1)];
  const { guid, houseNo, tradeType, agent } = sale;
  // Weighs interest by time on the market: 50 hot counts over 10 days outrank 100 over 4. The
  // winner is shown in the time machine of listings below.
  const eventful = inTurn(
    highestFirst(
      marketOf(brokerage).houses,
      (house) => house.hotCount * (brokerage.now() - Date.parse(house.onSaleTime)),
    ),
    0,
  );
  const project = inTurn(NEW_HOMES, 0);
  // May be undefined; its guid is then missing from the link, since JSON leaves out undefined
  // values.
  const invitation = ARTICLES.find(({ categoryGuid }) => categoryGuid === LEAGUE_CATEGORY);
  // `more` is spread last, so it can add to the usual parameters or override them.
  const page = (title: string, url: string, more = {}): Link => [
    title,
    opens('myWebView', { title, url, scrollEnabled: true, ...more }),
  ];
  const content = `${OWN_ORIGIN}/api/content`;

  // The headings appear in the order written here. Those listed in `FOR_GUESTS` must match it to
  // the letter, or a guest loses the group.
  const groups: Record<string, Link[]> = {
    网页: [
      page('VR看房', tourAddress(0), { type: 1 }),
      page('房贷计算', `${OWN_ORIGIN}/h5/#/mortgageCalculator`, { isShowHeader: false }),
      page('用户协议', `${content}/customer/useAgreement`),
      page('隐私政策', `${content}/agent/agreement/privacy`),
      page('全城联卖', `${content}/customer/citySellActivityAgreement`),
      page('诚意金规则', `${content}/customer/earnestMoney`),
      page('活动规则', `${content}/customer/welfareRule`),
    ],
    房源与文章: [
      ['二手房', calls('pushSellHouse', guid, agent.guid)],
      ['租房', calls('pushRentHouse', rent.guid, rent.agent.guid)],
      ['文章', opens('articleView', { guid: inTurn(ARTICLES, 3).guid, agentGuid: agent.guid })],
      ['推荐加盟', opens('articleView', { guid: invitation?.guid, showLeagueAgent: true })],
      ['回到首页', calls('pushHomePage')],
    ],
    交易: toScreens(DEAL_LINKS),
    看房: toScreens(viewingLinks(brokerage)),
    视频与直播: toScreens(videoLinks(brokerage)),
    订房与支付: toScreens(orderLinks(brokerage)),
    业主: toScreens(ownerLinks(brokerage)),
    福利与活动: rewardLinks,
    经纪人: toScreens(agentLinks(brokerage)),
    只能由链接打开的页面: [
      ['一键登录', opens('login', { event: { datail: 'isBack' } })],
      ['头像上传', opens('customerAvatarEdit')],
      ['设置昵称', opens('customerFieldEdit')],
      ['虚假房源举报', opens('houseComplaint', { guid, houseNo, tradeType })],
      ['我的投诉', opens('personReportList')],
      ['房源时光机', opens('timeLine', { houseNo: eventful.houseNo, companyGuid: eventful.companyGuid })],
      ['楼盘对比', opens('estateComparison', { estateInfo: project })],
      [
        '楼盘详情',
        opens('newEstateInfo', { estateGuid: project.guid, cityCode: project.cityCode, estateInfo: project }),
      ],
      [
        '新房团购',
        opens('estateDiscount', {
          estateGuid: project.guid,
          estateName: project.name,
          activityTitle: `${project.name}团购专场`,
          activityType: project.activityTypeDesc,
        }),
      ],
      ['通勤路线', opens('mapToSetAdressLine', { lng: rent.lng, lat: rent.lat, estateName: rent.estateName })],
      ['视频通话', opens('talkingAgentVideo', { load: true, toAccountGuid: agent.accountGuid })],
      ['语音测试', opens('talkView')],
    ],
  };

  const all = Object.entries(groups);
  // The app tells no page who looks at it, and keeps a guest's banners when she logs in.
  const isGuest = params.guestSince && !hasLoggedInSince(brokerage, Number(params.guestSince));
  // The groups are only filtered for display; all of them are built for a guest as well.
  const shown: typeof all = isGuest
    ? [['交易、看房、订单与业主', [WAY_IN]], ...all.filter(([heading]) => FOR_GUESTS.includes(heading))]
    : all;

  // The `waiting` script fetches this page again and again and reloads once the copy no longer
  // names that script. It must therefore be left out as soon as `isGuest` no longer holds.
  return {
    title: '页面导航',
    script: isGuest ? 'waiting' : undefined,
    body: html`<main class="prose">
      ${!isGuest && html`<p class="lead">合同、订单、看房和面访记录属于演示客户${DEMO_CUSTOMER.phone}，需用该手机号登录。</p>`}
      ${shown.map(
        ([heading, links]) => html`<h2>${heading}</h2>
          <div class="links">${links.map(([label, action]) => html`<button ${action}>${label}</button>`)}</div>`,
      )}
    </main>`,
  };
}

/**
 * Turns links given by screen and parameters into the label and attribute pairs that the groups
 * hold.
 */
function toScreens(links: ScreenLink[]): Link[] {
  return links.map(([label, screen, params]) => [label, opens(screen, params)]);
}
