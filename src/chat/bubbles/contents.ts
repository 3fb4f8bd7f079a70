import { amount, flag, list, number, type Read, record, text } from '#/core/readers';
import { RENT } from '#/core/records/house';
import { shortenWord } from '#/im/messages/messageText';
import { formatRentPrice, formatSalePrice } from '#/services/money';
import { converToNullString, formatIntAddDesc } from '#/services/text/texts';
import { budgetFigures } from '#/ui/house/houseCard/budgetFigures';
import { roomsText } from '#/ui/house/houseTexts';
import { joined, NO_DATA, withUnit } from '#/ui/row/wording';

const TITLE_WIDTH = 44;

export const readPicture = record({ pendingUrl: text, url: text, w: number, h: number, width: number, height: number });

export const readVoice = record({ url: text, dur: number });

export const readHouse = record({
  guid: text,
  title: text,
  estateName: text,
  tradeType: number,
  price: amount,
  rentPrice: amount,
  room: number,
  hall: number,
  bathRoom: number,
  buildingArea: amount,
  orientation: text,
  decorate: text,
  coverImage: text,
  realHouse: flag,
  traded: flag,
  isEstate: flag,
  buildingSetion: text,
  propertyTypeDesc: text,
  cityCode: text,
  houseNo: text,
  companyGuid: text,
  agent: record({ departmentGuid: text }),
});
export type SentHouse = Read<typeof readHouse>;

export const readHouseCard = record({
  buyTime: number,
  minBudget: amount,
  maxBudget: amount,
  destinationDesc: text,
  regionName: text,
  houseRoom: list(text),
  areasDesc: list(text),
  orientationDesc: list(text),
  floorDesc: list(text),
  houseAgeDesc: list(text),
  otherDemand: text,
});
export type SentHouseCard = Read<typeof readHouseCard>;

export const readAction = record({
  action: text,
  guid: text,
  fundGuid: text,
  phone: text,
  mobile: text,
  fixTel: text,
  isClick: flag,
  headerAction: text,
  agentAvater: text,
  agentGuid: text,
  headerText: text,
  agentMsgData: text,
  authorization: flag,
  authMsg: text,
});
/** What a "HouseDetail" card may tell the house page. An agent's record is not among it: anybody could make one up. */
export const readHouseLink = record({ guid: text, tradeType: number, houseNo: text });
export type ChatActionExtension = Read<typeof readAction>;

/** A text cut into its plain runs and its bracket tokens, which may be emoji. */
export function textPieces(data: string): string[] {
  return data.split(/(\[[^\]]+\])/).filter(Boolean);
}

/** A picture that is longer or wider than this is cropped in its bubble. */
const MOST_STRETCH = 4;

/** Height by width. Agents name the size `w` and `h`, this app `width` and `height`. */
export function pictureRatio({ w = 0, h = 0, width = 0, height = 0 }: Read<typeof readPicture>): number {
  const [across, down] = w > 0 && h > 0 ? [w, h] : [width, height];
  if (across <= 0 || down <= 0) return 1;
  return Math.min(Math.max(down / across, 1 / MOST_STRETCH), MOST_STRETCH);
}

export function voiceSeconds({ dur }: Read<typeof readVoice>): number {
  return dur ? Math.max(Math.trunc(dur / 1000), 0) : 1;
}

export function houseLines(card: SentHouse): { title: string; facts: string; price: string } {
  const name = card.title || card.estateName || '';
  const lines = card.isEstate
    ? {
        title: name,
        facts: joined('/', card.buildingSetion, card.propertyTypeDesc),
        price: withUnit(card.price, '万') || '待定',
      }
    : {
        title: shortenWord(`${name} ${converToNullString(card.decorate)}`, TITLE_WIDTH),
        facts: joined(
          '/',
          roomsText(card),
          formatIntAddDesc(card.buildingArea, '平'),
          converToNullString(card.orientation),
        ),
        price: card.tradeType === RENT ? formatRentPrice(card.rentPrice) : formatSalePrice(card.price),
      };
  return card.traded ? { ...lines, price: NO_DATA } : lines;
}

/** Only a home on sale is haggled over, and the offer must name it, its company and the agent's shop. */
export function takesOffers({ agent, houseNo, companyGuid, tradeType, traded }: SentHouse): boolean {
  return Boolean(agent?.departmentGuid && houseNo && companyGuid) && tradeType !== RENT && !traded;
}

export function sentHouseCardLines(card: SentHouseCard): [label: string, value: string][] {
  const lines: [string, string][] = [
    ['总价预算：', budgetFigures(card)],
    ['买房目的：', card.destinationDesc ?? ''],
    ['区域：', card.regionName ?? ''],
    ['居室：', withUnit(card.houseRoom?.join(','), '居')],
    ['面积：', joined(' | ', card.areasDesc?.[0], card.areasDesc?.[1])],
    ['偏好：', joined(' | ', card.orientationDesc?.[0], card.floorDesc?.[0], card.houseAgeDesc?.[0])],
  ];
  return lines.filter(([, value]) => value);
}
