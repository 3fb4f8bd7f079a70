/*
 * Turns notices into a `Target`, a plain value that says what a tap should do, and `follow` then
 * carries it out by navigating, showing words or doing nothing. The mapping functions show nothing
 * themselves, so their results can be compared in tests without a screen. For contracts the
 * decision is mostly left to `contractTarget`.
 */
import { push } from '#/core/navigation';
import type { DealContract } from '#/core/records/deal';
import type { RouteArguments, RouteKey } from '#/core/routes';
import { showFail, showInfo } from '#/platform/dialogs';
import { contractTarget, isWithdrawn, TO_BE_SIGNED } from '#/services/contractTarget';
import { companion } from '#/services/herAgents';
import type { EstateNewsNotice, ReportNotice, ReservationNotice, ServiceNotice, SigningNotice } from './notices';

/**
 * Builds one union member for each route, so `params` is checked against the route beside it and
 * not against those of another.
 */
type Opening = { [Key in RouteKey]: { route: Key; params?: RouteArguments<Key>[0] } }[RouteKey];

/** Where a tap on a card leads: to a screen, to a few words, or nowhere. */
export type Target = Opening | { info: string } | { refusal: string } | undefined;

export const DEAL_RANKING: Target = {
  route: 'houseNewList',
  params: { chooseTab: { name: '成交小区榜', value: '5', choose: true } },
};

export const VIEWING_RANKING: Target = {
  route: 'houseNewList',
  params: { chooseTab: { name: '房源带看榜', value: '2', choose: true } },
};

export const NEW_LISTING_RANKING: Target = {
  route: 'houseNewList',
  params: { chooseTab: { name: '热门新上榜', value: '3', choose: true } },
};

const SIGNED_FROM_CARD: unknown[] = ['1', '2', '3', '4'];

/**
 * The check for undefined comes first because `in` throws on it. The cast is there since
 * TypeScript loses the link between a route and its params once they are read from the union.
 */
export function follow(target: Target): void {
  if (!target) return;
  if ('info' in target) showInfo(target.info);
  else if ('refusal' in target) showFail(target.refusal);
  else push(target.route, ...([target.params] as RouteArguments<RouteKey>));
}

export function estateTarget(estateGuid: string | undefined): Target {
  return estateGuid ? { route: 'newEstateDetail', params: { estateGuid, ...companion() } } : undefined;
}

/**
 * A missing guid is answered like a sold-out estate, so the tap always gets some response.
 */
export function estateNewsTarget({ estateGuid, estateAction }: EstateNewsNotice): Target {
  return estateGuid && estateAction !== '售罄' ? estateTarget(estateGuid) : { info: '该楼盘已售罄' };
}

export function reservationTarget(notice: ReservationNotice): Target {
  const { orderGuid, orderItemNo, contractId, pageType } = notice;
  const isEntrust = notice.action === 'houseTakeEntrust';
  if (isEntrust && pageType === 1) return { route: 'onlineSign', params: { guid: contractId } };

  // Spread before `mode`, whose `type` therefore wins: page type 2 with notice type 2 gives 2,
  // with notice type 1 it stays 3. `contractGuid` is kept in both cases.
  const entrust = isEntrust && pageType === 2 ? { contractGuid: contractId, type: 3 } : {};
  // An entrust with page type 1 has already returned, so 1 arises here for other actions. A
  // missing page type counts as 2.
  const mode = notice.type === 2 ? { type: pageType === 1 ? 1 : 2 } : {};
  return { route: 'appointmentConfirmation', params: { orderGuid, orderItemNo, ...entrust, ...mode } };
}

export function serviceTarget({ type, page = '' }: ServiceNotice): Target {
  switch (type) {
    case 1:
    case 2:
      return { route: 'citySaleHouseList', params: { type: 4 } };
    case 3:
      return { route: 'myCoin' };
    case 4:
    case 6:
      return { route: 'welfareAllowance', params: { isShowTask: true } };
    case 5:
      return { route: 'myBusinessList', params: { tradeType: 2 } };
    case 99:
      return { route: 'onlineOrderHouse', params: { isOwner: page.includes('ownerCenter') } };
    default:
      return undefined;
  }
}

export function estateReportTarget({ type }: ReportNotice): Target {
  return type === 1 ? { route: 'newEstateWeekReport' } : undefined;
}

export function signingTarget(notice: SigningNotice, status: DealContract, isWatched: boolean | undefined): Target {
  const { guid, contractId, contractTrade, type } = notice;
  const { signStatusDesc, signUrl } = status;
  // A withdrawn contract does not count as open, so it goes on to `contractTarget` instead of
  // ending in undefined below.
  const isOpen = signStatusDesc === TO_BE_SIGNED && !isWithdrawn(status);
  if (isOpen && !SIGNED_FROM_CARD.includes(type)) return undefined;
  return contractTarget(status, isWatched, { contract: { guid, contractId, contractTrade, signUrl } });
}
