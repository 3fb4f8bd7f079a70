import { isRecord } from '#/core/isRecord';
import { readJson } from '#/core/readJson';
import { MsgData_ContentType as ContentType } from '#/im/wire/im_pb';
import type { Account } from '../../accounts/accounts';
import type { Brokerage } from '../../brokerage';
import { findAgent } from '../../market';
import { tellOwner } from '../../owner/notices';
import { ownerOf, requireEntrustment } from '../../owner/register';
import type { StaffAgent } from '../../seed/agents/agents';
import { askingPrice, type House } from '../../seed/houses/house';
import { SECOND } from '../../time';
import { conversationsOf } from '../archive';
import { text } from '../contents';
import { post } from '../post';
import { switchboardOf } from '../switchboard';
import { lowestPrice } from './houseTopics';

const NOTES_AFTER = SECOND;
const HEARS_FROM_OWNER_AFTER = 5 * SECOND;

/**
 * A customer offers this many 万 for a house. Its agent asks the owner, and answers in the chat. For an owner who uses the
 * app he goes by the least that she takes, and keeps that to himself.
 */
export function answerOffer(brokerage: Brokerage, house: House, customer: Account, offer: number) {
  const { accountGuid } = shownBy(brokerage, house, customer) ?? house.agent;
  const say = (after: number, line: string) =>
    switchboardOf(brokerage).later(after, () => {
      if (switchboardOf(brokerage).agentsAnswer) post(brokerage, accountGuid, customer.accountGuid, text(line));
    });
  const owner = ownerOf(brokerage, house);
  const lowest = owner ? leastFor(brokerage, house, owner) : lowestPrice(house);
  say(NOTES_AFTER, `收到您对${house.estateName}这套的出价：${offer}万。我这就和业主谈，请稍等。`);
  const tooLittle = owner ? `${offer}万还差一些。` : `业主说${offer}万还差一些，最低${lowest}万。`;
  say(
    HEARS_FROM_OWNER_AFTER,
    offer >= lowest
      ? `业主愿意按${offer}万谈。您哪天方便？我约业主当面把价格定下来。`
      : `${tooLittle}您考虑一下，合适的话我约业主当面谈。`,
  );
  if (!owner) return;
  const answer = offer >= lowest ? '不低于您的售底价，我正约对方当面谈' : '低于您的售底价，我已请对方再考虑';
  tellOwner({ brokerage, customer: owner }, house, `有客户对您在${house.estateName}的房源出价${offer}万，${answer}。`);
}

function leastFor(brokerage: Brokerage, house: House, customer: Account): number {
  return requireEntrustment({ brokerage, customer }, house.guid).terms.MinPrice || askingPrice(house);
}

/** The offer names no agent: it is made under the card of the house in a chat. */
function shownBy(brokerage: Brokerage, { houseNo }: House, customer: Account): StaffAgent | undefined {
  const showings = conversationsOf(brokerage, customer.accountGuid).flatMap(({ peer, messages }) => {
    const card = messages.findLast(({ contentType, data }) => {
      const shown = contentType === ContentType.HOUSE && readJson(data);
      return isRecord(shown) && shown.houseNo === houseNo;
    });
    return card ? { peer, guid: card.guid } : [];
  });
  const latest = showings.sort((a, b) => b.guid.localeCompare(a.guid))[0];
  return latest && findAgent(brokerage, latest.peer);
}
