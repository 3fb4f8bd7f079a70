/*
 * Builds the rows for new developments and for the house lists of an estate. Two parameter sets
 * keep them apart: one names the sample project with its city, the other an estate with its name.
 * Rows that need more spread the set and add to it.
 */
import { houseTypesOf } from '../../backend/seed/newHomes/details';
import { found, type Openings, type Scene } from './scene';

export function openings({ project, estate, agent }: Scene): Openings {
  // The guid and the city code come from the same project, so the two cannot drift apart.
  const ofProject = { estateGuid: project.guid, cityCode: project.cityCode };
  const ofEstate = { estateGuid: estate.guid, estateName: estate.name };
  // The first house type of that same project; it throws if the project has none.
  const houseType = found(houseTypesOf(project)[0]);
  return {
    newEstateHome: ['品牌房企'],
    newEstateList: [project.name],
    travelEstate: ['元/m²', { params: { tag: '旅居' } }],
    newEstateDetail: ['询首付', ofProject],
    newEstateInfo: ['预售许可证', { ...ofProject, estateInfo: project }],
    newEstateBuilding: [
      '万/套',
      { ...ofProject, title: project.name, coverImage: project.coverImage, estateInfo: project },
    ],
    estateActivityList: ['主力户型在售', ofProject],
    newHouseType: ['万/套', ofProject],
    newHouseTypeDetail: ['户型解读', { guid: houseType.guid, cityCode: project.cityCode }],
    estateDiscount: [project.name, { estateGuid: project.guid, estateName: project.name }],
    houseNewHome: ['TOP1'],
    houseNewList: ['人已关注', { chooseTab: { name: '人气小区榜', value: '4' } }],
    sellEstateHouseList: ['万', { ...ofEstate, appointAgent: agent }],
    rentEstateHouseList: ['元/月', ofEstate],
    registerDev: ['施工许可证：'],
    sellEstateList: ['没有搜索到任何信息'],
    messagePage: ['待审核', { data: { status: '待审核', operatorMobile: '0833-2100168' } }],
    putEstateForm: ['确认放盘'],
  };
}
