/*
 * Builds the rows for agents, their branches and commercial premises. Most parameters come from
 * the scene's agent, so guid, department and city belong together; the premises are looked up in
 * the running brokerage's market.
 */
import { marketOf } from '../../backend/market';
import { isHome } from '../../backend/seed/houses/house';
import { found, type Openings, type Scene } from './scene';

export function openings({ agent, forSale, brokerage, origin }: Scene): Openings {
  const { guid, departmentGuid, cityCode } = agent;
  // The first house that `isHome` rejects. `shopDetails` takes both guid and trade type from it,
  // and `found` throws if the market has none.
  const premises = found(marketOf(brokerage).houses.find((house) => !isHome(house)));
  // Starts with the running server's origin, so the department search is pointed at that server.
  const erpIp = `${origin}/erp/${cityCode}`;
  return {
    agentDetail: ['主推', { guid }],
    agentDetailPersonHouse: [agent.departmentName, { guid }],
    agentHouse: ['元/平', { agentGuid: guid, agent, tradeType: 2 }],
    agentRecommedList: ['****', { guid }],
    chatComment: ['经纪人评分', { agentGuid: guid }],
    agentList: ['历史成交'],
    attentionAgent: ['历史成交'],
    bindAgentList: [agent.name],
    recommendAgent: [agent.name, { agentData: [agent], cardFor: null }],
    agentTakeRecord: ['在线问', { houseNo: forSale.houseNo, companyGuid: forSale.companyGuid }],
    agentShopDetail: ['成交周期', { agent }],
    mainHouseList: ['本小区在售房源量', { departmentGuid, cityCode }],
    nearShopList: ['A级门店', { lat: forSale.lat, lng: forSale.lng, cityCode }],
    departmentList: ['门店人数'],
    promise: ['服务承诺'],
    shopHome: ['开间'],
    houseListByType: ['开间', { title: '写字楼买卖', tradeType: 2, houseType: 15 }],
    shopDetails: ['楼盘专家带你了解更多', { guid: premises.guid, tradeType: premises.tradeType }],
    registerAgent: [agent.companyName],
    searchPageByType: ['部门选择', { type: 1, title: '部门选择', params: { erpIp } }],
  };
}
