/*
 * Opens the rules of the coin activity in the app's web view, with scrolling on.
 */
import { push } from '#/core/navigation';
import { Constants } from '#/core/settings/Constants';
import { URL } from '#/core/settings/config';

export function openCoinRules(): void {
  push('myWebView', { title: '活动规则', url: URL.URL + Constants.WELFARE_RULE_AGREEMENT, scrollEnabled: true });
}
