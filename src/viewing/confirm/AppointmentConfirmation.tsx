/*
 * Draws the confirmation screen from its model: a header, a body that depends on the state of the
 * order, and a footer with the agent and the buttons. The model is created here and handed down
 * whole, and the body and the footer observe it separately, so each redraws for the values it
 * reads itself. Taps go straight back to the model's methods, which change the stops, ask
 * questions or open other screens.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet, View } from 'react-native';
import { jump, push } from '#/core/navigation';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { agentFields } from '#/services/herAgents';
import { AgentTip } from '#/ui/agent/AgentTip';
import { Avatar } from '#/ui/agent/Avatar';
import { FootButton } from '#/ui/Button';
import { ProposedEstateItem } from '#/ui/estate/ownerKit';
import { ProposedHouseItem } from '#/ui/house/ownerKit';
import { Icon } from '#/ui/Icon';
import { HeaderNav } from '#/ui/layout/HeaderNav';
import { NAVLIST } from '#/ui/layout/NAVLIST';
import { HeaderButton } from '#/ui/page/HeaderFrame';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot, SafeBottom } from '#/ui/page/RenderRoot';
import { LoadFailure } from '#/ui/page/states/LoadFailure';
import { EmptyPicture } from '#/ui/page/states/RenderEmpty';
import { DetailEmpty } from '#/ui/page/states/Skeleton';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { FootBar, Heading, InfoLine, PillButton } from '../parts';
import { projectRow, viewingRow } from '../viewingRow';
import { AppointmentConfirmationModel } from './AppointmentConfirmation.model';

/**
 * The `orderType` whose stops are drawn as projects; any other value, or none, gives house rows.
 */
const OF_PROJECTS = 2;

interface Props {
  page: AppointmentConfirmationModel;
}

export default function AppointmentConfirmationScreen(params: RouteParams['appointmentConfirmation']) {
  const page = useModel((visit) => new AppointmentConfirmationModel(visit, params));
  const home = (
    <HeaderButton label="回到首页" icon="home" color={CColor.CommonBlack} onPress={() => jump('homePage')} />
  );
  return (
    <RenderRoot>
      <PageHeader title="我的看房日程" rightComponent={home} />
      <Body page={page} />
      <SafeBottom />
    </RenderRoot>
  );
}

/**
 * The checks run from the least known state to the full one: loading, no answer, a failure with a
 * text, and at last the order itself.
 */
const Body = observer(function Body({ page }: Props) {
  const { errMsg, infoLines } = page;
  if (page.order.isPending) return <DetailEmpty />;
  // Has to come before the check of errMsg, which has a text for a failure without an answer too
  // and would hide the retry.
  if (page.order.failure?.isUnanswered) return <LoadFailure onRetry={page.order.restart} />;
  if (errMsg) {
    // One button is filled at a time: calling the agent if there is one, otherwise the way to the
    // home page. The agent may load after the failure, and the second button then loses its fill.
    return (
      <View style={styles.empty}>
        <EmptyPicture text={errMsg} textStyle={styles.emptyText} />
        {page.agent.value && <PillButton text="联系经纪人" isFilled onPress={page.callAgent} />}
        <PillButton text="查看更多" isFilled={!page.agent.value} onPress={() => jump('homePage')} />
      </View>
    );
  }

  return (
    <>
      <View style={styles.fill}>
        <ScrollView contentContainerStyle={styles.content}>
          <View style={styles.nav}>
            <HeaderNav NAVLIST={NAVLIST} />
          </View>
          {page.stops.map((stop, index) => {
            // Built anew for each stop and shared by both row types. `cameWith` is a function, so
            // the agent is read when it is called and may arrive after the rows were drawn.
            // Without marks handleClick is undefined, so a tap never reaches toggle.
            const row = {
              cameWith: () => agentFields(page.agent.value),
              handleClick: page.kind.hasMarks ? () => page.toggle(index) : undefined,
            };
            return page.order.value?.orderType === OF_PROJECTS ? (
              <ProposedEstateItem key={index} item={projectRow(stop)} {...row} />
            ) : (
              <ProposedHouseItem key={index} item={viewingRow(stop)} {...row} />
            );
          })}
          {infoLines.length > 0 && (
            <View style={styles.info}>
              <Heading text="看房信息" />
              {infoLines.map((line) => (
                <InfoLine key={line} text={line} />
              ))}
            </View>
          )}
        </ScrollView>
        <Tap label="看房管理" onPress={() => push('houseMange')} style={styles.float}>
          <Icon name="schedule" size={20} color={CColor.CommonPurple} />
          <Text style={styles.floatText}>看房</Text>
        </Tap>
      </View>
      <Footer page={page} />
    </>
  );
});

/**
 * Nothing is drawn before the agent has loaded, so the confirm button cannot be tapped while the
 * model would have no agent to send. The button also needs a text, which a read-only or answered
 * order does not give. An order with a status offers the agent for a consultation, one without for
 * contact.
 */
const Footer = observer(function Footer({ page }: Props) {
  const agent = page.agent.value;
  if (!agent) return null;
  return (
    <FootBar>
      <Tap onPress={page.openAgent} style={styles.agent}>
        <Avatar agent={agent} size={42} tag="推荐经纪人" />
        <Text numberOfLines={1} style={styles.name}>
          {agent.name}
        </Text>
      </Tap>
      {!!page.buttonText && <FootButton text={page.buttonText} onPress={page.confirm} />}
      <FootButton
        text={page.order.value?.status ? '免费咨询' : '联系经纪人'}
        ground={CColor.CommonGreen}
        onPress={page.callAgent}
      />
      {page.isShowTip && <AgentTip />}
    </FootBar>
  );
});

/**
 * The floating button reaches 16 + 50 = 66 up from the bottom, so the content's padding of 70
 * leaves 4 to spare; change these together. Its radius of 25 is half its width, which makes it a
 * circle.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  // The last lines can be scrolled clear of the floating button.
  content: { paddingBottom: 70 },
  nav: { paddingVertical: 10, borderBottomWidth: 8, borderBottomColor: CColor.CommonBackground },
  info: { gap: 6, padding: 15 },
  empty: { ...CFlex.cc, flex: 1, gap: 18, paddingBottom: 60 },
  emptyText: { fontSize: 14 },
  float: {
    ...CFlex.cc,
    position: 'absolute',
    right: 14,
    bottom: 16,
    width: 50,
    height: 50,
    borderRadius: 25,
    backgroundColor: CColor.CommonWhite,
    boxShadow: '0 2px 10px rgba(0,0,0,0.16)',
  },
  floatText: { fontSize: 10, color: CColor.CommonPurple },
  agent: { ...CFlex.row, ...CFlex.sc, gap: 4, width: 116 },
  name: { flex: 1, fontSize: 15, fontWeight: 'bold', color: CColor.CommonBlack },
});
