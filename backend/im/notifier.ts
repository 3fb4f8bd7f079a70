import { type Account, accountsOf } from '../accounts/accounts';
import type { Brokerage } from '../brokerage';
import { isFollowed } from '../houses/follows';
import { contractCard, orderCard, transferCard } from './cards/dealings';
import { action, type Content, text } from './contents';
import { post } from './post';
import { switchboardOf } from './switchboard';

/** Writes to the customers whom something concerns that has happened in another part of the business. */
export function notifyCustomers(brokerage: Brokerage) {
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
    const content =
      order.kind === 'shop'
        ? (orderCard(order, brokerage.now(), line) ?? text(`“${order.title ?? order.estateName}”：${line}。`))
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
  brokerage.on('houseNews', (house, line) => {
    const { guid, tradeType, agent } = house;
    const notice = { action: 'HouseDetail', headerAction: '关注的房源有变化', guid, tradeType };
    const card = action(line, { ...notice, agentGuid: agent.guid, agentAvater: agent.avatar });
    write(
      'corvelhouseaction',
      (customer) => isFollowed({ brokerage, customer }, house),
      () => card,
    );
  });
}
