import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { PlayPhone } from '#/ui/agent/PlayPhone';
import { ZoomablePicture } from '#/ui/gallery/ZoomablePicture';
import { HeaderButton } from '#/ui/page/HeaderFrame';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot, SafeBottom } from '#/ui/page/RenderRoot';
import { ModalFrame } from '#/ui/sheet/ModalFrame';
import { CColor, CFlex } from '#/ui/style';
import { ImChatBox } from '../input/ImChatBox';
import { ReconnectBar } from '../ReconnectBar';
import { CONVERSATION_GROUND, MessageList } from './MessageList';
import { MsgChatModel } from './MsgChat.model';
import { BiddingModal } from './sheets/Bidding';
import { ReportPrompt } from './sheets/Report';

/** The conversation with an agent, or the notices of a system account. */
export default observer(function MsgChatScreen(params: RouteParams['msgChat']) {
  const chat = useModel((visit) => new MsgChatModel(visit, params));
  const buttons = (
    <View style={styles.buttons}>
      <HeaderButton label="举报" icon="alert" color={CColor.CommonBlack} onPress={chat.report.chooseWay} />
      <HeaderButton label="云端历史记录" icon="cloud" color={CColor.CommonBlack} onPress={chat.openCloudHistory} />
    </View>
  );
  return (
    <RenderRoot topColor={CColor.CommonWhite} style={styles.screen}>
      <PageHeader title={chat.agentInfo?.agentName} leftCallback={chat.wakeVideoFeed} rightComponent={buttons} />
      <ReconnectBar />
      <MessageList conversation={chat} />
      {chat.isRobot ? <SafeBottom /> : <ImChatBox chat={chat} />}

      <BiddingModal bidding={chat.bidding} />
      <ReportPrompt report={chat.report} />
      <PictureViewer chat={chat} />
      <PlayPhone agent={chat.agent} showAgent={chat.showAgent} onClose={() => chat.setShowAgent(false)} />
    </RenderRoot>
  );
});

const PictureViewer = observer(function PictureViewer({ chat }: { chat: MsgChatModel }) {
  const close = () => chat.updateParent({ isImageShow: false, imageData: [] });
  return (
    <ModalFrame
      label="查看图片"
      visible={chat.isImageShow}
      rise={0}
      positionStyle={styles.viewer}
      onDismiss={close}
      onBackKey={close}
    >
      <ZoomablePicture source={chat.imageData[0]?.url} onPress={close} />
    </ModalFrame>
  );
});

const styles = StyleSheet.create({
  screen: { backgroundColor: CONVERSATION_GROUND },
  // Two buttons are wider than the header's slot: they reach into the room beside the title.
  buttons: { ...CFlex.row, alignSelf: 'flex-end' },
  viewer: { backgroundColor: CColor.CommonDarkBlack },
});
