import { ActivityIndicator, Platform, StyleSheet, View } from 'react-native';
import { emit } from '#/core/events';
import { CColor, CFlex } from '../../style';
import { Tap } from '../../Tap';
import { Text } from '../../Text';

/** What every failed load offers, wherever it shows. */
export const LOAD_AGAIN = '加载失败，点击重试';

/** One tap is enough for a screen of which several parts could not be loaded. */
export const withAllThatFailed = (retry: () => unknown) => () => {
  retry();
  emit('tryAgain');
};

interface Props {
  noMore?: boolean;
  text?: string;
  /** What should follow could not be loaded; this asks for it again. */
  onRetry?: () => unknown;
  /** Of the retry, on a coloured ground. */
  color?: string;
}

/** The foot of a list: more is coming, this was all, or the next page has failed. */
export function Loading({ noMore, text = '- 我是有底线的 -', onRetry, color }: Props) {
  if (onRetry) {
    return (
      <Tap onPress={withAllThatFailed(onRetry)} style={styles.foot}>
        <Text style={[styles.text, !!color && { color }]}>{LOAD_AGAIN}</Text>
      </Tap>
    );
  }
  return (
    <View style={styles.foot}>
      {!noMore && <ActivityIndicator size="small" color={CColor.CommonPurple} aria-hidden style={styles.wheel} />}
      <Text style={styles.text}>{noMore ? text : '努力加载中'}</Text>
    </View>
  );
}

/** The same, centred in a page that has nothing to show yet. */
export function RenderLoading({ noMore }: { noMore?: boolean }) {
  return (
    <View style={styles.page}>
      <Loading noMore={noMore} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { ...CFlex.cc, flexGrow: 1 },
  foot: { ...CFlex.row, ...CFlex.cc, height: 56, gap: 8 },
  // A browser would go on turning it out of sight, at the cost of every frame.
  wheel: { width: 20, height: 20, ...Platform.select({ web: { contentVisibility: 'auto' } }) },
  text: { fontSize: 12, color: CColor.CommonDarkGray },
});
