import type { HouseHuntingCard } from '#/core/records/demand';
import { rowsOf } from '#/core/rows';
import type { AppPictureName } from '#/ui/appPictures';
import { joined, labelled } from '#/ui/row/wording';

const MOST_AREAS = 3;

/** The summary of a find-house card. A wish that is not stated has no line. */
export function houseCardLines(card: HouseHuntingCard): { picture: AppPictureName; text: string }[] {
  const buyTime = Number(card.buyTime);
  const areas = rowsOf(card.areasDesc).slice(0, MOST_AREAS);
  const preferences = [card.orientationDesc, card.floorDesc, card.houseAgeDesc].map((texts) => texts?.[0]);
  const lines: [AppPictureName, string][] = [
    ['house_card_first.png', buyTime ? (buyTime === 1 ? '首套' : '二套') : ''],
    ['house_card_target.png', labelled('目的  ', card.destinationDesc)],
    ['house_card_region.png', labelled('区域  ', card.regionName)],
    ['house_card_room.png', labelled('居室  ', rowsOf(card.houseRoom).join(','), '居')],
    ['house_card_area.png', labelled('面积  ', joined(' | ', ...areas))],
    ['house_card_favorite.png', labelled('偏好  ', joined(' | ', ...preferences))],
    ['house_card_remark.png', labelled('备注  ', card.otherDemand)],
  ];
  return lines.filter(([, text]) => text).map(([picture, text]) => ({ picture, text }));
}
