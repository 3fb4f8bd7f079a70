/*
 * Shows the disclaimer as a heading, the fixed caveats and a last line that opens the risk warning
 * screen.
 */
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import { Icon } from '#/ui/Icon';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { Block } from './Block';

/**
 * Each text carries its own number and is its own key. The fourth point is written out below
 * because it holds the link, so a caveat added here means renumbering that one.
 */
const CAVEATS = [
  '1.页面所示户型图、用途、权属、建成年代、产权年限及建筑结构仅供参考，购房时请以不动产权证记载为准。',
  '2.周边配套、规划及在建设施、地铁、绿化率、得房率、容积率等信息来自物业介绍、产权证件、实地勘察及政府网站，可能随时间和政策变化，与实际情况略有偏差，房源介绍仅供参考。',
  '3.房源介绍中与距离相关的数据均来源于高德地图。 ',
];

/** The small print at the foot of a project's pages. */
export function DisclaimTip() {
  return (
    <Block style={styles.card}>
      <View style={styles.heading}>
        <Icon name="info-circle" color={CColor.CommonGeneralGray} />
        <Text style={styles.title}>免责说明</Text>
      </View>
      {CAVEATS.map((caveat) => (
        <Text key={caveat} style={styles.line}>
          {caveat}
        </Text>
      ))}
      <Tap hitSlop={12} onPress={() => push('riskWarning')}>
        <Text style={styles.line}>
          4.详情请阅读<Text style={styles.link}>《重要风险提示》</Text>
        </Text>
      </Tap>
    </Block>
  );
}

/**
 * `Block` applies these after its own card styles, so the grey replaces its white and the top
 * padding of 0 overrides its vertical 16.
 */
const styles = StyleSheet.create({
  card: { paddingTop: 0, backgroundColor: CColor.CommonBackground },
  heading: { ...CFlex.row, ...CFlex.sc, gap: 6, marginBottom: 6 },
  title: { fontSize: 12, fontWeight: 'bold', color: CColor.CommonGeneralGray },
  line: { fontSize: 12, lineHeight: 20, color: CColor.CommonDarkGray },
  link: { color: CColor.CommonPurple },
});
