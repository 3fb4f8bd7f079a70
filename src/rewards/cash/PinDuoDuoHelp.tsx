/*
 * Greets a customer with the text from the route, shows the cash she has received and lists
 * payouts below it. The model starts loading when it is created, and pulling down or retrying
 * calls the same loadData. Her sum leads on to the home screen of the activity. If there is no
 * activity, the same place holds the closing message, and a failure without such a message offers
 * a retry.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { push } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import { text } from '#/core/readers';
import type { CashPayoutRecord } from '#/core/records/rewards';
import type { RouteParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import { useModel } from '#/core/screen';
import { Constants } from '#/core/settings/Constants';
import { IMAGE_OTHER_URL } from '#/core/settings/config';
import { Avatar } from '#/ui/agent/Avatar';
import { RenderScrollView } from '#/ui/list/RenderScrollView';
import { Picture } from '#/ui/Picture';
import { BackButton } from '#/ui/page/HeaderFrame';
import { Loading } from '#/ui/page/states/Loading';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { shortened } from '../shortened';
import { payoutDay } from './cashTexts';
import { PinDuoDuoHelpModel } from './PinDuoDuoHelp.model';
import { Pulse } from './Pulse';

/**
 * The greeting is the route's content, not loaded data, so it stands there before either request
 * is answered and stays if both fail.
 */
export default observer(function PinDuoDuoHelpScreen({ content }: RouteParams['pinDuoDuoHelp']) {
  const page = useModel((visit) => new PinDuoDuoHelpModel(visit));
  // The back button lies outside the scroll view, so it must keep clear of the status bar by
  // itself: an inset of 47 puts it at 53. It comes after the scroll view in the tree and is
  // therefore drawn on top of it, and it stays in place while the list moves.
  const { top } = useSafeAreaInsets();
  // The value decides first: with one, the sum and the button show, even if a later reload failed.
  // Without one, the closing message takes their place, and it is undefined while the first load
  // still runs, which leaves an empty line. The retry depends on the failure alone, so it can also
  // appear below a sum that was loaded earlier.
  const activity = page.activity.value;
  return (
    <View style={styles.page}>
      <RenderScrollView showMore={false} onRefresh={page.loadData}>
        <View style={styles.top}>
          <Picture source={`${IMAGE_OTHER_URL}/pin_help_bg.png`} fit="fill" style={StyleSheet.absoluteFill} />
          <View style={styles.greeting}>
            <Avatar agent={nimStore.currentUserInfo} size={35} />
            <Text numberOfLines={2} style={styles.content}>
              {text(content)}
            </Text>
          </View>
          {activity ? (
            <>
              <Text style={styles.white}>恭喜获得现金</Text>
              <Text style={styles.currency}>
                ￥<Text style={styles.amount}>{activity.currentAmount ?? 0}</Text>
              </Text>
              <Pulse>
                <Tap onPress={() => push('pinDuoDuoHome')} style={styles.goOn}>
                  <Text style={styles.goOnText}>继续领现金</Text>
                </Tap>
              </Pulse>
            </>
          ) : (
            <Text style={styles.white}>{page.closedMessage}</Text>
          )}
          {page.activity.failure && !page.closedMessage && (
            <Loading onRetry={page.loadData} color={CColor.CommonWhite} />
          )}
        </View>
        {rowsOf(page.payouts.value).map((payout, place) => (
          <Payout key={place} payout={payout} />
        ))}
      </RenderScrollView>
      <View style={[styles.back, { top: top + 6 }]}>
        <BackButton color={CColor.CommonWhite} />
      </View>
    </View>
  );
});

/**
 * A lighter row than the one in the lists of the home screen: the name is cut with a limit of 5 to
 * leave room for the chip and the sum on one line. A record without peopleCount reads as 0
 * friends.
 */
function Payout({ payout }: { payout: CashPayoutRecord }) {
  // An automatic left margin pushes the sum and the paid-out note to the right edge, however long
  // the texts before them are.
  return (
    <View style={styles.row}>
      <Picture source={payout.avatar} fallback={Constants.DEFAULT_AVATAR} style={styles.face} />
      <View style={styles.lines}>
        <View style={styles.line}>
          <Text style={CStyle.label}>{shortened(payout.nickName, 5)}</Text>
          <Text style={styles.chip}>{`仅邀请${payout.peopleCount ?? 0}人助力`}</Text>
          <Text style={[styles.paid, styles.right]}>+100元</Text>
        </View>
        <View style={styles.line}>
          <Text style={styles.grey}>{payoutDay(payout)}</Text>
          <Text style={[styles.grey, styles.right]}>已提现</Text>
        </View>
      </View>
      {!!payout.friend && <Text style={[styles.chip, styles.friend]}>好友</Text>}
    </View>
  );
}

const RED = '#E84C2F';
const CREAM = '#FFE9BD';

/**
 * Some numbers belong together. The back button ends 50 points from the left, so the greeting's
 * margin of 56 keeps the avatar clear of it. The friend chip hangs 6 points out of its row into
 * the margin of 15. Its colours replace those of chip only because friend comes later in the style
 * array.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: CColor.CommonWhite },
  back: {
    ...CFlex.cc,
    position: 'absolute',
    left: 10,
    width: 40,
    height: 40,
    borderRadius: 20,
    backgroundColor: 'rgba(0,0,0,0.25)',
  },
  top: { ...CFlex.cc, gap: 8, height: 300, paddingTop: 40, backgroundColor: RED },
  greeting: { ...CFlex.row, ...CFlex.cc, gap: 8, marginBottom: 8, marginHorizontal: 56 },
  content: { flexShrink: 1, fontSize: 15, fontWeight: 'bold', color: CColor.CommonWhite },
  white: { fontSize: 16, color: CColor.CommonWhite },
  currency: { fontSize: 22, fontWeight: 'bold', color: CREAM },
  amount: { fontSize: 50, lineHeight: 58 },
  goOn: { ...CFlex.cc, width: 220, height: 44, borderRadius: 22, backgroundColor: CREAM },
  goOnText: { fontSize: 17, fontWeight: 'bold', color: RED },
  row: { ...CFlex.row, ...CFlex.sc, ...CStyle.border_bottom, gap: 12, marginHorizontal: 15, paddingVertical: 15 },
  face: { width: 44, height: 44, borderRadius: 6 },
  lines: { flex: 1, gap: 5 },
  line: { ...CFlex.row, ...CFlex.sc, gap: 6 },
  right: { marginLeft: 'auto' },
  chip: {
    paddingHorizontal: 5,
    overflow: 'hidden',
    borderRadius: 3,
    fontSize: 10,
    lineHeight: 16,
    color: RED,
    backgroundColor: '#FFEFEA',
  },
  friend: { position: 'absolute', top: 8, left: -6, color: CColor.CommonWhite, backgroundColor: RED },
  paid: { fontSize: 16, fontWeight: 'bold', color: RED },
  grey: { fontSize: 12, color: CColor.CommonDarkGray },
});
