import { nimStore } from '#/core/nimStore';
import type { ScreenVisit } from '#/core/screen';
import { to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { showFail, showInfo } from '#/platform/dialogs';
import { wechat } from '#/platform/wechat';
import { AccountService } from '#/services/api/AccountService';
import { completeLogin, WECHAT_AUTHORISATION } from '#/services/login';

/** The picture of the account that the phone's WeChat is bound to, or nothing. */
export async function wechatAvatar(visit: ScreenVisit): Promise<string | undefined> {
  const [unknown, isInstalled] = await to(wechat.isInstalled());
  if (unknown) return undefined;
  if (!isInstalled) return void showFail('没有安装微信');
  return withLoading('正在同步中', askThroughLogin, { seconds: 999, visit });
}

// The server tells the picture only in the reply to a login.
async function askThroughLogin(): Promise<string | undefined> {
  const [denied, authorisation] = await to(wechat.authorise(WECHAT_AUTHORISATION));
  if (denied) return void showInfo(denied);
  if (!authorisation?.code) return undefined;

  const [unchecked, binding] = await to(AccountService.checkAccountBinding(authorisation.code));
  if (unchecked) return undefined;
  if (!binding.data) return void showFail('获取微信头像失败');
  if (!binding.data.mobile) return undefined;

  const [refusal, reply] = await to(AccountService.wxLoginRegistNoVaild(binding.data));
  if (refusal) return void showFail(refusal);

  const customer = reply.data?.[0]?.customer;
  // Somebody else's WeChat lends its picture, but must not change who is logged in.
  if (customer?.guid === nimStore.currentUserInfo.guid) await completeLogin(reply, { quiet: true });
  return customer?.avatar;
}
