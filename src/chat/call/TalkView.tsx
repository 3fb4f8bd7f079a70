/*
 * Draws a button for each entry of the record that `buttonsOf` returns, with the key as label and
 * the value as handler. Most handlers call the voice engine directly, past `Call`, so the order of
 * presses is left to the developer.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { push } from '#/core/navigation';
import { type ScreenVisit, useModel } from '#/core/screen';
import { setting } from '#/core/settings/environment';
import { checkCanCall } from '#/im/call/calls';
import { MEDIA_SERVER, readEngineLogin } from '#/im/call/media';
import { NativeCallBridge } from '#/platform/callEngine';
import { soundPlay } from '#/platform/sound';
import { Button } from '#/ui/form/kit/Button';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';

/** For developers: the voice engine's operations, one by one. */
export default function TalkViewScreen() {
  const buttons = useModel(buttonsOf);
  return (
    <RenderRoot>
      <PageHeader title="语音测试" />
      <ScrollView contentContainerStyle={styles.buttons}>
        {Object.entries(buttons).map(([label, onClick]) => (
          <Button key={label} label={label} onClick={onClick} />
        ))}
      </ScrollView>
    </RenderRoot>
  );
}

/**
 * The order of the entries is the order of the buttons.
 */
function buttonsOf(visit: ScreenVisit): Record<string, (() => unknown) | undefined> {
  // The check runs at each press, not when the buttons are built, so an engine or a connection
  // that has come or gone since is noticed.
  const withEngine = (run: () => unknown) => () => checkCanCall() && run();
  const testCall = { houseGuid: setting('callTestHouseGuid'), toAccountGuid: setting('callTestAgentAccount') };
  return {
    链接: withEngine(NativeCallBridge.alertNotice),
    拨号: undefined,
    登录: withEngine(async () => {
      // Reading the login takes time. It gives nothing to go on with if it fails, and the callback
      // tells it whether the screen is still there. The server is connected before the login is
      // sent.
      const login = await readEngineLogin(() => !visit.ended);
      if (!login) return;
      NativeCallBridge.connectServer(MEDIA_SERVER.ip, MEDIA_SERVER.port);
      NativeCallBridge.login(...login);
    }),
    Talking: () => push('talkingAgent', testCall),
    开始录音: withEngine(NativeCallBridge.start),
    停止录音: withEngine(NativeCallBridge.restart),
    播放录音: () => soundPlay(setting('callTestRecording')),
  };
}

const styles = StyleSheet.create({
  buttons: { gap: 14, padding: 20 },
});
