/*
 * Maps the kinds of a message to the component that draws it, along with how the chat list should
 * frame it. The lookup asks for the kinds of a message and takes the first with an entry here; a
 * message without one gets undefined.
 */
import type { ComponentType } from 'react';
import type { ChatMessage } from '#/im/chatRecords';
import { kindsOf } from '#/im/messageKinds';
import type { CardProps } from './cardParts';
import { EstateDynamic, HouseDynamicItemView } from './kinds/estateCards';
import { EstateOrder, HouseOrder, SigningMsgItemView } from './kinds/orderCards';
import { CustomerResourceItemView, HouseResourceItemView, OwnerServiceItemView } from './kinds/ownerCards';
import { BuyerAllWatch, HotNewRankTopHouse, HotSellEstateWeekReport, NewEstateWeekReport } from './kinds/reportCards';
import { HouseReservation, ServiceEvaluation, ServiceInfo } from './kinds/serviceCards';
import { readService } from './notices';

export interface NoticeCard {
  Card: ComponentType<CardProps>;
  /** False for a card that tells its own time. */
  showTimeDivider?: boolean;
  /** Set for a card that stands beside an avatar. When it gives none, that is the peer's. */
  avatar?: (msg: ChatMessage) => string | undefined;
}

/**
 * A Map finds only its own entries, whereas a plain object would also answer to constructor or
 * toString. An avatar function that returns undefined still asks for an avatar, namely the peer's.
 */
const NOTICE_CARDS = new Map<string | undefined, NoticeCard>([
  ['新房动态', { Card: HouseDynamicItemView }],
  ['关注的新房动态', { Card: HouseDynamicItemView }],
  ['新房活动通知', { Card: EstateDynamic }],
  ['订单状态提醒', { Card: EstateOrder, showTimeDivider: false }],
  ['houseOrder', { Card: HouseOrder, showTimeDivider: false }],
  ['signingMsg', { Card: SigningMsgItemView }],
  ['ownerServiceMsg', { Card: OwnerServiceItemView }],
  ['houseResourceMsg', { Card: HouseResourceItemView }],
  ['customerResourceMsg', { Card: CustomerResourceItemView }],
  ['serviceInform', { Card: ServiceInfo, avatar: (msg) => readService(msg.extension)?.houseLeftImg }],
  ['serviceEvaluation', { Card: ServiceEvaluation }],
  ['newEstateWeekReport', { Card: NewEstateWeekReport }],
  ['hotSellEstateWeekReport', { Card: HotSellEstateWeekReport }],
  ['buyerAllWatch', { Card: BuyerAllWatch }],
  ['hotNewRankTopHouse', { Card: HotNewRankTopHouse }],
  ['houseTakeEntrust', { Card: HouseReservation, avatar: () => undefined }],
]);

/** The card that draws a message of the peer in place of a bubble. */
export function noticeCardOf(message: ChatMessage): NoticeCard | undefined {
  // The order of kindsOf sets the priority: the text 关注的新房动态 wins over the action houseOrder. With
  // no match, find gives undefined, which is no key here.
  return NOTICE_CARDS.get(kindsOf(message).find((kind) => NOTICE_CARDS.has(kind)));
}
