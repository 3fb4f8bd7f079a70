/*
 * Draws the agreement with its footer buttons, and lays the agent's invitation over it while the
 * model asks for that. The screen creates the model once for its visit and hands the same instance
 * to the invitation, so both read the same state. Presses go straight to the model's methods, and
 * the screen changes only through what the model then reports.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { getCompanyNameByAgent } from '#/services/text/companyTexts';
import { Avatar } from '#/ui/agent/Avatar';
import { Button } from '#/ui/Button';
import { joined } from '#/ui/row/wording';
import { BottomModal } from '#/ui/sheet/BottomModal';
import { CColor, CFlex } from '#/ui/style';
import { Text } from '#/ui/Text';
import { IframeWebView } from '#/ui/web/IframeWebView';
import { ButtonBar } from '../parts/ButtonBar';
import { FloatingAgent } from '../parts/FloatingAgent';
import { OwnerPage } from '../parts/OwnerPage';
import { SaleAgreementDetailModel } from './SaleAgreementDetail.model';

/**
 * Being an observer, it redraws when a poll changes the state, which swaps the buttons and brings
 * in the floating agent after the signature.
 */
export default observer(function SaleAgreementDetailScreen(params: RouteParams['saleAgreementDetail']) {
  const page = useModel((visit) => new SaleAgreementDetailModel(visit, params));
  // Each is a pair of text and action, or missing. A missing one draws no button, so the bar is
  // empty while the owner signs.
  const { secondary, main } = page.buttons;
  // The web view receives the signing address, which is '' until there is one, together with the
  // route's url as its html. Escaping from the modal counts as a refusal: it runs decline, which
  // closes the page too.
  return (
    <OwnerPage title="全城联卖" onBack={page.goBack}>
      <IframeWebView url={page.signUrl} html={params.url} label="全城联卖协议" />
      <ButtonBar>
        {secondary && <Button pale text={secondary[0]} onPress={secondary[1]} />}
        {main && <Button text={main[0]} onPress={main[1]} />}
      </ButtonBar>
      {page.isSigned && <FloatingAgent agent={page.agent.value} />}
      <BottomModal
        label="亲爱的业主"
        show={page.showsInvitation}
        style={styles.box}
        positionStyle={styles.centred}
        onEscape={page.decline}
        renderContent={<Invitation page={page} />}
      />
    </OwnerPage>
  );
});

/**
 * An observer of its own, because it reads the agent itself: when the loader delivers, this
 * content redraws even if the screen around it does not.
 */
const Invitation = observer(function Invitation({ page }: { page: SaleAgreementDetailModel }) {
  // Undefined until the agent has loaded, hence the optional reads below. The department's name
  // goes before the company's, and the landline before the mobile number.
  const agent = page.agent.value;
  return (
    <View style={styles.invitation}>
      <View style={styles.titleRow}>
        <View style={styles.line} />
        <Text style={styles.title}>亲爱的业主</Text>
        <View style={styles.line} />
      </View>
      <Text style={styles.text}>邀您成为全城联卖VIP尊享会员订制专属服务以下是您的专属服务经纪人</Text>
      <Avatar agent={agent} size={50} />
      <Text style={styles.name}>{joined('·', agent?.departmentName || getCompanyNameByAgent(agent), agent?.name)}</Text>
      <Text style={styles.text}>{agent?.fixTel || agent?.mobile}</Text>
      <Button text="非常乐意" onPress={page.accept} style={styles.button} />
      <Button pale text="残忍拒绝" onPress={page.decline} style={styles.button} />
    </View>
  );
});

const styles = StyleSheet.create({
  centred: { justifyContent: 'center' },
  box: { marginHorizontal: 40, borderRadius: 12, backgroundColor: CColor.CommonWhite },
  invitation: { alignItems: 'center', padding: 22, gap: 11 },
  titleRow: { ...CFlex.row, ...CFlex.cc, gap: 10 },
  line: { width: 24, height: 1, backgroundColor: CColor.CommonWhiteGray },
  title: { fontSize: 18, fontWeight: 'bold', color: CColor.CommonBlack },
  text: { fontSize: 14, lineHeight: 22, textAlign: 'center', color: CColor.CommonGeneralGray },
  name: { fontSize: 15, fontWeight: 'bold', color: CColor.CommonBlack },
  button: { alignSelf: 'stretch' },
});
