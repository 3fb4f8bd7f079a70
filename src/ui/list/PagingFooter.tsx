import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { Loading } from '#/ui/page/states/Loading';
import type { Paging } from '#/ui/paging';
import { CColor } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

interface Props {
  paging: Pick<Paging<unknown>, 'rows' | 'noMore' | 'hasFailed' | 'loadMore'>;
}

/** The end of a paged list: loading, the end text, or the way on after a failed page. */
export const PagingFooter = observer(function PagingFooter({ paging }: Props) {
  if (paging.hasFailed && !paging.noMore) {
    return (
      <Tap onPress={() => paging.loadMore()} style={styles.retry}>
        <Text style={styles.retryText}>加载失败，点击重试</Text>
      </Tap>
    );
  }
  return paging.rows.length > 0 ? <Loading noMore={paging.noMore} /> : null;
});

const styles = StyleSheet.create({
  retry: { height: 50, alignItems: 'center', justifyContent: 'center' },
  retryText: { fontSize: 12, color: CColor.CommonDarkGray },
});
