/*
 * Turns a house record into the short texts of an activity card: its badge, its facts and its
 * property type.
 */
import type { RealHouse } from '#/core/records/house';
import { roomsText } from '#/ui/house/houseTexts';
import { readTags } from '#/ui/row/tags';
import { labelled } from '#/ui/row/wording';

const MANAGERS_PICK = 6;
const BADGE_TAGS = ['礼包房源', '特惠好房'];

/**
 * The weight type goes before the tags. Of the tags only the first counts: a badge tag in second
 * place gives undefined.
 */
export function activityBadge({ weightsType, tag }: RealHouse): string | undefined {
  if (weightsType === MANAGERS_PICK) return '店长推荐';
  const [first] = readTags(tag);
  return BADGE_TAGS.find((badge) => badge === first);
}

export function activityFacts(house: RealHouse): string {
  return labelled('建面', house.buildingArea, 'm² | ') + roomsText(house);
}

export function propertyName({ propertyType = '' }: RealHouse): string {
  return propertyType === '普通住房' ? '住宅' : propertyType;
}
