/*
 * Lets the customer rate an agent's service with a level, tags that depend on it, and a remark.
 * The model loads the service, and the form is drawn once it is there. Each input writes straight
 * to the model, and the form redraws from it. While the keyboard is up, the avatar and the submit
 * button make room for the text.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import type { AgentServiceComment } from '#/core/records/agent';
import { RATING_LEVELS } from '#/core/records/ratings';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { Avatar } from '#/ui/agent/Avatar';
import { FieldScrollView } from '#/ui/form/page/FieldScrollView';
import { Tags, Verdicts } from '#/ui/form/rating';
import { TextBox } from '#/ui/form/report';
import { SubmitButton } from '#/ui/form/SubmitButton';
import { AboveKeyboard } from '#/ui/page/AboveKeyboard';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot, SafeBottom } from '#/ui/page/RenderRoot';
import { DetailEmpty } from '#/ui/page/states/Skeleton';
import { WhenLoaded } from '#/ui/page/states/WhenLoaded';
import { joined } from '#/ui/row/wording';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Text } from '#/ui/Text';
import { windowStyles } from '#/ui/units';
import { EvaluateAgentModel } from './EvaluateAgent.model';

/**
 * Shared by the picture and the sheet it overlaps. At 66 the avatar starts 33 above the sheet's
 * edge, and the sheet's top padding is 33 + 12 = 45, which leaves 12 between the picture and the
 * name.
 */
const AVATAR = 66;

export default observer(function EvaluateAgentScreen(params: RouteParams['evaluateAgent']) {
  const form = useModel((visit) => new EvaluateAgentModel(visit, params));
  // A service whose status is set gets the skeleton instead of the form, because the model is
  // replacing this screen at that moment and the form should not flash up.
  return (
    <RenderRoot>
      <PageHeader title="评价当前经纪人" />
      <AboveKeyboard>
        <WhenLoaded record={form.record} waiting={<DetailEmpty />} none={null}>
          {(service) => (service.status ? <DetailEmpty /> : <RatingForm form={form} service={service} />)}
        </WhenLoaded>
      </AboveKeyboard>
    </RenderRoot>
  );
});

type FormProps = { form: EvaluateAgentModel };

/**
 * An observer of its own, so a new level, tag or keyboard state redraws the form without the
 * screen around it.
 */
const RatingForm = observer(function RatingForm({ form, service }: FormProps & { service: AgentServiceComment }) {
  // A tag is a third of the window less 80, so that three fit in a row. At a width of 380 each is
  // 100 wide; with two gaps of 12 they take 324 of the 326 left inside the sheet's side padding of
  // 27. Changing the padding or the gap means checking this sum again.
  const tagStyles = useTagStyles();
  // Before a level is chosen, find gives undefined and no verdict is marked. A chosen verdict
  // takes another picture: icon 'x' is drawn from x.png, and from x_choose.png once chosen. The
  // text box is given no value, so text flows only from it to the model. The button stays disabled
  // without a level, matching the check in the model's submit.
  return (
    <FieldScrollView style={styles.ground} contentContainerStyle={styles.page}>
      <View style={styles.sheet}>
        {!form.isKeyboardUp && (
          <View style={styles.avatar}>
            <Avatar agent={{ avatar: service.agentAvatar }} size={AVATAR} />
          </View>
        )}
        <Text style={styles.name}>{joined('.', service.departmentName, service.agentName)}</Text>
        <Text style={styles.plea}>亲爱的客户，您的评价让我做的更好</Text>
        <Text style={styles.heading}>服务评价</Text>
        <View role="radiogroup" style={styles.levels}>
          <Verdicts
            verdicts={RATING_LEVELS}
            chosen={RATING_LEVELS.find(({ level }) => level === form.level)}
            onChoose={({ level }) => form.chooseLevel(level)}
            pictureOf={({ icon }, isChosen) => `${IMAGE_ICON_URL}/${icon}${isChosen ? '_choose' : ''}.png`}
            look={styles}
          />
        </View>
        <View style={styles.tags}>
          <Tags
            tags={form.tags}
            chosen={form.chosenTags}
            onToggle={form.toggleTag}
            hitSlop={6}
            look={{ ...styles, ...tagStyles }}
          />
        </View>
        <TextBox placeholder="善语结善缘，恶言伤人心" maxLength={100} onChangeText={form.write} />
        {!form.isKeyboardUp && <SubmitButton label="提交" disabled={!form.level} onPress={form.submit} />}
        <SafeBottom />
      </View>
    </FieldScrollView>
  );
});

/**
 * Verdicts and Tags receive this sheet as their look, so verdict, picture, title, chosenTitle,
 * chosenTag and chosenText are used by name although nothing here mentions them; renaming one
 * would lose its style. The tags' minimum height of 114 holds three rows of 30 with two gaps of
 * 12, so the text box below stays put while the number of tags changes within nine.
 */
const styles = StyleSheet.create({
  ground: { backgroundColor: CColor.PalePurple },
  page: { flexGrow: 1, paddingTop: 60 },
  sheet: {
    flexGrow: 1,
    alignItems: 'center',
    paddingHorizontal: 27,
    paddingTop: AVATAR / 2 + 12,
    paddingBottom: 24,
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
    backgroundColor: CColor.CommonWhite,
  },
  avatar: { position: 'absolute', top: -AVATAR / 2 },
  name: { ...CStyle.weightFont, fontSize: 17 },
  plea: { marginTop: 6, fontSize: 13, color: CColor.CommonDarkGray },
  heading: { ...CStyle.weightFont, marginTop: 28, fontSize: 15 },
  levels: { ...CFlex.row, alignSelf: 'stretch', marginTop: 18 },
  verdict: { flex: 1, alignItems: 'center', gap: 8 },
  picture: { width: 38, height: 38 },
  title: { fontSize: 12, color: CColor.CommonDarkGray },
  chosenTitle: CStyle.weightFont,
  tags: {
    ...CFlex.row,
    ...CFlex.warp,
    alignSelf: 'stretch',
    gap: 12,
    minHeight: 114,
    alignContent: 'flex-start',
    marginVertical: 22,
  },
  chosenTag: { borderColor: CColor.PalePurple, backgroundColor: CColor.PalePurple },
  chosenText: { color: CColor.CommonPurple },
});

/** Three tags to a row. */
const useTagStyles = windowStyles(({ WIDTH }) => ({
  tag: {
    ...CFlex.cc,
    width: (WIDTH - 80) / 3,
    height: 30,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: CColor.CommonGray,
  },
  text: { fontSize: WIDTH < 380 ? 11 : 12, color: CColor.CommonGeneralGray },
}));
