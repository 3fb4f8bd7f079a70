/*
 * Draws the chat screen from one MsgChatModel, which is created for the visit. The same model
 * serves the message list as its conversation and the input box as its chat, so both work on the
 * same messages and panels. A robot chat gets the bottom safe area in place of the input box,
 * since nothing is written there. Overlays and the report prompt come last and show themselves
 * according to their own models.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { HeaderButton } from '#/ui/page/HeaderFrame';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot, SafeBottom } from '#/ui/page/RenderRoot';
import { CColor, CFlex } from '#/ui/style';
import { ImChatBox } from '../input/ImChatBox';
import { ReconnectBar } from '../ReconnectBar';
import { CONVERSATION_GROUND, MessageList } from './MessageList';
import { MsgChatModel } from './MsgChat.model';
import { Overlays } from './Overlays';
import { ReportPrompt } from './sheets/Report';

/** The conversation with an agent, or the notices of a system account. */
export default observer(function MsgChatScreen(params: RouteParams['msgChat']) {
  const chat = useModel((visit) => new MsgChatModel(visit, params));
  // The handlers are passed without their objects, so chooseWay and openCloudHistory have to stay
  // bound to their models.
  const buttons = (
    <View style={styles.buttons}>
      <HeaderButton label="举报" icon="alert" color={CColor.CommonBlack} onPress={chat.report.chooseWay} />
      <HeaderButton label="云端历史记录" icon="cloud" color={CColor.CommonBlack} onPress={chat.openCloudHistory} />
    </View>
  );
  // The title is undefined until the model has a session, and follows agentInfo as soon as it is
  // set.
  return (
    <RenderRoot topColor={CColor.CommonWhite} style={styles.screen}>
      <PageHeader title={chat.agentInfo?.agentName} rightComponent={buttons} />
      <ReconnectBar />
      <MessageList conversation={chat} />
      {chat.isRobot ? <SafeBottom /> : <ImChatBox chat={chat} />}

      <Overlays overlays={chat.overlays} />
      <ReportPrompt report={chat.report} />
    </RenderRoot>
  );
});

const styles = StyleSheet.create({
  screen: { backgroundColor: CONVERSATION_GROUND },
  // Two buttons are wider than the header's slot: they reach into the room beside the title.
  buttons: { ...CFlex.row, alignSelf: 'flex-end' },
});
