/*
 * Draws the rating form for one interview and sends each tap and keystroke to FaceEvaluationModel,
 * which owns the score, the comment and the consent. As an observer it redraws when the model
 * fields it read have changed, so it keeps no state itself. The checks before sending lie in the
 * model; the submit button stays enabled and the model answers an incomplete form with a message.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { Avatar } from '#/ui/agent/Avatar';
import { Button } from '#/ui/Button';
import { ConsentRow } from '#/ui/form/AgreementRow';
import { FieldScrollView } from '#/ui/form/page/FieldScrollView';
import { Verdicts } from '#/ui/form/rating';
import { TextBox } from '#/ui/form/report';
import { AboveKeyboard } from '#/ui/page/AboveKeyboard';
import { Facts, Title } from '#/ui/row/lines';
import { joined } from '#/ui/row/wording';
import { CColor, CFlex } from '#/ui/style';
import { Text } from '#/ui/Text';
import { ButtonBar } from '../parts/ButtonBar';
import { OwnerPage } from '../parts/OwnerPage';
import { FaceEvaluationModel } from './FaceEvaluation.model';

/**
 * The model stores the score and not the entry, so the chosen entry is found again by comparing
 * scores. An undefined score matches neither entry and leaves both unchosen, while 0 matches the
 * first.
 */
const RATINGS = [
  { title: '不满意', score: 0, icon: 'app_drainage_evaluate_dislike' },
  { title: '满意', score: 100, icon: 'app_drainage_evaluate_like' },
];

export default observer(function FaceEvaluationScreen(params: RouteParams['faceEvaluation']) {
  const page = useModel((visit) => new FaceEvaluationModel(visit, params));
  // Undefined until the loader has an agent. The avatar is drawn even then, but the names wait for
  // it.
  const agent = page.agent.value;
  // A chosen verdict gets another picture: app_drainage_evaluate_like becomes
  // app_drainage_evaluate_like_choose.png, so both files must exist under IMAGEURL. The text box
  // is given an upper limit of 150 characters; the lower limit of 5 is checked in the model on
  // submit.
  return (
    <OwnerPage title="面访服务评价" ground={CColor.CommonBackground}>
      <AboveKeyboard>
        <FieldScrollView>
          <View style={styles.card}>
            <View style={styles.agent}>
              <Avatar agent={agent} size={52} />
              {agent && (
                <View style={styles.names}>
                  <Title lines={2} text={joined('·', agent.companyName, agent.name)} />
                  <Facts text="面访人·服务评价" />
                </View>
              )}
            </View>
            <Text style={styles.question}>本次面访给你的整体感觉？</Text>
            <View role="radiogroup" style={styles.verdicts}>
              <Verdicts
                verdicts={RATINGS}
                chosen={RATINGS.find(({ score }) => score === page.score)}
                onChoose={({ score }) => page.toggleScore(score)}
                pictureOf={({ icon }, isChosen) => `${HttpConfig.IMAGEURL}/${icon}${isChosen ? '_choose' : ''}.png`}
                look={styles}
              />
            </View>
            <TextBox
              placeholder="点击这里反馈，店长可以看到你对经纪人本次服务的 评价"
              maxLength={150}
              value={page.comment}
              onChangeText={page.type}
            />
          </View>
          <ConsentRow text="经纪人可见" isTicked={page.isVisibleToAgent} onToggle={page.toggleVisibility}>
            {null}
          </ConsentRow>
        </FieldScrollView>
      </AboveKeyboard>
      <ButtonBar>
        <Button pale text="电话联系店长" onPress={page.callManager} />
        <Button text="提交评价" onPress={page.submit} />
      </ButtonBar>
    </OwnerPage>
  );
});

/**
 * The entries verdict, picture, title and chosenTitle are not used directly on this screen. They
 * reach Verdicts through look, so keep their names in step with what it expects.
 */
const styles = StyleSheet.create({
  card: { margin: 12, marginBottom: 4, padding: 16, borderRadius: 10, backgroundColor: CColor.CommonWhite },
  agent: { ...CFlex.row, ...CFlex.sc, gap: 12 },
  names: { flex: 1, gap: 4 },
  question: { marginTop: 28, fontSize: 17, fontWeight: 'bold', textAlign: 'center', color: CColor.CommonBlack },
  verdicts: { ...CFlex.row, ...CFlex.cc, marginVertical: 20, gap: 50 },
  verdict: { alignItems: 'center', width: 70, gap: 8 },
  picture: { width: 48, height: 48 },
  title: { fontSize: 14, color: CColor.CommonGeneralGray },
  chosenTitle: { fontWeight: 'bold', color: CColor.CommonPurple },
});
