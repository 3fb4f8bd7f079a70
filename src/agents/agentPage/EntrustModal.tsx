/*
 * Asks the customer to entrust the agent with the search for a house. It keeps no state: show
 * decides whether the sheet is up, and the outcome goes back through onAgree and onClose. The
 * terms at the foot link to the privacy policy and the user agreement, whose names carry the
 * company's firstName from nimStore.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { nimStore } from '#/core/nimStore';
import type { Agent } from '#/core/records/agent';
import { Avatar } from '#/ui/agent/Avatar';
import { openAgreement } from '#/ui/form/AgreementRow';
import { SubmitButton } from '#/ui/form/SubmitButton';
import { Icon } from '#/ui/Icon';
import { BottomModal } from '#/ui/sheet/BottomModal';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

/**
 * The texts double as React keys, so they have to stay distinct.
 */
const POINTS = ['快速服务咨询', '优质房源推荐', '详细政策解读', '预约实地带看'];

/**
 * Agreeing doesn't call onClose, so onAgree has to close the sheet itself, as the model's
 * agreeEntrust does in its first step.
 */
interface Props {
  show: boolean;
  agent: Agent;
  onAgree: () => unknown;
  onClose: () => void;
}

export const EntrustModal = observer(function EntrustModal({ show, agent, onAgree, onClose }: Props) {
  // Borrows openAgreement's own parameter types, so a wrong address name fails to compile. With
  // firstName X the label reads 《X隐私政策》; without one it is just 《隐私政策》.
  const link = (...[title, address]: Parameters<typeof openAgreement>) => (
    <Text
      role="link"
      style={styles.link}
      onPress={() => {
        // The sheet goes first, so it isn't left standing over the agreement that opens next.
        onClose();
        openAgreement(title, address);
      }}
    >
      {`《${nimStore.companyConfig.firstName ?? ''}${title}》`}
    </Text>
  );
  // Built in this component's own render, so the observer tracks the nimStore read inside link and
  // the names follow a change of company.
  const content = (
    <>
      <View style={styles.head}>
        <Avatar agent={agent} size={48} />
        <Text numberOfLines={1} style={styles.greeting}>{`您好，我是${agent.name ?? ''}`}</Text>
        <Tap label="关闭" hitSlop={13} onPress={onClose}>
          <Icon name="close" color={CColor.CommonDarkGray} />
        </Tap>
      </View>
      <Text style={styles.offer}>委托我为您提供以下服务</Text>
      <View style={styles.points}>
        {POINTS.map((point) => (
          <View key={point} style={styles.point}>
            <Icon name="check-circle" size={15} color={CColor.CommonPurple} />
            <Text style={styles.pointText}>{point}</Text>
          </View>
        ))}
      </View>
      <SubmitButton label="同意委托" onPress={onAgree} style={styles.button} />
      <Text style={styles.terms}>
        {'同意委托即代表同意\n'}
        {link('隐私政策', 'privacyPolicyUrl')}与{link('用户协议', 'agreementUrl')}
      </Text>
    </>
  );
  return (
    <BottomModal
      show={show}
      label="委托找房"
      positionStyle={CFlex.cc}
      style={styles.box}
      onRequestClose={onClose}
      renderContent={content}
    />
  );
});

/**
 * Inside the box 310 - 2 × 20 = 270 remains, so each point gets half, 135, and the four points
 * wrap into two rows.
 */
const styles = StyleSheet.create({
  box: { width: 310, padding: 20, borderRadius: 14, backgroundColor: CColor.CommonWhite },
  head: { ...CFlex.row, ...CFlex.sc, gap: 10 },
  greeting: { ...CStyle.weightFont, flex: 1, fontSize: 17 },
  offer: { marginTop: 18, fontSize: 15, fontWeight: '500', color: CColor.CommonBlack },
  points: { ...CFlex.row, ...CFlex.warp, marginTop: 6 },
  point: { ...CFlex.row, ...CFlex.sc, gap: 6, width: '50%', height: 32 },
  pointText: { fontSize: 14, color: CColor.CommonGeneralGray },
  button: { marginTop: 14 },
  terms: { marginTop: 12, textAlign: 'center', fontSize: 11, lineHeight: 20, color: CColor.CommonDarkGray },
  link: { color: CColor.CommonPurple },
});
