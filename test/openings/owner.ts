/*
 * Builds the rows for an owner's houses, their papers and their sale agreements. Most share the
 * first house of the first account, so its guids, agent and estate belong together.
 */
import { accountsOf } from '../../backend/accounts/accounts';
import { ownHouses } from '../../backend/owner/ownHouses';
import { found, type Openings, type Scene } from './scene';

export function openings({ brokerage, origin }: Scene): Openings {
  // Position matters: the first house serves most rows, the second only `dynamicHouse`.
  const [toVerify, promoted] = ownHouses({ brokerage, customer: found(accountsOf(brokerage)[0]) });
  // `guid` and `houseId` are not interchangeable: the agreement rows take the first, the editing
  // and upload rows the second.
  const { guid, houseId, houseNo, agent, estateGuid, cityCode } = found(toVerify);
  // Begins with the running server's origin, so the page comes from there.
  const agreement = `${origin}/api/content/customer/citySellActivityAgreement`;

  return {
    releaseHouse: ['乐山'],
    releaseSuccess: ['返回主页'],
    decorationBg: ['立即赚钱'],
    decorationEntrust: ['区域优选经纪人'],
    houseDetailEdit: [houseNo, { houseGuid: houseId, isCustomerEdit: true }],
    houseDetailEditSuccess: ['同小区房源', { type: 7, estateGuid }],
    faceEvaluation: ['面访人·服务评价', { id: houseId, agentGuid: agent.guid }],
    myBusinessList: ['去推广'],
    setMoreService: [houseNo, { type: 1, title: '房产证件' }],
    citySaleHouseList: ['取消联卖'],
    uploadCertificate: ['添加身份证人像面', { houseGuid: houseId }],
    imageList: ['添加图片', { houseGuid: houseId }],
    uploadVideo: ['+添加视频', { houseGuid: houseId }],
    videoRecord: ['前置'],
    citySaleHouseDetail: ['近期成交'],
    saleAgreementSurvey: ['协议要点', { houseGuid: guid, agent }],
    commissionConfirm: ['住宅', { houseGuid: guid, agent }],
    saleAgreementDetail: ['发起签约', { url: agreement, HouseGuid: guid, agentGuid: agent.guid }],
    dynamicHouse: ['正在享受vu好房服务', { houseGuid: found(promoted).guid }],
    houseSaleWeekly: ['挂牌价', { pageData: { cityCode, estateGuid } }],
  };
}
