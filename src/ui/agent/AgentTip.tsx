import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CColor } from '../style';
import { Text } from '../Text';

const SHOWN_MS = 5000;
const TIP_GROUND = 'rgba(30,30,40,0.85)';

/** The bubble over the agent at the left end of a bottom bar. It goes by itself, since it covers the end of the page. */
export function AgentTip() {
  const [isShown, setIsShown] = useState(true);
  useEffect(() => {
    const timer = setTimeout(() => setIsShown(false), SHOWN_MS);
    return () => clearTimeout(timer);
  }, []);

  if (!isShown) return null;
  return (
    <View style={styles.tip}>
      <Text style={styles.tipText}>点击我浏览更多优选房源</Text>
      <View style={styles.tipPoint} />
    </View>
  );
}

const styles = StyleSheet.create({
  tip: {
    position: 'absolute',
    top: -28,
    left: 12,
    borderRadius: 6,
    backgroundColor: TIP_GROUND,
    pointerEvents: 'none',
  },
  tipText: { paddingHorizontal: 10, fontSize: 12, lineHeight: 28, color: CColor.CommonWhite },
  tipPoint: {
    position: 'absolute',
    top: 28,
    left: 22,
    borderWidth: 6,
    borderColor: 'transparent',
    borderTopColor: TIP_GROUND,
  },
});
