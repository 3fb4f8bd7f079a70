import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { scrolling } from '#/platform/scrolling';
import { Icon } from '#/ui/Icon';
import { CColor } from '#/ui/style';
import { Tap } from '#/ui/Tap';

/** Stands in for the pull where a list cannot be pulled. It floats in the lower left corner of its parent. */
export function RefreshButton({ refreshing, onRefresh }: { refreshing?: boolean; onRefresh: () => void }) {
  if (scrolling.canPull) return null;
  return (
    <Tap label="刷新" aria-busy={refreshing} onPress={onRefresh} style={styles.area}>
      <View style={styles.disc}>
        {refreshing ? (
          <ActivityIndicator size={16} color={CColor.CommonPurple} />
        ) : (
          <Icon name="reload" size={16} color={CColor.CommonGeneralGray} />
        )}
      </View>
    </Tap>
  );
}

const styles = StyleSheet.create({
  area: { position: 'absolute', left: 6, bottom: 10, padding: 6 },
  disc: {
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 16,
    backgroundColor: 'rgba(255,255,255,0.94)',
    boxShadow: '0 1px 6px rgba(0,0,0,0.18)',
  },
});
