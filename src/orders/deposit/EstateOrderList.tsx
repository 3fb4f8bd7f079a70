/*
 * Draws a scrolling page of deposit activities, one section per activity, with a countdown line
 * and a sideways strip of house type cards. The screen creates the model, hands its list record to
 * WhenLoaded and maps the activities to sections inside the callback. The model travels down as a
 * prop, because the sections ask it for the countdown text and for the jump to an order. A card
 * receives an order handler only when its activity is marked as beginning, and without a handler
 * it draws no button.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { ActivityHouseType, EstateOrderActivity } from '#/core/records/newHome';
import type { RouteParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import { useModel } from '#/core/screen';
import { Constants } from '#/core/settings/Constants';
import { IMAGE_OTHER_URL } from '#/core/settings/config';
import { Artwork } from '#/ui/Artwork';
import { Picture } from '#/ui/Picture';
import { FloatingBackButton } from '#/ui/page/FloatingBackButton';
import { SafeTop } from '#/ui/page/RenderRoot';
import { StatusBarComp } from '#/ui/page/StatusBarComp';
import { WhenLoaded } from '#/ui/page/states/WhenLoaded';
import { Cover, CoverBadge } from '#/ui/row/Cover';
import { withUnit } from '#/ui/row/wording';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { EstateOrderListModel } from './EstateOrderList.model';

interface Props {
  list: EstateOrderListModel;
  activity: EstateOrderActivity;
}

/**
 * The sections are passed to WhenLoaded as a function, so none is built until it calls that
 * function. They are keyed by their place in the list: if the activities changed order, a mounted
 * section would receive another activity instead of moving with its own.
 */
export default observer(function EstateOrderListScreen(params: RouteParams['estateOrderList']) {
  const list = useModel((visit) => new EstateOrderListModel(visit, params));
  return (
    <View style={styles.page}>
      <Picture source={`${IMAGE_OTHER_URL}/order_list_bg.png`} fit="cover" style={StyleSheet.absoluteFill} />
      <ScrollView showsVerticalScrollIndicator={false}>
        <SafeTop />
        <StatusBarComp barStyle="light-content" />
        <Artwork source={`${IMAGE_OTHER_URL}/order_list_header.jpg`} fit="cover" height={156} />
        <View style={styles.divider} />
        <WhenLoaded record={list.list} waiting={<View />} none={null}>
          {() => list.activities.map((activity, place) => <Section key={place} list={list} activity={activity} />)}
        </WhenLoaded>
      </ScrollView>
      <FloatingBackButton look="light" />
    </View>
  );
});

/**
 * Lays out one activity. It is no observer itself, so what it reads directly from the activity is
 * refreshed when its parent draws it anew, while the countdown observes on its own. The cards are
 * keyed by houseTypeGuid, which therefore has to be unique within one activity. The beginning flag
 * is turned into the presence or absence of onOrder, so the card needs to know nothing about
 * activities.
 */
function Section({ list, activity }: Props) {
  return (
    <View style={styles.section}>
      <View style={styles.heading}>
        <View style={styles.ornament} />
        <Text role="heading" style={styles.name}>
          {activity.estateName}
        </Text>
        <View style={styles.ornament} />
      </View>
      <Text style={styles.description}>{activity.description}</Text>
      <Countdown list={list} activity={activity} />
      <View style={styles.box}>
        <Picture source={`${IMAGE_OTHER_URL}/order_list_box.png`} fit="fill" style={StyleSheet.absoluteFill} />
        <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.cards}>
          {rowsOf(activity.houseTypeItems).map((houseType) => (
            <Card
              key={houseType.houseTypeGuid}
              houseType={houseType}
              onOrder={activity.beginning ? () => list.goOrderHouseType(houseType) : undefined}
            />
          ))}
        </ScrollView>
      </View>
    </View>
  );
}

/**
 * Kept as a separate observer so that a new countdown text redraws this one line and not the
 * section with all its pictures and cards.
 */
