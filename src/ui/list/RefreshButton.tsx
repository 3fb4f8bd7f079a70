import { type Ref, useImperativeHandle, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { scrolling } from '#/platform/scrolling';
import { Icon } from '#/ui/Icon';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';

const NEAR_TOP = 20;

interface Props {
  refreshing?: boolean;
  onRefresh: () => void;
}

export interface RefreshTabHandle {
  scrolledTo(offset: number): void;
}

/** Stands in for the pull where a list cannot be pulled: a disc for a list that has room for it among its rows. */
export function RefreshButton({ refreshing, onRefresh }: Props) {
  if (scrolling.canPull) return null;
  return (
    <Tap label="刷新" aria-busy={refreshing} onPress={onRefresh} style={styles.discArea}>
      <View style={[styles.raised, styles.disc]}>
        <Sign refreshing={refreshing} size={16} />
      </View>
    </Tap>
  );
}

/** The same as a narrow tab in the left margin of a page. Like the pull, it is there only at the top of the page. */
export function RefreshTab({ refreshing, onRefresh, ref }: Props & { ref: Ref<RefreshTabHandle> }) {
  const [isAtTop, setIsAtTop] = useState(true);
  useImperativeHandle(ref, () => ({ scrolledTo: (offset) => setIsAtTop(offset < NEAR_TOP) }), []);
  if (scrolling.canPull || !isAtTop) return null;
  return (
    <Tap label="刷新" aria-busy={refreshing} onPress={onRefresh} style={styles.tabArea}>
      <View style={[styles.raised, styles.tab]}>
        <Sign refreshing={refreshing} size={11} />
      </View>
    </Tap>
  );
}

function Sign({ refreshing, size }: { refreshing?: boolean; size: number }) {
  if (refreshing) return <ActivityIndicator size={size} color={CColor.CommonPurple} />;
  return <Icon name="reload" size={size} color={CColor.CommonGeneralGray} />;
}

const styles = StyleSheet.create({
  raised: { ...CFlex.cc, backgroundColor: 'rgba(255,255,255,0.94)', boxShadow: '0 1px 4px rgba(0,0,0,0.14)' },
  discArea: { position: 'absolute', left: 6, bottom: 10, padding: 6 },
  disc: { width: 32, height: 32, borderRadius: 16 },
  tabArea: { position: 'absolute', left: 0, bottom: 10, width: 32, paddingVertical: 6 },
  tab: { width: 14, height: 32, borderTopRightRadius: 7, borderBottomRightRadius: 7 },
});
