import type { RefObject } from 'react';
import { StyleSheet, View } from 'react-native';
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

const styles = StyleSheet.create({
  backToTop: { position: 'absolute', right: 12, bottom: 222, width: 46, height: 46, zIndex: 999 },
  // The picture has a wide clear margin, which takes no taps.
  aroundDisc: { position: 'absolute', top: -22, left: -22, width: 90, height: 90, pointerEvents: 'none' },
  picture: { width: '100%', height: '100%' },
});
