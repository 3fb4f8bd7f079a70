import { StyleSheet, View } from 'react-native';
import { type Failure, isGone } from '#/core/to';
import { BlockButton } from '#/ui/detail/Block';
import { EmptyPicture } from '#/ui/page/states/RenderEmpty';
import { CFlex } from '#/ui/style';
import { LOAD_AGAIN, withAllThatFailed } from './Loading';

/** Stands in for a page, or a list, whose content did not come. A server that refused it says why. */
export function LoadFailure({ failure = {}, onRetry }: { failure?: Failure; onRetry: () => unknown }) {
  return (
    <View style={styles.page}>
      <EmptyPicture text={failure.isUnanswered ? undefined : failure.msg} textStyle={styles.reason} />
      {!isGone(failure) && <BlockButton text={LOAD_AGAIN} onPress={withAllThatFailed(onRetry)} style={styles.retry} />}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { ...CFlex.cc, flex: 1, paddingBottom: 80 },
  reason: { fontSize: 15 },
  retry: { paddingHorizontal: 24 },
});
