/*
 * Lays out the settings menu in three groups. Rows either open another screen or agreement, or
 * hand the press to a method of the model. Those methods are passed without an arrow, so they must
 * keep their `this` when called alone. The observer wrapper redraws the recommendation row as the
 * switch changes; its flag counts the closed state, so true reads '关闭' and false '开启'.
 */
import { observer } from 'mobx-react-lite';
import { push } from '#/core/navigation';
import { useModel } from '#/core/screen';
import { openAgreement } from '#/ui/form/AgreementRow';
import { PageHeader } from '#/ui/page/PageHeader';
import { MenuGroup, MenuPage, MenuRow } from '../MenuRow';
import { SettingViewModel } from './SettingView.model';

export default observer(function SettingViewScreen() {
  const page = useModel((visit) => new SettingViewModel(visit));
  return (
    <MenuPage header={<PageHeader title="设置" />}>
      <MenuGroup>
        <MenuRow label="关于我们" onPress={() => push('aboutUs')} />
        <MenuRow label="使用协议" onPress={() => openAgreement('使用协议', 'agreementUrl')} />
        <MenuRow label="隐私政策" onPress={() => openAgreement('隐私政策', 'privacyPolicyUrl')} />
      </MenuGroup>
      <MenuGroup>
        <MenuRow label="通知设置" onPress={page.openNotificationSettings} />
        <MenuRow
          label="个性化推荐"
          value={page.closeRecommendSetting ? '关闭' : '开启'}
          onPress={page.toggleRecommendation}
        />
        <MenuRow label="清除图片缓存" onPress={page.clearImageCache} />
      </MenuGroup>
      <MenuGroup>
        <MenuRow label="意见反馈" onPress={() => push('feedback')} />
        <MenuRow label="检查更新" onPress={page._checkSystemVersion} />
      </MenuGroup>
    </MenuPage>
  );
});
