import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { showInfo } from '#/platform/dialogs';
import { platformName } from '#/services/text/companyTexts';
import { replaceMobile } from '#/services/text/texts';
import { AgreementLink, ConsentRow } from '#/ui/form/AgreementRow';
import { FormPage } from '#/ui/form/page/FormPage';
import { SubmitButton } from '#/ui/form/SubmitButton';
import { Picture } from '#/ui/Picture';
import { PageHeader } from '#/ui/page/PageHeader';
import { CColor } from '#/ui/style';
import { Text } from '#/ui/Text';

const WHAT_IS_LOST = [
  '个人资料、实名认证信息等身份信息',
  '业务订单和交易信息',
  '以及您在使用各产品/服务时留存的其他信息',
];

export default observer(function CancelAccountScreen() {
  const [phone] = useState(nimStore.currentUserInfo.phone);
  const [consents, setConsents] = useState(false);
  const goOn = () =>
    consents ? push('verificationMobile', { isCancellation: true }) : showInfo('请先阅读注销协议', 1.5);

  return (
    <FormPage header={<PageHeader title="注销账号" />}>
      <Picture source={`${IMAGE_ICON_URL}/app_cancel_account_tip.png`} style={styles.warning} />
      <Text style={styles.headline}>{`将${replaceMobile(phone)}所绑定的账号注销`}</Text>
      <Text style={styles.consequence}>{`注销后${platformName()}将无法使用`}</Text>

      <View style={styles.box}>
        <Text style={styles.statement}>注销后，您在相关产品/服务留存的信息将被清空且无法找 回，具体包括：</Text>
        {WHAT_IS_LOST.map((loss) => (
          <Text key={loss} style={styles.loss}>{`·  ${loss}`}</Text>
        ))}
      </View>
      <View style={styles.box}>
        <Text style={styles.statement}>
          请确保所有交易已完结且无纠纷，账号删除后的历史交易 可能产生的资金退回权益等将视作自动放弃
        </Text>
      </View>

      <View style={styles.foot}>
        <ConsentRow isTicked={consents} onToggle={() => setConsents(!consents)} text="勾选即代表您已经同意">
          <AgreementLink text="《用户注销协议》" onPress={() => push('cancelAgreement')} />
        </ConsentRow>
        <SubmitButton label="注销" onPress={goOn} style={styles.button} />
      </View>
    </FormPage>
  );
});

const styles = StyleSheet.create({
  warning: { alignSelf: 'center', width: 60, height: 60, marginTop: 16, marginBottom: 14 },
  headline: { textAlign: 'center', fontSize: 18, fontWeight: 'bold', color: CColor.CommonBlack },
  consequence: { marginTop: 8, marginBottom: 12, textAlign: 'center', fontSize: 14, color: CColor.CommonDarkGray },
  box: { gap: 6, marginTop: 12, padding: 14, borderRadius: 10, backgroundColor: '#F6F7FA' },
  statement: { fontSize: 14, lineHeight: 22, color: CColor.CommonBlack },
  loss: { fontSize: 13, lineHeight: 20, color: CColor.CommonGeneralGray },
  foot: { flexGrow: 1, justifyContent: 'flex-end', paddingVertical: 8 },
  button: { marginTop: 4 },
});
