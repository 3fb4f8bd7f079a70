/*
 * Builds, from one seed, the table that says how a screen is opened and which text to wait for
 * there. Text and parameters come from the same records: `compareHouse` is opened with the guid of
 * `forRent` and expects the rent of that very house. The keys are optional, so a screen without a
 * row still compiles, and a row with a text alone opens its screen without parameters. `origin`
 * serves only the two rows that load a web page. Both imports must stay type imports, because
 * `brokerageProcess` starts a server as soon as it is loaded.
 */
import type { RouteKey, RouteParams } from '#/core/routes';
import type { Seed } from './brokerageProcess';

/** A text, or the name of a view, that the screen shows only once it has its content; and what it is opened with. */
type Opening<Key extends RouteKey> = [content: string, params?: RouteParams[Key]];

/** One row for every screen that is built. */
export function openings(seed: Seed, origin: string): { [Key in RouteKey]?: Opening<Key> } {
  // Where a row passes a house together with a `tradeType`, 2 goes with `forSale` and 1 with
  // `forRent`. `shared` and `room` belong together in `roomDetail`.
  const { forSale, forRent, shared, room, agent, estate, service, article, project, otherProject } = seed;
  // A fixed point; only the name comes from the seed. The map screens that take `latitude` and
  // `longitude` get this one.
  const place = { latitude: 29.593, longitude: 103.753, estateName: estate.name };
  // The same point for the screens that take `lat` and `lng`. Derived from `place`, so the two
  // cannot drift apart.
  const commute = { lat: place.latitude, lng: place.longitude, estateName: estate.name };
  // Shared by the rows that call an agent; `talkingAgent` adds the agent's `guid`. An agent has
  // both a `guid` and an `accountGuid`, and they are not interchangeable: `msgChat` takes the
  // first, `cloudHistoryMsg` the second.
  const call = { load: true, toAccountGuid: agent.accountGuid, houseGuid: forSale.guid };

  return {
    // Pages shown by every room
    articleView: [article.title, { guid: article.guid }],
    myWebView: ['看房须知', { title: '看房须知', url: `${origin}/pages/links` }],

    // Account, login and personal centre
    otherMobileLogin: ['《用户协议》'],
    register: ['请输入短信验证码'],
    bindingMobile: ['请输入新手机号'],
    login: ['本机手机号码登录'],
    resetPassword: ['请输入新密码'],
    verificationMobile: ['验证原手机号'],
    bindingNewMobile: ['绑定新手机号'],
    cancelAccount: ['138****8000'],
    cancelAgreement: ['账号内没有任何资产'],
    setting: ['业主周报'],
    customerView: ['林晓雨'],
    customerAvatarEdit: ['头像上传'],
    customerFieldEdit: ['请输入昵称'],
    settingView: ['清除图片缓存'],
    aboutUs: ['版本号：3.9.1'],
    feedback: ['应用经常闪退'],
    houseViewLog: ['元/平'],
    attentionHouse: ['元/平', { tradeType: 2 }],
    myAgentList: [agent.name],
    agentInvite: ['请输入邀请码', { type: 1 }],
    evaluateAgent: ['形象气质佳', { commentGuid: service.guid }],
    serviceEvaluation: ['点击评价', { agent }],
    agentCommentList: ['购房客户', { accountGuid: agent.accountGuid, score: '4.8' }],
    houseComplaint: ['房源不存在', { guid: forSale.guid, houseNo: forSale.houseNo, tradeType: 2 }],
    personReportList: ['房源编号'],

    // Home, search and house lists
    homePage: ['元/平'],
    location: ['峨眉山'],
    searchPage: ['嘉州长卷', { tradeType: 2 }],
    sellHouseList: ['元/平'],
    rentHouseList: ['元/月'],
    rentHouseListNew: ['元/月'],
    estateList: ['热度值'],
    demandHouse: ['下一步'],
    houseCardList: ['元/平'],
    editHouseCard: ['刚需自住', { houseType: 1 }],
    activityHouse: ['在线咨询', { weightsType: 5 }],
    freeDesign: ['乐山'],
    mapHouse: ['乐山'],
    newSearchPage: ['没有任何搜索历史'],

    // House and estate detail
    houseDetail: ['在线问', { guid: forSale.guid, tradeType: 2 }],
    roomDetail: ['元/月', { roomData: room, houseData: shared, estateInfo: estate }],
    estateDetail: ['元/m²', { guid: estate.guid }],
    imageListViewer: ['客厅', { guid: forSale.guid, type: 0 }],
    vrTour: ['VR看房', { url: `${origin}/pages/vr/1`, estateGuid: estate.guid }],
    houseFinishList: [estate.name, { estateGuid: estate.guid, type: 2 }],
    takeLookFeedback: ['综合评分', { agent, houseGuid: forSale.guid }],
    houseMapAround: ['直线', { ...place, position: 1 }],
    mapPublicSupport: [estate.name, place],
    mapSearchPlace: ['设为常用地址', commute],
    mapToSetAdressLine: [estate.name, commute],
    compareHouse: [`${forRent.rentPrice}元/月`, { houseGuid: forRent.guid, tradeType: 1 }],
    compareHouseSelect: ['元/平', { houseGuids: [forSale.guid], tradeType: 2, maxDataLength: 5 }],
    estateComparison: [project.name, { estateInfo: project }],
    addEstateList: ['万/套', { localData: [project] }],
    estateComparisonInfo: ['询底价', { chooseEstateList: [project, otherProject] }],
    riskWarning: ['关于参考户型图'],
    timeLine: ['挂牌出售', { houseNo: forSale.houseNo, companyGuid: forSale.companyGuid }],

    // Messages, chat and calls
    msgChat: ['约好了', { agentGuid: agent.guid }],
    cloudHistoryMsg: ['约好了', { agentAccountGuid: agent.accountGuid }],
    addSentences: ['添加常用语'],
    managerSentences: ['这套房子还在吗'],
    message: [agent.name],
    messageList: [agent.name, { back: true }],
    talkingAgent: [estate.name, { ...call, agentGuid: agent.guid }],
    talkingAgentNoHouse: [agent.name, call],
    talkingAgentVideo: ['等待接听中', call],
    talkingAgentVideoAndroid: ['等待接听中', call],
    talkingView: [agent.name],
    talkView: ['开始录音'],
  };
}
