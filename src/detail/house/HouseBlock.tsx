/*
 * Turns the name of a block into the block itself, by looking it up in a table of small render
 * functions. Each function picks from the page model and the house just what its block needs.
 * Because the lookup runs inside an observer, the model fields read there are tracked for this
 * block, and a change to them does not have to redraw its neighbours.
 */
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import type { RealHouse } from '#/core/records/house';
import { afterLogin } from '#/services/loginGuard';
import { HouseDynamic } from '../blocks/about/HouseDynamic';
import { HouseIntroduce } from '../blocks/about/HouseIntroduce';
import { RecommendAgent } from '../blocks/agents/RecommendAgent';
import { HouseEstateDetail } from '../blocks/around/HouseEstateDetail';
import { NearbyStore } from '../blocks/around/NearbyStore';
import { RecommedAround } from '../blocks/around/RecommedAround';
import { RentHouseService } from '../blocks/RentHouseService';
import { RecommendHouseCotenancy } from '../blocks/rent/RecommendHouseCotenancy';
import { RentHouseDetail } from '../blocks/rent/RentHouseDetail';
import { RentHouseInfo } from '../blocks/rent/RentHouseInfo';
import { RentHouseIntroduce } from '../blocks/rent/RentHouseIntroduce';
import { HouseInfo } from '../blocks/sale/HouseInfo';
import { askDealPrice } from '../deals/dealPrice';
import type { HouseDetailModel } from './HouseDetail.model';
import type { BlockName } from './pageOrder';

interface Props {
  name: BlockName;
  page: HouseDetailModel;
  house: RealHouse;
}

/** One block with what the page hands to it. It is redrawn only when one of those things changes. */
export const HouseBlock = observer(function HouseBlock({ name, page, house }: Props) {
  // The table function is called directly instead of being mounted as a component, so its reads of
  // page count as reads of this observer.
  return BLOCKS[name](page, house);
});

/**
 * The Record type demands an entry for every BlockName, so a new name without a block fails to
 * compile. The table stands below the component but is first read when a block renders, after the
 * module has loaded.
 */
const BLOCKS: Record<BlockName, (page: HouseDetailModel, data: RealHouse) => ReactNode> = {
  // Without saleInfo nothing is drawn. The online order settings are passed on just when the page
  // was opened with showActivityHouse. The updateState function is taken off the page here, so it
  // must work when called on its own.
  HouseInfo: ({ saleInfo, agent, city, companyConfig, updateState, params }, data) =>
    saleInfo && (
      <HouseInfo
        info={saleInfo}
        {...{ data, agent, city, companyConfig, updateState }}
        earnestOffer={params.showActivityHouse ? data.onlineOrderConfigVo : undefined}
      />
    ),
  RentHouseInfo: ({ agent, estateInfo }, data) => <RentHouseInfo {...{ data, agent, estateInfo }} />,
  RentHouseDetail: ({ agent, estateInfo, updateState, consults }, data) => (
    <RentHouseDetail {...{ data, agent, estateInfo, updateState }} cardFor={consults.cardFor} />
  ),
  HouseIntroduce: ({ guid, estateInfo }) => <HouseIntroduce {...{ guid, estateInfo }} />,
  RentHouseIntroduce: (_, data) => <RentHouseIntroduce houseInfo={data} />,
  RentHouseService: (_, data) => <RentHouseService data={data} />,
  RecommendHouseCotenancy: (_, data) => <RecommendHouseCotenancy data={data} />,
  // The appointment sheet is opened through afterLogin, so the login guard stands between the tap
  // and the sheet.
  HouseDynamic: ({ agent, actions, consults }, data) => (
    <HouseDynamic
      {...{ data, agent }}
      cardFor={consults.cardFor}
      updateShowAppointModal={() => afterLogin(actions.openAppointment)}
    />
  ),
  HouseEstateDetail: ({ estateInfo, isRentHouse, agent }) => (
    <HouseEstateDetail
      {...{ estateInfo, isRentHouse, agent }}
      sendHouseMsg={(deal) => askDealPrice(deal, 'housePage')}
    />
  ),
  RecommendAgent: ({ agent, agents, isRentHouse, consults }) => (
    <RecommendAgent {...{ agent, isRentHouse }} recommendAgents={agents.list} cardFor={consults.cardFor} />
  ),
  NearbyStore: ({ estateInfo, isRentHouse }) => <NearbyStore {...{ estateInfo, isRentHouse }} />,
  // The second argument is named houseInfo here, unlike data above, so that the shorthand matches
  // the block's prop.
  RecommedAround: ({ estateInfo, isRentHouse }, houseInfo) => (
    <RecommedAround {...{ houseInfo, estateInfo, isRentHouse }} />
  ),
};
