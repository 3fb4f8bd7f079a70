import { toQR } from 'toqr';
import { SHOP_STATUS } from '../orders/order';
import { productOrdersOf } from '../orders/store';
import { html, type Page } from './html';
import type { PageRequest } from './pageHost';

/** The code that the sales office scans to redeem a paid order. It holds the order's number and nothing else. */
export function orderCodePage({ brokerage, params }: PageRequest): Page | undefined {
  const order = productOrdersOf(brokerage).find(({ guid }) => guid === params.orderGuid);
  if (order?.statusCode !== SHOP_STATUS.toUse) return undefined;
  const modules = [...toQR(order.orderNo ?? order.guid)];
  const side = Math.sqrt(modules.length);
  const dark = modules.map((isDark, i) => (isDark ? `M${i % side} ${Math.floor(i / side)}h1v1h-1z` : '')).join('');
  return {
    title: '订单二维码',
    body: html`<svg role="img" aria-label="订单二维码" viewBox="-2 -2 ${side + 4} ${side + 4}"
      style="display:block;width:100vmin;margin:auto;background:#fff"><path d="${dark}" /></svg>`,
  };
}
