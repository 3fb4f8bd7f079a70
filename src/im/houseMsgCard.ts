import type { Agent } from '#/core/records/agent';
import type { HouseMsgCard } from '#/core/records/chat';
import type { RealHouse } from '#/core/records/house';
import type { NewEstate } from '#/core/records/newHome';
import { type Amount, wanToYuan } from '#/services/money';

/** A card of the named fields of a house, whose `price` is in 万. What a page does differently it gives as `over`. */
export function houseMsgCard(house: HouseMsgCard, agent: Agent, over: HouseMsgCard = {}): HouseMsgCard {
  return {
    title: house.title,
    tradeType: house.tradeType === 1 ? 1 : 2,
    rentPrice: house.rentPrice ?? 0,
    price: yuanOf(house.price),
    orientation: house.orientation,
    decorate: house.decorate,
    propertyType: house.propertyType,
    room: house.room,
    hall: house.hall,
    bathRoom: house.bathRoom,
    coverImage: house.coverImage,
    buildingArea: house.buildingArea,
    guid: house.guid,
    agentGuid: agent.guid,
    houseNo: house.houseNo,
    estateGuid: house.estateGuid,
    realHouse: true,
    vrUrl: house.vrUrl,
    agent,
    nextAccountGuids: undefined,
    companyName: house.companyName,
    companyGuid: house.companyGuid,
    ...over,
  };
}

/** A card that carries a whole house or order record. */
export function wholeHouseMsgCard(
  record: HouseMsgCard,
  agent: Agent,
  { tradeType, nextAccountGuids = '' }: { tradeType: number; nextAccountGuids?: string },
): HouseMsgCard {
  return { ...record, price: yuanOf(record.price), ...addressedTo(agent), nextAccountGuids, tradeType };
}

/** The card of a house that has been sold. Its price and trade stay as they come. */
export function dealtHouseMsgCard(deal: RealHouse, agent: Agent): HouseMsgCard {
  return { ...deal, ...addressedTo(agent), nextAccountGuids: '', traded: true };
}

/** The home that a card offers: no project, and none that was only named for its price. */
export function homeOn({ guid, isEstate, traded }: HouseMsgCard): string | undefined {
  return isEstate || traded ? undefined : guid;
}

/** The card of a project as its own pages know it. */
export function projectCard(project: NewEstate, agent: Agent): HouseMsgCard {
  const { name: title, totalPrices: price, coverImage, guid, areas, cityCode, propertyTypeDesc } = project;
  return estateCard({ title, price, coverImage, guid, areas, cityCode, propertyTypeDesc }, agent);
}

type ProjectFields = Pick<HouseMsgCard, 'title' | 'price' | 'coverImage' | 'guid' | 'cityCode' | 'propertyTypeDesc'>;

/** The card of a new-home project. `areas` is shown with "平" behind it. */
export function estateCard(project: ProjectFields & { areas: Amount }, agent: Agent): HouseMsgCard {
  const { title, price, coverImage, guid, areas, cityCode, propertyTypeDesc } = project;
  return {
    title,
    price,
    coverImage,
    guid,
    agentGuid: agent.guid,
    isEstate: true,
    buildingSetion: areas == null || areas === '' ? '' : `${areas}平`,
    realHouse: true,
    cityCode,
    propertyTypeDesc,
  };
}

function addressedTo(agent: Agent): HouseMsgCard {
  return { agentGuid: agent.guid, realHouse: true, agent };
}

function yuanOf(wan: Amount): number {
  return wanToYuan(wan ?? 0) || 0;
}
