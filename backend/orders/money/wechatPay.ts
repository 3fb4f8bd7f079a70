import type { FastifyInstance, FastifyRequest } from 'fastify';
import { accountsOf } from '../../accounts/accounts';
import { refuse, sendData, speakEnvelope } from '../../api/envelope';
import { Input } from '../../api/input';
import type { Brokerage, BrokerageOptions } from '../../brokerage';
import { orderCard } from '../../im/cards/dealings';
import { post } from '../../im/post';
import type { Order } from '../order';
import { charge, prepaymentsOf } from './till';

/** Plays WeChat Pay's server for the stand-in of the browser: tells the amount of a prepayment, and takes it. */
export async function wechatPayHost(server: FastifyInstance, { brokerage }: BrokerageOptions) {
  speakEnvelope(server, brokerage);

  function prepaymentOf(request: FastifyRequest) {
    const input = Input.of(request);
    const found = prepaymentsOf(brokerage).find(({ prepayId }) => prepayId === input.text('prepayId'));
    return found && found.sign === input.text('sign') ? found : refuse('支付签名验证失败');
  }

  server.post('/amount', (request, reply) => sendData(reply, prepaymentOf(request).fen));
  server.post('/charge', (request, reply) => {
    sendReceipt(brokerage, charge(brokerage, prepaymentOf(request)));
    return sendData(reply, undefined);
  });
}

/** The card of a lease names no day by which it must be signed. */
function sendReceipt(brokerage: Brokerage, order: Order) {
  if (order.kind === 'rent') {
    const advice = '已收到您的付款，请在一周内完成签约，逾期订单自动取消，款项原路退回';
    brokerage.emit('orderNews', order, order.buyerGuid, '订单状态提醒', advice);
  }
  const buyer = accountsOf(brokerage).find(({ guid }) => guid === order.buyerGuid);
  const card = order.kind === 'shop' && orderCard(order, brokerage.now());
  if (buyer && card) post(brokerage, 'corvelrobot', buyer.accountGuid, card);
}
