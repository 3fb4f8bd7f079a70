import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { push } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import { useModel } from '#/core/screen';
import { Picture } from '#/ui/Picture';
import { PageHeader } from '#/ui/page/PageHeader';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { MenuGroup, MenuPage, MenuRow } from '../MenuRow';
import { AvatarPanel } from './AvatarPanel';
import { CustomerViewModel } from './CustomerView.model';

export default observer(function CustomerViewScreen() {
  const page = useModel((visit) => new CustomerViewModel(visit));
  const { showName, phone, sex } = nimStore.currentUserInfo;
  const { developer } = page;

  const title = (
    <Tap role="heading" feedback="none" tabIndex={-1} onPress={developer.setDevelopment} style={styles.titleArea}>
      <Text style={styles.title}>我的资料</Text>
    </Tap>
  );
  return (
    <MenuPage header={<PageHeader centerComponent={title} />}>
      <MenuGroup>
        <MenuRow label="头像" onPress={() => page.showPanel(true)}>
          <Picture source={page.avatar} photo style={styles.avatar} />
        </MenuRow>
        <MenuRow label="昵称" value={showName || '--'} />
        <MenuRow label="手机号" value={masked(phone)} onPress={() => push('verificationMobile')} />
        <MenuRow label="实名手机号" value={masked(page.realNamePhone) || '暂未实名'} onPress={page.askAboutRealName} />
        <MenuRow label="性别" value={sex} onPress={page.chooseSex} />
      </MenuGroup>
      <MenuGroup>
        <MenuRow label="密码" value="重置密码" onPress={() => push('resetPassword')} />
        <MenuRow label="注销服务" value="注销后无法恢复" onPress={() => push('cancelAccount')} />
        {developer.userAccount.showDev && (
          <MenuRow label="日志地址" onPress={developer.toggleConfigIP}>
            <Text style={styles.address}>{developer.userAccount.devLogIP || '--'}</Text>
          </MenuRow>
        )}
      </MenuGroup>
      <MenuGroup>
        <Tap feedback="shade" onPress={page.logOut} style={styles.logout}>
          <Text style={styles.logoutText}>退出登录</Text>
        </Tap>
      </MenuGroup>
      <AvatarPanel page={page} />
    </MenuPage>
  );
});

/** Also hides a number that stands after a country code. */
function masked(mobile: string | undefined): string {
  return String(mobile ?? '').replace(/(\d{3})\d{4}(\d{4})/, '$1****$2');
}

const styles = StyleSheet.create({
  titleArea: { ...CFlex.cc, height: 50, paddingHorizontal: 16, cursor: 'auto', userSelect: 'none' },
  title: { fontSize: 18, fontWeight: 'bold', color: CColor.CommonDarkBlack },
  avatar: { width: 44, height: 44, marginVertical: 12, borderRadius: 22 },
  address: { flexShrink: 1, fontSize: 11, color: CColor.CommonDarkGray },
  logout: { ...CFlex.cc, height: 52 },
  logoutText: { fontSize: 16, fontWeight: 'bold', color: CColor.CommonRed },
});
