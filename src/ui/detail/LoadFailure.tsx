import { StyleSheet, View } from 'react-native';
import type { Failure } from '#/core/to';
import { BlockButton } from '#/ui/detail/Block';
import { EmptyPicture } from '#/ui/page/states/RenderEmpty';
import { CFlex } from '#/ui/style';

const NOT_FOUND = 404;

/** Stands in for a page whose record did not come. Of an unknown or unpublished one, the server says why. */
export function LoadFailure({ failure = {}, onRetry }: { failure?: Failure; onRetry: () => unknown }) {
  const isGone = Number(failure.code) === NOT_FOUND;
  return (
    <View style={styles.page}>
      <EmptyPicture text={isGone ? failure.msg : undefined} textStyle={styles.reason} />
      {!isGone && <BlockButton text="加载失败，点击重试" onPress={onRetry} style={styles.retry} />}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { ...CFlex.cc, flex: 1, paddingBottom: 80 },
  reason: { fontSize: 15 },
  retry: { paddingHorizontal: 24 },
});
