/*
 * Shows a card that offers a cash reward for sharing a home. A tap on the texts closes the card
 * and starts the share, and a tap in the corner only closes it. The card keeps no state: both ways
 * out ask the page, through `updateState`, to set `showActivity` to false.
 */
import { StyleSheet, View } from 'react-native';
import { Constants } from '#/core/settings/Constants';
import type { RedEnvelopeActivityProps } from '#/ui/detail/blockProps';
import { Picture } from '#/ui/Picture';
import { CColor } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

/** Promises cash for a share to Moments. The close mark is part of its picture. */
export function RedEnvelopeActivity({
  updateState,
  shareTimeLine,
  shareAwardPrice = '现金',
}: RedEnvelopeActivityProps) {
  const close = () => updateState({ showActivity: false });

  // Asks for the card to be hidden first, so it does not wait for the outcome of the share.
  function share() {
    close();
    shareTimeLine();
  }

  // The order of the children sets what lies on top: the picture at the back, then the texts, then
  // the close area. A tap in the top right corner therefore closes the card and does not share.
  return (
    <View style={styles.card}>
      <Picture source={`${Constants.IMAGE_URL}award.png`} fit="fill" style={StyleSheet.absoluteFill} />
      <Tap onPress={share} style={styles.texts}>
        <Text style={styles.award}>{shareAwardPrice}</Text>
        <Text style={styles.kind}>现金</Text>
        <Text style={styles.when}>两小时候后到账零钱</Text>
        <Text style={styles.condition}>分享房源到朋友圈，才有现金红包哦</Text>
        <Text style={styles.action}>分享到朋友圈</Text>
      </Tap>
      <Tap label="关闭" onPress={close} style={styles.close} />
    </View>
  );
}

/**
 * `overflow` clips the background of a text to its rounded corners.
 */
const pill = { overflow: 'hidden', borderRadius: 20 } as const;

/**
 * The card has a fixed size and its picture is stretched to fill it, so the margins of the texts
 * are tied to that picture and need checking whenever it or the size changes.
 */
const styles = StyleSheet.create({
  card: { width: 300, height: 350, overflow: 'hidden', borderRadius: 20 },
  texts: { flex: 1, alignItems: 'center' },
  award: { marginTop: 70, fontSize: 20, lineHeight: 28, fontWeight: 'bold', color: '#de4f36' },
  kind: { marginTop: 6, fontSize: 15, lineHeight: 20, color: '#de4f36' },
  when: { marginTop: 98, fontSize: 12, lineHeight: 16, color: '#ffd9a0' },
  condition: {
    ...pill,
    marginTop: 10,
    paddingHorizontal: 10,
    fontSize: 11,
    lineHeight: 22,
    color: '#cd8518',
    backgroundColor: '#FFF6DF',
  },
  action: {
    ...pill,
    marginTop: 16,
    paddingHorizontal: 44,
    fontSize: 16,
    lineHeight: 40,
    fontWeight: 'bold',
    color: CColor.CommonWhite,
    backgroundColor: '#FF9F2E',
  },
  close: { position: 'absolute', top: 0, right: 0, width: 50, height: 50 },
});
