/*
 * Builds the lines of a find-house card in two steps: it first makes a text for every possible
 * line, then drops the empty ones. The order of the array is therefore the order on the screen,
 * whichever wishes are missing.
 */
import type { HouseHuntingCard } from '#/core/records/demand';
import { rowsOf } from '#/core/rows';
import type { AppPictureName } from '#/ui/appPictures';
import { joined, labelled } from '#/ui/row/wording';

/** The `houseType` of a card that asks for new homes. */
const NEW_HOMES = 2;
/**
 * Looked up through `String`, so 2 and '2' both find 合租; another value gives undefined and adds no
 * part.
 */
const RENT_TYPES: Record<string, string> = { 1: '整租', 2: '合租' };

/** The summary of a find-house card. A wish that is not stated has no line. */
export function houseCardLines(card: HouseHuntingCard): { picture: AppPictureName; text: string }[] {
  // 0, an empty string and a missing value are falsy after `Number` and add nothing. 1 or '1'
  // reads 首套, any other number 二套.
  const buyTime = Number(card.buyTime);
  const kind = Number(card.houseType) === NEW_HOMES && '新房';
  const preferences = [card.orientationDesc, card.floorDesc, card.houseAgeDesc, card.rentDemand].flatMap(rowsOf);
  const lines: [AppPictureName, string][] = [
    [
      'house_card_first.png',
      joined(' | ', kind, buyTime ? (buyTime === 1 ? '首套' : '二套') : '', RENT_TYPES[String(card.rentType)]),
    ],
    ['house_card_target.png', labelled('目的  ', card.destinationDesc)],
    ['house_card_region.png', labelled('区域  ', card.regionName)],
    ['house_card_room.png', labelled('居室  ', rowsOf(card.houseRoom).join(','), '居')],
    ['house_card_area.png', labelled('面积  ', joined(' | ', ...rowsOf(card.areasDesc)))],
    ['house_card_favorite.png', labelled('偏好  ', joined(' | ', ...preferences))],
    ['house_card_remark.png', labelled('备注  ', card.otherDemand)],
  ];
  return lines.filter(([, text]) => text).map(([picture, text]) => ({ picture, text }));
}
