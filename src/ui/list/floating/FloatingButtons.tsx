import type { RefObject } from 'react';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import { IMAGE_OTHER_URL } from '#/core/settings/config';
import { showModal } from '#/platform/dialogs';
import { loginByWechat } from '#/services/login';
import { appPictures } from '#/ui/appPictures';
import { Picture } from '#/ui/Picture';
import { Tap } from '#/ui/Tap';

/** A scroll view has the first, a list the others. Only by its offset does a list get above its first row. */
interface Scrollable {
  scrollTo?(place: { x: number; y: number; animated: boolean }): unknown;
  scrollToOffset?(place: { offset: number; animated: boolean }): unknown;
  scrollToIndex?(place: { index: number }): unknown;
}

export function BackToTopButton({ list }: { list: RefObject<Scrollable | null> }) {
  function scrollToTop() {
    if (list.current?.scrollTo) list.current.scrollTo({ x: 0, y: 0, animated: true });
    else if (list.current?.scrollToOffset) list.current.scrollToOffset({ offset: 0, animated: true });
    else list.current?.scrollToIndex?.({ index: 0 });
  }

  return (
    <Tap label="回到顶部" style={styles.backToTop} onPress={scrollToTop}>
      <View style={styles.aroundDisc}>
        <Picture source={appPictures['app_icon_to_top.png']} style={styles.picture} />
      </View>
    </Tap>
  );
}

/** Leads to the cash activity. Its money comes through WeChat, so an account must be `bound` first. */
export function PinButton({ bound }: { bound: boolean }) {
  return (
    <Tap label="领现金红包" style={styles.pin} onPress={bound ? openActivity : offerBinding}>
      <Picture source={`${IMAGE_OTHER_URL}/pin_icon_red_get.png`} style={styles.picture} />
    </Tap>
  );
}

function openActivity() {
  push('pinDuoDuoHome');
}

async function offerBinding() {
  const question = '现金红包通过微信转账，是否允许绑定微信？';
  const [, confirmed] = await showModal(question, 2, '绑定提示', { confirmButton: '确定' });
  if (confirmed) await loginByWechat(openActivity);
}

const styles = StyleSheet.create({
  backToTop: { position: 'absolute', right: 12, bottom: 222, width: 46, height: 46, zIndex: 999 },
  // The picture has a wide clear margin, which takes no taps.
  aroundDisc: { position: 'absolute', top: -22, left: -22, width: 90, height: 90, pointerEvents: 'none' },
  pin: { position: 'absolute', right: 5, bottom: 100, width: 60, height: 80, zIndex: 999 },
  picture: { width: '100%', height: '100%' },
});
