/*
 * Draws the rating form for a chat: the agent at the top, then the verdict and the remark, with
 * the submit button around them. All state is in ChatCommentModel; the controls receive its values
 * and hand changes back through choose and write, and the button calls onSubmit. As an observer,
 * the screen follows those changes and the arrival of the agent.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import type { Agent } from '#/core/records/agent';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { Avatar } from '#/ui/agent/Avatar';
import { Arrow } from '#/ui/detail/Block';
import { ScrollingForm } from '#/ui/form/page/ScrollingForm';
import { Verdicts } from '#/ui/form/rating';
import { TextBox } from '#/ui/form/report';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { frames } from '#/ui/row/frames';
import { Facts, Title } from '#/ui/row/lines';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { AgentScore } from './AgentScore';
import { ChatCommentModel, VERDICTS } from './ChatComment.model';

export default observer(function ChatCommentScreen({ agentGuid }: RouteParams['chatComment']) {
  const form = useModel((visit) => new ChatCommentModel(visit, agentGuid));
  // Undefined until the agent has loaded. Just the agent's part waits for it, so the form can be
  // filled in before that, or without it.
  const agent = form.agent.value;
  // pictureOf completes the icon's stem: the chosen "app_icon_praise" becomes
  // "app_icon_praise_choose.png", and otherwise it ends in "_no_choose.png". The remark is capped
  // at 150 characters here, while the minimum of 10 is checked by the model on submitting.
  return (
    <RenderRoot>
      <PageHeader title="发表评价" noSplit />
      <ScrollingForm button="提交评价" onPress={form.onSubmit}>
        <View style={styles.band} />
        <View style={styles.card}>
          {agent && <RatedAgent agent={agent} />}
          <View role="radiogroup" aria-label="服务质量" style={styles.verdicts}>
            <Text style={styles.question}>服务质量</Text>
            <Verdicts
              verdicts={VERDICTS}
              chosen={form.verdict}
              onChoose={form.choose}
              pictureOf={({ icon }, isChosen) => `${IMAGE_ICON_URL}/${icon}_${isChosen ? 'choose' : 'no_choose'}.png`}
              look={styles}
            />
          </View>
          <TextBox
            placeholder="邀请您对我们的服务进行评价，您的评价会让我们我们做的更好。"
            maxLength={150}
            value={form.remark}
            onChangeText={form.write}
          />
        </View>
      </ScrollingForm>
    </RenderRoot>
  );
});

function RatedAgent({ agent }: { agent: Agent }) {
  // The !! matters: an empty departmentName would otherwise be rendered as a bare string outside a
  // Text, which React Native does not allow. The fixed line is preferred and the mobile number
  // steps in when it is empty. The score uses ||, so a 0 is shown as "--" just like a missing one.
  return (
    <>
      <View style={frames.beside}>
        <Avatar agent={agent} size={60} />
        <View style={frames.lines}>
          <View style={styles.nameLine}>
            <Title text={agent.name} style={styles.name} />
            <Facts text={agent.sex} />
            {!!agent.departmentName && (
              <Tap hitSlop={12} onPress={() => push('agentShopDetail', { agent })} style={styles.shop}>
                <Facts text={agent.departmentName} style={styles.shopName} />
                <Arrow color={CColor.CommonPurple} />
              </Tap>
            )}
          </View>
          <Facts text={agent.fixTel || agent.mobile} />
          <Facts text={agent.companyName} />
        </View>
      </View>
      <AgentScore score={agent.score || '--'} note="按照从高到低划分为:极佳、优秀、良好、中等、一般 5个等级" />
    </>
  );
}

/**
 * The band is 100 high and pulls the card up by 80, so 20 of it shows above the card and the rest
 * lies behind. The whole sheet is also passed to Verdicts as its `look`, so verdict, picture,
 * title and chosenTitle are needed although nothing in this component names them.
 */
const styles = StyleSheet.create({
  band: { height: 100, marginBottom: -80, backgroundColor: CColor.CommonPurple },
  card: {
    marginHorizontal: 15,
    marginBottom: 20,
    padding: 16,
    borderRadius: 12,
    backgroundColor: CColor.CommonWhite,
    boxShadow: '0 2px 14px rgba(0,0,0,0.08)',
  },
  nameLine: { ...CFlex.row, ...CFlex.sc, gap: 8 },
  name: { flexShrink: 0, fontSize: 18, lineHeight: 26 },
  shop: { ...CFlex.row, ...CFlex.ec, flex: 1 },
  shopName: { flexShrink: 1, color: CColor.CommonPurple },
  verdicts: { ...CFlex.row, ...CFlex.sc, gap: 24, marginTop: 8 },
  question: { ...CStyle.weightFont, fontSize: 15 },
  verdict: { ...CFlex.row, ...CFlex.sc, gap: 6, height: 48 },
  picture: { width: 22, height: 22 },
  title: { fontSize: 15, color: CColor.CommonDarkGray },
  chosenTitle: { fontWeight: 'bold', color: CColor.CommonOrgin },
});
