/*
 * Asks the agent of a closed deal about its price through a chat message. The question is put
 * together from house name, area and contract date, and goes to consult along with a card of the
 * house.
 */
import type { EstateDealRecord } from '#/core/records/house';
import { consult } from '#/im/consult';
import { dealtHouseMsgCard } from '#/im/houseMsgCard';
import { showFail } from '#/platform/dialogs';
import { formatServerTime } from '#/services/dates';
import { afterLogin } from '#/services/loginGuard';
import { roomsAndHalls } from '#/ui/house/houseTexts';

type Page = 'housePage' | 'dealHistory';

/** Sends the dealt house to the agent who closed the deal, asks what it went for, and opens the chat. */
export function askDealPrice(deal: EstateDealRecord, page: Page): void {
  const agent = deal.agentSimpleInfoVo;
  // The account is checked inside the callback, so a guest meets the login first, even for a deal
  // without a reachable agent.
  afterLogin(() => {
    if (agent?.accountGuid) {
      consult(agent, { card: dealtHouseMsgCard(deal, agent), question: questionOn(deal, page) });
    } else if (page === 'dealHistory') {
      // From the house page a missing account is passed over in silence.
      showFail('暂无经纪人！');
    }
  });
}

export function dealtHouseName(deal: EstateDealRecord): string {
  return `${deal.estateName ?? ''}${roomsAndHalls(deal)}`;
}

function questionOn(deal: EstateDealRecord, page: Page): string {
  const day = formatServerTime(deal.contractDate, 'yyyy.MM.dd');
  // The pages place the space differently, and the tests compare the whole text.
  const when = page === 'housePage' ? ` 在${day}` : `在${day} `;
  return `您好，我想咨询【${dealtHouseName(deal)}${deal.buildingArea || '--'}平米】${when}成交的这套房源的成交价？`;
}
