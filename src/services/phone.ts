import { isRecord } from '#/core/isRecord';
import { log } from '#/core/log';
import { to } from '#/core/to';
import { ISANDROID, ISIOS } from '#/platform/device';
import { showAlert, showInfo, showToast } from '#/platform/dialogs';
import { links } from '#/platform/links';
import { CommonService } from './api/CommonService';

/** Dials an agent, a shop or a house: the number in `field`, else its `mobile`, else its `phone`. */
export async function callMerchant(record: object | null | undefined, field = 'fixTel'): Promise<void> {
  const number = isRecord(record) && (record[field] || record.mobile || record.phone);
  if (number) await callPhone(String(number));
  else showInfo('电话不存在');
}

/** Opens the dialler, or shows the number on a device that has none. */
export async function callPhone(number: string): Promise<void> {
  const address = `tel:${number}`;
  try {
    if (await links.canOpen(address)) await links.open(address);
    else showAlert('温馨提示', `您的设备不支持该功能，请手动拨打 ${number}`);
  } catch (error) {
    showToast(`出错了：${error}`);
  }
}

/** Tells the brokerage that an agent was phoned about an estate or a house. */
export async function pushCallInfo(agentGuid?: string, realHouseEstateGuid?: string, realHouseGuid?: string) {
  if (!agentGuid || !(realHouseEstateGuid || realHouseGuid)) return;
  const [error] = await to(CommonService.pushCall({ agentGuid, realHouseEstateGuid, realHouseGuid }));
  if (error) log.warn('The call was not reported', error);
}

/** Hands an address to whichever app takes it. */
export function openURL(address: string | undefined): void {
  if (address) void to(links.open(address));
}

/** Opens the app's page in the phone's settings. A browser has none. */
export function openAppSettings(): void {
  if (ISANDROID || ISIOS) links.open('app-settings:').catch((error) => log.warn('No settings opened', error));
  else showInfo('请在浏览器的网站设置中开启权限');
}