const Countdown = observer(function Countdown({ list, activity }: Props) {
  return <Text style={styles.countdown}>{list.countdownOf(activity)}</Text>;
});

/**
 * Shows one house type; onOrder both handles the tap and decides whether the button exists.
 * Missing figures leave a gap in the wording rather than the word "undefined": an originalPrice of
 * 120 reads 原价120万, null reads 原价万, and 0 is kept as 原价0万 because ?? replaces only null and
 * undefined.
 */
function Card({ houseType, onOrder }: { houseType: ActivityHouseType; onOrder?: () => void }) {
  const { room, hall, bathRoom, originalPrice, activityTotalPrice, remainCount } = houseType;
  return (
    <View style={styles.card}>
      <Cover source={houseType.coverImage} fallback={Constants.DEFAULT_ESTATE} style={styles.cover}>
        <CoverBadge text={houseType.tag} color={CColor.CommonRed} />
      </Cover>
      <Text numberOfLines={2} style={styles.layout}>
        {withUnit(room, '室') + withUnit(hall, '厅') + withUnit(bathRoom, '卫')}
      </Text>
      <Text style={styles.oldPrice}>{`原价${originalPrice ?? ''}万`}</Text>
      <Text style={styles.price}>{`总价${activityTotalPrice ?? ''}万`}</Text>
      <Text style={styles.left}>{`剩余${remainCount ?? ''}套`}</Text>
      {onOrder && (
        <Tap hitSlop={9} onPress={onOrder} style={styles.button}>
          <Text style={styles.buttonText}>立即预定</Text>
        </Tap>
      )}
    </View>
  );
}

const GOLD = '#FFE08A';

/**
 * Some sizes depend on each other. A card is 100 wide: the 88 of the cover, 2 × 5 padding and 2 ×
 * 1 border, so a wider cover needs a wider card. The box is 220 high and the strip pads 10 above
 * and below, which leaves 200 for a card. With flexGrow a few cards are centred, while more of
 * them scroll. The automatic top margin pushes the button to the card's lower edge, and tabular
 * figures keep the countdown from shifting as its digits change.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: CColor.CommonOrginRed },
  divider: { height: 2, marginBottom: 24, backgroundColor: GOLD },
  section: { gap: 6, marginBottom: 40, paddingHorizontal: 12 },
  heading: { ...CFlex.row, ...CFlex.cc, gap: 14 },
  ornament: { width: 8, height: 8, backgroundColor: GOLD, transform: [{ rotate: '45deg' }] },
  name: { flexShrink: 1, fontSize: 22, fontWeight: 'bold', color: CColor.CommonWhite },
  description: { textAlign: 'center', fontSize: 13, color: CColor.CommonWhite },
  countdown: { textAlign: 'center', fontSize: 14, fontWeight: 'bold', fontVariant: ['tabular-nums'], color: GOLD },
  box: { height: 220, marginTop: 6 },
  cards: { flexGrow: 1, justifyContent: 'center', gap: 8, padding: 10 },
  card: {
    alignItems: 'center',
    gap: 2,
    width: 100,
    padding: 5,
    paddingBottom: 8,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: '#F5D9A8',
    backgroundColor: CColor.CommonWhite,
  },
  cover: { width: 88, height: 72, marginBottom: 2 },
  layout: { ...CStyle.weightFont, fontSize: 13 },
  oldPrice: { fontSize: 10, textDecorationLine: 'line-through', color: CColor.CommonDarkGray },
  price: { fontSize: 13, fontWeight: 'bold', color: CColor.CommonOrgin },
  left: { fontSize: 11, color: CColor.CommonGeneralGray },
  button: {
    ...CFlex.cc,
    width: 76,
    height: 26,
    marginTop: 'auto',
    borderRadius: 13,
    backgroundColor: CColor.CommonRed,
  },
  buttonText: { fontSize: 12, fontWeight: 'bold', color: CColor.CommonWhite },
});
