/*
 * Listens to the brokerage's events and turns them into messages to customers. Most listeners hand
 * `write` a sender, a test for who is meant and a maker of the card; `write` goes through the
 * accounts a moment later and posts to those who pass. Price offers go to `answerOffer` instead,
 * and a newly entrusted agent waits before he posts by himself. An event emitted before
 * `notifyCustomers` has run reaches none of these listeners.
 */
import { type Account, accountsOf } from '../accounts/accounts';
import type { Brokerage } from '../brokerage';
import { sideOf } from '../deals/deal';
import { isFollowed } from '../houses/follows';
import type { House } from '../seed/houses/house';
import { SECOND } from '../time';
import { isToBeSeen } from '../viewings/store';
import { answerOffer } from './agents/offers';
import { conversationOf } from './archive';
import { contractCard, orderCard, transferCard } from './cards/dealings';
import { action, type Content, text } from './contents';
import { post } from './post';
import { switchboardOf } from './switchboard';

const GETS_IN_TOUCH_AFTER = 3 * SECOND;

/** Writes to the customers whom something concerns that has happened in another part of the business. */
export function notifyCustomers(brokerage: Brokerage) {
  // `isMeant` and `card` run inside the delayed task, so they judge accounts, follows and viewings
  // as they are then, not as they were at the event. A card of undefined means no message for that
  // customer.
  function write(
    from: string,
    isMeant: (customer: Account) => boolean,
    card: (customer: Account) => Content | undefined,
  ) {
    // Not at once: an order may lapse while the messages are being seeded, of which some are about orders.
    switchboardOf(brokerage).later(0, () => {
      for (const customer of accountsOf(brokerage).filter(isMeant)) {
        const content = card(customer);
        if (content) post(brokerage, from, customer.accountGuid, content);
      }
    });
  }

  brokerage.on('orderNews', (order, reader, headerMsg, line) => {
    const page = reader === order.buyerGuid ? 'onlineOrder' : 'ownerCenter';
    // Built before the delay, so the card is made from the order and the time of the event. The
    // contract and transfer cards below are made when the delayed task runs.
    const content =
      order.kind === 'shop'
        ? orderCard(order, brokerage.now(), line)
        : action(`“${order.houseTitle}”：${line}。`, { type: 99, page, headerMsg }, 'serviceInform');
    write(
      order.kind === 'shop' ? 'corvelrobot' : 'corvelservicerobot',
      ({ guid }) => guid === reader,
      () => content,
    );
  });
  brokerage.on('contractToSign', (deal, reader) =>
    write(
      'corvelsigningrobot',
      ({ guid }) => guid === reader,
      (customer) => contractCard({ brokerage, customer }, deal),
    ),
  );
  brokerage.on('transferToDecide', (transfer, reader) =>
    write(
      'corvelsigningrobot',
      ({ guid }) => guid === reader,
      () => transferCard(transfer),
    ),
  );
  // This event names no reader, so whoever has a side in the deal gets the same line.
  brokerage.on('accountNews', (deal, line) =>
    write(
      'corvelsigningrobot',
      (customer) => sideOf(deal, customer) !== undefined,
      () => text(`“${deal.houseName}”：${line}。`),
    ),
  );
  brokerage.on('houseNews', (house, line) =>
    write(
      'corvelhouseaction',
      (customer) => isFollowed({ brokerage, customer }, house),
      () => newsCard(house, '关注的房源有变化', line),
    ),
  );
  // The buyer is left out. Somebody who both follows the house and is about to see it gets one
  // message, about the viewing, because that test comes first when the card is chosen.
  brokerage.on('houseDealt', (house, { kind, buyerGuid }) => {
    const news = `“${house.title}”已${kind === 'rent' ? '出租' : '售出'}`;
    const isAboutToSee = (customer: Account) => isToBeSeen({ brokerage, customer }, house.guid);
    write(
      'corvelhouseaction',
      (customer) =>
        customer.guid !== buyerGuid && (isAboutToSee(customer) || isFollowed({ brokerage, customer }, house)),
      (customer) =>
        isAboutToSee(customer)
          ? newsCard(house, '预约看房的房源有变化', `您预约看房的${news}，不再安排看房`)
          : newsCard(house, '关注的房源有变化', `您关注的${news}`),
    );
  });

  brokerage.on('priceOffered', (house, customer, offer) => answerOffer(brokerage, house, customer, offer));

  // He gets in touch once, unless they are talking already.
  brokerage.on('agentEntrusted', (agent, { accountGuid }) => {
    const switchboard = switchboardOf(brokerage);
    switchboard.later(GETS_IN_TOUCH_AFTER, () => {
      // Looked up after the wait, not at the event: a message that either of them writes within
      // the three seconds also keeps the greeting back.
      const { messages } = conversationOf(brokerage, accountGuid, agent.accountGuid);
      if (messages.length > 0 || !switchboard.agentsAnswer) return;
      const { name, departmentName } = agent;
      const line = `您好，我是${departmentName}的${name}，收到您的委托了。您想找哪个片区、预算大概多少？我先帮您挑几套。`;
      post(brokerage, agent.accountGuid, accountGuid, text(line));
    });
  });
}

function newsCard({ guid, tradeType, agent }: House, headerAction: string, line: string): Content {
  const notice = { action: 'HouseDetail', headerAction, guid, tradeType };
  return action(line, { ...notice, agentGuid: agent.guid, agentAvater: agent.avatar });
}
