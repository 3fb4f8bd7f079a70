/*
 * Shows a warning strip while `retryNumber` in `imStore` is not above zero, and hands a tap to
 * `imSdk.reLogin`. It keeps no state: `observer` redraws it when the number changes.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { imSdk } from '#/im/imSdk';
import { imStore } from '#/im/imStore';
import { Icon } from '#/ui/Icon';
import { CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

const WORDS = '当前网络不佳,点击重连！';
const INK = '#F4333C';

/** Shows once the line has stayed down for a while. A tap tries again at once. */
export const ReconnectBar = observer(function ReconnectBar() {
  if (imStore.retryNumber > 0) return null;
  // `reLogin` is passed without its object, so it must not count on being called as a method of
  // `imSdk`.
  return (
    <Tap label={WORDS} onPress={imSdk.reLogin} style={styles.bar}>
      <Icon name="exclamation-circle" size={16} color={INK} />
      <Text style={styles.words}>{WORDS}</Text>
      <Icon name="right" size={14} color={INK} />
    </Tap>
  );
});

/**
 * The words take all the spare width, which pushes the arrow to the right edge.
 */
const styles = StyleSheet.create({
  bar: { ...CFlex.row, ...CFlex.sc, gap: 8, height: 44, paddingHorizontal: 15, backgroundColor: '#FFF4E8' },
  words: { flex: 1, fontSize: 14, color: INK },
});
