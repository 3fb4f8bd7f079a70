import type { AppDriver } from './AppDriver';

/** In the window that stands in for WeChat's. */
export const payInWechat = ({ page }: AppDriver) =>
  page.getByRole('dialog', { name: '微信支付' }).getByRole('button', { name: '确认支付' }).click();
