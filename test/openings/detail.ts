/*
 * Builds the rows for houses, estates, tours, maps and comparisons. Each expected text comes
 * either from the sample that the screen is opened with or from a fixed label. Samples that appear
 * together in a row must fit each other, which `samples` sees to.
 */
import { OWN_ORIGIN } from '../../backend/origin';
import { tourAddress } from '../../backend/seed/estates';
import type { Openings, Scene } from './scene';

/**
 * `room` is the first room of `shared`, and `estate` is the one in which `forSale` lies; replacing
 * one of a pair alone would mix records.
 */
export function openings({
  forSale,
  forRent,
  shared,
  room,
  agent,
  estate,
  project,
  otherProject,
  origin,
}: Scene): Openings {
  // The map rows use one point under two sets of keys: `latitude` and `longitude` here, `lat` and
  // `lng` in `commute`.
  const place = { latitude: 29.593, longitude: 103.753, estateName: estate.name };
  const commute = { lat: place.latitude, lng: place.longitude, estateName: estate.name };
  return {
    houseDetail: ['在线问', { guid: forSale.guid, tradeType: 2 }],
    roomDetail: ['元/月', { roomData: room, houseData: shared, estateInfo: estate }],
    estateDetail: ['元/m²', { guid: estate.guid }],
    imageListViewer: ['客厅', { guid: forSale.guid, type: 0 }],
    vrTour: ['VR看房', { url: tourAddress(1).replace(OWN_ORIGIN, origin), estateGuid: estate.guid }],
    houseFinishList: [estate.name, { estateGuid: estate.guid, cityCode: estate.cityCode, type: 2 }],
    takeLookFeedback: ['综合评分', { agent, houseGuid: forSale.guid, cardFor: null }],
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
  };
}
