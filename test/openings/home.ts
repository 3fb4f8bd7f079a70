/*
 * Builds the rows for the home, search and listing screens from fixed texts and literal
 * parameters.
 */
import type { Openings, Scene } from './scene';

/**
 * Takes the scene only so that `allOpenings` can call every room alike.
 */
export function openings(_scene: Scene): Openings {
  return {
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
  };
}
