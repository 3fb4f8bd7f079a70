/*
 * Renders the conversation list under a header and a reconnect bar. The model picks one of four
 * bodies: an invitation to log in, a failure with a retry, an invitation to look at houses, or the
 * sessions themselves. Rows come straight from `imStore`, and a tapped row goes back to the model,
 * which opens the chat.
 */
import { observer } from 'mobx-react-lite';
import { FlatList, StyleSheet } from 'react-native';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { IMAGE_OTHER_URL } from '#/core/settings/config';
import { imStore } from '#/im/imStore';
import { reloadAgentsIfFailed } from '#/im/sessions/agentSessions';
import { Picture } from '#/ui/Picture';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot, SafeBottom } from '#/ui/page/RenderRoot';
import { LoadFailure } from '#/ui/page/states/LoadFailure';
import { CColor } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { globalStyle } from './chatStyle';
import { MessageTabModel } from './MessageTab.model';
import { ReconnectBar } from './ReconnectBar';
import { SessionRow } from './SessionRow';

/** The customer's conversations: a tab of the main screen, and with `back` a page of its own. */
export default observer(function MessageTab({ back = false }: RouteParams['messageList']) {
  // `shows` is read from this model while `observer` watches the render, so a login or a first
  // session swaps the body without any state here.
  const tab = useModel((visit) => new MessageTabModel(visit));
  // The four conditions test one value, so exactly one body appears. The list keys its rows by
  // `agentAccountGuid`, which must therefore be unique among the sessions. Retry calls the same
  // function that the model calls when it is created.
  return (
    <RenderRoot style={styles.page}>
      <PageHeader title="消息" showLeft={back} />
      <ReconnectBar />
      {tab.shows === 'login' && <Invitation picture="login_warn.png" label="登录后查看消息" onPress={tab.logIn} />}
      {tab.shows === 'failure' && <LoadFailure onRetry={reloadAgentsIfFailed} />}
      {tab.shows === 'nobody' && <Invitation picture="no_friend_tip.png" label="去看看房源" onPress={tab.findHouses} />}
      {tab.shows === 'sessions' && (
        <FlatList
          data={imStore.sessionList}
          keyExtractor={(session) => session.agentAccountGuid}
          renderItem={({ item }) => <SessionRow session={item} onPress={tab.gotoChat} />}
          initialNumToRender={12}
          bounces={false}
          overScrollMode="never"
        />
      )}
      {/* As a tab it ends above the tab bar. */}
      {back && <SafeBottom />}
    </RenderRoot>
  );
});

/** The picture holds its own words and button. */
function Invitation({ picture, label, onPress }: { picture: string; label: string; onPress(): void }) {
  // Tap and picture share one container style, so the whole picture reacts and not just the button
  // drawn in it. The label puts words to what is otherwise only an image.
  return (
    <Tap label={label} onPress={onPress} style={globalStyle.container}>
      <Picture source={`${IMAGE_OTHER_URL}/${picture}`} style={globalStyle.container} />
    </Tap>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: CColor.CommonWhite },
});
