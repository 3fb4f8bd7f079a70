/*
 * Draws the goal, a progress bar with a travelling bubble, one pulsing button and the notes
 * beneath, all from the page model it is given. The model works out the state, and the card picks
 * words and handlers to match: an ended round comes before a missing WeChat in the button's label,
 * and turns its press from sharing into a reload. Bar and button wait for a loaded activity, while
 * the notes also serve a failed one.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { IMAGE_OTHER_URL } from '#/core/settings/config';
import { Picture } from '#/ui/Picture';
import { Loading } from '#/ui/page/states/Loading';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { GOAL } from './cashTexts';
import type { PinDuoDuoHomeModel } from './PinDuoDuoHome.model';
import { Pulse } from './Pulse';

/**
 * How far the bubble's centre travels from no cash to the full goal, in layout points. The bar is
 * 3 points wider than this.
 */
const BUBBLE_WAY = 165;
const RED = '#E84C2F';

/** The goal, how far it is, and how long there is to reach it. */
export const AmountCard = observer(function AmountCard({ page }: { page: PinDuoDuoHomeModel }) {
  // Without a value there is neither bar nor button. The !! before userCount matters: a bare 0
  // would be rendered outside a Text, which React Native does not allow.
  const activity = page.activity.value;
  return (
    <View style={styles.card}>
      <Picture source={`${IMAGE_OTHER_URL}/pin_title_bg.png`} fit="fill" style={StyleSheet.absoluteFill} />
      <Text style={styles.currency}>
        ￥<Text style={styles.goal}>{GOAL}</Text>
      </Text>
      {activity && <Progress amount={page.amount} />}
      {activity && (
        <Pulse>
          <Tap onPress={page.hasEnded ? page.loadData : page.offerShare} style={styles.share}>
            <Text style={styles.shareText}>
              {page.hasEnded ? '开始新一轮' : page.waitsForWechat ? '绑定微信，领取现金' : '分享给好友，领一次现金'}
            </Text>
          </Tap>
        </Pulse>
      )}
      <View style={styles.notes}>
        {page.activity.failure && !page.status ? (
          <Loading onRetry={page.loadData} />
        ) : (
          <Text style={styles.note}>{page.status}</Text>
        )}
        {!!activity?.userCount && !page.hasEnded && (
          <Text style={styles.note}>{`再邀请${activity.userCount}位新用户，即可提现`}</Text>
        )}
      </View>
    </View>
  );
});

function Progress({ amount }: { amount: number }) {
  // Capped at 1, so that a sum above the goal moves neither bubble nor filling past the end. With
  // a goal of 100 and 65 collected, the share is 0.65: the bubble stands at 107.25, the bar is
  // filled to 65% and the bubble reads 35.00.
  const share = Math.min(amount / GOAL, 1);
  return (
    <View style={styles.progress}>
      <View style={[styles.bubble, { left: share * BUBBLE_WAY }]}>
        <Text style={styles.bubbleText}>{`仅差${(GOAL - amount).toFixed(2)}%`}</Text>
        <View style={styles.pointer} />
      </View>
      <View style={styles.bar}>
        <View style={[styles.filled, { width: `${share * 100}%` }]} />
      </View>
    </View>
  );
}

/**
 * The heights in here depend on each other: of the 38 points of progress, the bubble takes 25 (a
 * line of 20 and a pointer of 5) and the bar 10 at the bottom, which leaves a gap of 3.
 */
const styles = StyleSheet.create({
  card: { alignItems: 'center', justifyContent: 'space-evenly', width: 287, height: 280 },
  currency: { fontSize: 26, fontWeight: 'bold', color: RED },
  goal: { fontSize: 60, lineHeight: 68 },
  progress: { justifyContent: 'flex-end', width: BUBBLE_WAY + 3, height: 38 },
  // Centred on its place, so that the pointer shows the end of the filled part.
  bubble: { position: 'absolute', top: 0, alignItems: 'center', width: 90, marginLeft: -45 },
  bubbleText: {
    paddingHorizontal: 8,
    overflow: 'hidden',
    borderRadius: 10,
    fontSize: 11,
    lineHeight: 20,
    color: CColor.CommonWhite,
    backgroundColor: RED,
  },
  pointer: { borderWidth: 5, borderBottomWidth: 0, borderColor: 'transparent', borderTopColor: RED },
  bar: { height: 10, overflow: 'hidden', borderRadius: 5, backgroundColor: RED },
  filled: { height: 10, backgroundColor: CColor.CommonYellow },
  share: { ...CFlex.cc, width: 228, height: 44, borderRadius: 22, backgroundColor: RED },
  shareText: { fontSize: 16, fontWeight: 'bold', color: CColor.CommonWhite },
  notes: { gap: 2, paddingHorizontal: 16 },
  note: { fontSize: 13, textAlign: 'center', color: '#8A5A22', fontVariant: ['tabular-nums'] },
});
