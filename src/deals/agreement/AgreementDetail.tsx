/*
 * Shows an agreement in a web view, with a row of buttons under it and a sheet that tells how far
 * its parties have signed. AgreementDetailModel holds the address, the tabs, the current tab and
 * the parties. Taps go back to the model through changeBottomNav, and the observer draws the
 * result. The sheet has no flag of its own: it is open while parties holds something, so closing
 * it means handing showParties an empty list.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import type { SigningParty } from '#/core/records/deal';
import { RENT } from '#/core/records/house';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { HeaderButton } from '#/ui/page/HeaderFrame';
import { RenderHeader } from '#/ui/page/RenderHeader';
import { RenderRoot, SafeBottom } from '#/ui/page/RenderRoot';
import { CColor, CFlex } from '#/ui/style';
import { Text } from '#/ui/Text';
import { IframeWebView } from '#/ui/web/IframeWebView';
import { cards } from '../blocks/cardStyles';
import { dayText } from '../blocks/dealTexts';
import { Pill } from '../blocks/Pill';
import { ProgressSheet } from '../blocks/ProgressSheet';
import { AgreementDetailModel } from './AgreementDetail.model';

export default observer(function AgreementDetailScreen(params: RouteParams['agreementDetail']) {
  const page = useModel((visit) => new AgreementDetailModel(visit, params));
  // The filled button is found by identity, so page.current has to be the very object that stands
  // in page.tabs; a copy with the same key would leave all the buttons unfilled. The sheet's props
  // are worked out while it is closed too, hence the optional access to parties[0].
  return (
    <RenderRoot>
      <RenderHeader
        title="协议详情"
        split
        showRight
        leftComponent={<HeaderButton label="返回" icon="left" color={CColor.CommonBlack} onPress={page.goBack} />}
      />
      <IframeWebView url={page.address} />
      {page.tabs.length > 0 && (
        <View style={styles.bar}>
          {page.tabs.map((tab) => (
            <Pill
              key={tab.key}
              text={tab.title}
              isLarge
              isFilled={tab === page.current}
              onPress={() => page.changeBottomNav(tab)}
            />
          ))}
        </View>
      )}
      {!!params.offlineContract && (
        <Text style={[cards.note, styles.warning]}>
          该合同非线上签合同，未签字确认不具合同效力，仅供参考，请以实际签署合同为准。
        </Text>
      )}
      <SafeBottom />
      <ProgressSheet
        show={page.parties.length > 0}
        title="在线签约完成"
        hint="所有主体签约完毕合同即生效，请耐心等待"
        creator={page.parties[0]?.creatorName || '--'}
        parties={page.parties.map((party) => ({
          time: `发起时间：${dayText(party.contractCreateDate)}`,
          name: `${roleOf(party)}:${party.name ?? ''}`,
          status: party.signStatusDesc,
        }))}
        onClose={() => page.showParties([])}
      />
    </RenderRoot>
  );
});

/** The server calls the parties of a lease seller and buyer too. */
function roleOf({ contractTrade, personType = '' }: SigningParty): string {
  // Outside a lease the server's word is passed through as it is, and a missing one leaves nothing
  // before the colon.
  if (contractTrade !== RENT) return personType;
  // In a lease 卖方 becomes 出租方, and 买方, like anything else, becomes 承租方.
  return personType === '卖方' ? '出租方' : '承租方';
}

const styles = StyleSheet.create({
  bar: { ...CFlex.row, gap: 10, padding: 12, borderTopWidth: 1, borderTopColor: CColor.CommonGray },
  warning: { paddingHorizontal: 16, paddingBottom: 10, color: CColor.CommonOrgin },
});
