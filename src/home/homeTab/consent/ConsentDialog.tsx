/*
 * Draws one of two modal frames from the state of a `PrivacyConsent`: the question, or a web page
 * with the agreement being read. The components keep no state of their own; each tap calls a
 * method of the model, and the changed model draws them again. Tapping an agreement's title sets
 * `agreement`, which swaps the question for the page; closing it clears the field and brings the
 * question back with its tick as it was.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { appPictures } from '#/ui/appPictures';
import { Icon } from '#/ui/Icon';
import { Picture } from '#/ui/Picture';
import { HeaderButton } from '#/ui/page/HeaderFrame';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { ModalFrame } from '#/ui/sheet/ModalFrame';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { BridgeWebView } from '#/ui/web/BridgeWebView';
import type { PrivacyConsent } from './PrivacyConsent';

/** The question for the privacy consent, or in its place the agreement that the customer is reading. */
export const ConsentDialog = observer(function ConsentDialog({ consent }: { consent: PrivacyConsent }) {
  // `closeAgreement` and the handlers in `Question` are passed on without their object, though
  // they use `this`. They rely on the model's methods being bound.
  const { agreement, closeAgreement } = consent;
  // The agreement goes before `isAsking`, which stays true while she reads. That is why the
  // question returns without being asked again.
  if (!agreement) {
    // Both branches return a `ModalFrame` in the same place. The key makes React mount separate
    // frames instead of turning one into the other. This one gets no handler for Escape or the
    // back key.
    return (
      <ModalFrame key="question" visible={consent.isAsking} label="隐私协议" rise={0} positionStyle={CFlex.cc}>
        <Question consent={consent} />
      </ModalFrame>
    );
  }
  // The frame is visible for as long as `agreement` is set, so the header button, Escape and the
  // back key all end in the same call. The title comes from the model, not from the link: tapping
  // 用户使用协议 opens a page headed 用户协议.
  return (
    <ModalFrame visible label={agreement.title} rise={0} onEscape={closeAgreement} onBackKey={closeAgreement}>
      <RenderRoot style={styles.white}>
        <PageHeader
          title={agreement.title}
          leftComponent={<HeaderButton label="返回" icon="left" color={CColor.CommonBlack} onPress={closeAgreement} />}
        />
        <BridgeWebView url={agreement.url} label={agreement.title} />
      </RenderRoot>
    </ModalFrame>
  );
});

/**
 * Agreeing without the tick only brings up a notice, and the question stays. The cross and 拒绝 both
 * call `refuse`, which leaves `isAsking` alone, so whoever cancels the alert is back here.
 */
const Question = observer(function Question({ consent }: { consent: PrivacyConsent }) {
  // The picture shows the tick and `aria-checked` announces it, so both have to read the same
  // field.
  const box = appPictures[consent.checkBox ? 'estate_comparison_choose_ok.png' : 'estate_comparison_choose_no.png'];
  // The checkbox's touch area grows upwards, downwards and to the left, but not to the right,
  // where the agreement's link begins. The links stand beside the checkbox and not inside it, so
  // opening one doesn't change the tick.
  return (
    <View style={[styles.white, styles.card]}>
      <Tap label="关闭" onPress={consent.refuse} style={styles.close}>
        <Icon name="close" size={16} color={CColor.CommonDarkGray} />
      </Tap>
      <Text role="heading" style={styles.title}>
        隐私协议
      </Text>
      <Text style={styles.small}>{'"当您申请用户时，表示您已经同意遵守本规章"'}</Text>
      <Picture source={appPictures['home_privacy.png']} style={styles.illustration} />
      <Tap onPress={consent.agree} style={styles.agree}>
        <Text style={styles.agreeText}>同意</Text>
      </Tap>
      <Tap onPress={consent.refuse} style={styles.refuse}>
        <Text style={styles.refuseText}>拒绝</Text>
      </Tap>
      <Text style={styles.small}>点击授权，开启找房之旅</Text>
      <View style={styles.line}>
        <Tap
          role="checkbox"
          aria-checked={consent.checkBox}
          hitSlop={{ top: 16, bottom: 6, left: 16 }}
          onPress={consent.toggleBox}
          style={styles.tick}
        >
          <Picture source={box} style={styles.box} />
          <Text style={styles.small}>我已阅读并同意</Text>
        </Tap>
        <AgreementLink before="《" title="用户使用协议" after="》" onPress={consent.readUserAgreement} />
      </View>
      <AgreementLink before="及《" title="隐私政策" after="》。" onPress={consent.readPrivacyPolicy} />
    </View>
  );
});

/**
 * Only the title can be tapped; the words around it are plain text. The second link reads 及《隐私政策》。
 * with 隐私政策 as its tappable part.
 */
function AgreementLink(props: { before: string; title: string; after: string; onPress: () => void }) {
  return (
    <View style={[CFlex.row, CFlex.cc]}>
      <Text style={styles.small}>{props.before}</Text>
      <Tap role="link" onPress={props.onPress} style={styles.link}>
        <Text style={[styles.small, styles.purple]}>{props.title}</Text>
      </Tap>
      <Text style={styles.small}>{props.after}</Text>
    </View>
  );
}

/**
 * Shared styles are spread first, so that the values after them win, as with the width and radius
 * of `agree`. `close` is positioned absolutely and takes no room in the card's column.
 */
const styles = StyleSheet.create({
  white: { backgroundColor: CColor.CommonWhite },
  purple: { color: CColor.CommonPurple },
  card: { alignItems: 'center', width: 300, paddingTop: 26, paddingBottom: 16, borderRadius: 14 },
  close: { ...CFlex.cc, position: 'absolute', top: 0, right: 0, width: 44, height: 44 },
  title: { marginBottom: 8, fontSize: 19, fontWeight: 'bold', color: CColor.CommonBlack },
  small: { fontSize: 12, color: CColor.CommonGeneralGray },
  illustration: { width: 226, height: 156, marginVertical: 8 },
  agree: { ...CStyle.button, width: 240, borderRadius: 22 },
  agreeText: { fontSize: 16, fontWeight: 'bold', color: CColor.CommonWhite },
  refuse: { ...CFlex.cc, width: 240, height: 44 },
  refuseText: { fontSize: 14, color: CColor.CommonDarkGray },
  line: { ...CFlex.row, marginTop: 8 },
  tick: { ...CFlex.row, ...CFlex.cc, gap: 5 },
  box: { width: 15, height: 15 },
  link: { justifyContent: 'center', height: 26 },
});
