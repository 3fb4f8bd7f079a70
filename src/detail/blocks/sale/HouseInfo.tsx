/*
 * Draws the facts of a house for sale: tags and title, key figures, viewing days, a discount card,
 * two columns of facts and entries that lead elsewhere. The house comes in through the props,
 * while the activity, the discount agent and the city's name come from the info model, whose late
 * answers redraw this observed block. Booking, ordering online and both kinds of question to an
 * agent pass through afterLogin; the ranking and the earnest offer do not. Ordering and the
 * earnest offer merely set a flag through updateState and leave the rest to the owner of that
 * state.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { useLoader } from '#/core/loader';
import { push } from '#/core/navigation';
import { isMainEdition } from '#/core/nimStore';
import type { OnlineOrderConfig } from '#/core/records/order';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { afterLogin } from '#/services/loginGuard';
import type { ActivityInfo } from '#/services/text/companyTexts';
import { Arrow, Awaited, BLOCK_MARGIN, BLOCK_PADDING, Block, Fact, KeyFigures } from '#/ui/detail/Block';
import type { HouseInfoProps } from '#/ui/detail/blockProps';
import { OrderOnlineTile } from '#/ui/detail/booking/OrderOnlineTile';
import { activityTitleOf } from '#/ui/detail/media/priceHeader';
import { loadEarnestProducts } from '#/ui/order/bidding/sale/earnestProducts';
import { Picture } from '#/ui/Picture';
import { getTagName } from '#/ui/row/tags';
import { joined } from '#/ui/row/wording';
import { CColor, CFlex } from '#/ui/style';
import { Tap, TapArea } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { openBooking } from '../../openBooking';
import { ViewingDaysBar } from '../ViewingDaysBar';
import type { HouseInfoModel } from './HouseInfo.model';
import { factColumns, keyFigures } from './saleFacts';

/**
 * Shared by the placeholder and the card's minimum height, which also have the same bottom margin,
 * so the facts below hardly move when the agent arrives.
 */
const DISCOUNT_HEIGHT = 58;

interface Props extends HouseInfoProps {
  info: HouseInfoModel;
  /** For who has come to order with earnest money. */
  earnestOffer?: OnlineOrderConfig;
}

/** The facts of a house for sale. */
export const HouseInfo = observer(function HouseInfo(props: Props) {
  // This agent takes bookings and questions about the down payment. Questions about the discount
  // go to info.goodRoomAgent instead, who may be someone else.
  const { info, data, agent, city, companyConfig, earnestOffer, updateState } = props;
  const { goodRoomSwitch, welfareSwitch } = companyConfig;
  // Outside the main edition nothing is requested, so there is no value to wait for.
  const earnest = useLoader(() => (isMainEdition() ? loadEarnestProducts(data) : undefined));
  // A missing value counts as yes: the tile is there while the products load and goes only when
  // their list turns out empty. `undefined !== 0` holds, `0 !== 0` does not.
  const takesOffers = isMainEdition() && earnest.value?.length !== 0;
  // Both switches and an activity title are needed for the joined look; if one is missing, the
  // block stands apart with its rounded top.
  const joinsActivityBar = welfareSwitch && goodRoomSwitch && activityTitleOf(data);

  // The discount card needs an activity, the switch, and either an agent or the wait for one, so
  // it disappears when the wait ends without an agent. Until the model knows the name of the
  // house's own city, the ranking entry names the city passed in. The index will do as a key for
  // the columns because factColumns returns the same two in the same order, and inside a column
  // the labels are distinct.
  return (
    <Block style={joinsActivityBar ? styles.joined : styles.apart}>
      <View style={styles.header}>
        <View style={styles.fill}>
          <View style={styles.tags}>{getTagName(data.tag, Infinity)}</View>
          <Text role="heading" numberOfLines={1} style={styles.title}>
            {data.title}
          </Text>
        </View>
        {takesOffers && <OrderOnlineTile onClick={() => afterLogin(() => updateState({ showBidding: true }))} />}
      </View>
      <KeyFigures figures={keyFigures(data)} color={CColor.CommonDarkRed} size={21} />
      <ViewingDaysBar house={data} onPress={() => afterLogin(() => openBooking(data, agent))} />
      {info.activity && (info.goodRoomAgent || info.awaitsAgent) && goodRoomSwitch ? (
        <DiscountCard
          activity={info.activity}
          isAwaited={info.awaitsAgent}
          ask={() => afterLogin(() => info.askDiscount())}
        />
      ) : null}

      <View style={styles.columns}>
        {factColumns(data).map((column, index) => (
          <View key={index} style={styles.fill}>
            {column.map(([label, value]) => (
              <Fact key={label} label={label} value={value} />
            ))}
          </View>
        ))}
      </View>
      <Fact label="小区：" value={data.estateName || '--'} />

      {earnestOffer && (
        <Tap onPress={() => updateState({ showActivityHouse: true })} style={styles.entry}>
          <Text style={styles.label}>优惠：</Text>
          <Text numberOfLines={1} style={[styles.entryText, { color: CColor.CommonDarkRed }]}>
            {joined(' ', '优惠订购', earnestOffer.activitySlogan)}
          </Text>
          <Arrow />
        </Tap>
      )}
      <Tap onPress={() => afterLogin(() => info.askDownPayment(agent))} style={styles.entry}>
        <Text style={styles.label}>首付：</Text>
        <Text style={[styles.entryText, { color: CColor.CommonDarkRed }]}>咨询经纪人首付、税费及贷款</Text>
        <Arrow />
      </Tap>
      <Tap onPress={() => info.openRanking()} style={styles.entry}>
        <Text style={styles.label}>榜单：</Text>
        <Picture source={`${IMAGE_ICON_URL}/app_icon_chart.png`} style={styles.chart} />
        <Text numberOfLines={1} style={[styles.entryText, styles.ranking]}>
          {`查看${info.cityName || city}市人气小区榜`}
        </Text>
        <Arrow />
      </Tap>
    </Block>
  );
});

/**
 * The caller wraps `ask` in the login step, so the card can hand it on without checking for a
 * login itself.
 */
interface DiscountProps {
  activity: ActivityInfo;
  isAwaited: boolean;
  ask: () => void;
}

/**
 * Offers two ways to the same question: the capsule asks at once, while the rest of the card opens
 * the poster first and passes `ask` along as its onClick.
 */
function DiscountCard({ activity, isAwaited, ask }: DiscountProps) {
  const { consult, activityTitle } = activity;
  // This test comes before the one for waiting, so no placeholder is held open for a card that has
  // no heading to show.
  if (!consult?.center.top) return null;
  // While the agent is awaited there is nothing to press, since the model's askDiscount does
  // nothing without an agent.
  if (isAwaited) return <Awaited height={DISCOUNT_HEIGHT} style={styles.awaited} />;
  const { top, bottom, poster } = consult.center;
  const title = activityTitle.left;
  return (
    <TapArea label={top} onPress={() => push('posterHouse', { poster, title, onClick: ask })} style={styles.discount}>
      <Picture source={consult.left} style={styles.discountPicture} />
      <View style={styles.fill}>
        <Text numberOfLines={1} style={styles.tipHeader}>
          {top}
        </Text>
        <Text numberOfLines={1} style={styles.tip}>
          {bottom}
        </Text>
      </View>
      <Tap onPress={ask} hitSlop={8} style={styles.capsule}>
        <Text style={styles.capsuleText}>优惠咨询</Text>
      </Tap>
    </TapArea>
  );
}

/**
 * `joined` gives up the side margin and adds BLOCK_MARGIN to the padding instead: the background
 * reaches the edges while the contents keep their indent. Change the two together. `apart` rounds
 * only the top corners.
 */
const styles = StyleSheet.create({
  joined: { marginHorizontal: 0, paddingHorizontal: BLOCK_MARGIN + BLOCK_PADDING, paddingBottom: 8, borderRadius: 0 },
  apart: { marginTop: 10, paddingBottom: 8, borderTopLeftRadius: 6, borderTopRightRadius: 6 },
  fill: { flex: 1 },
  header: { ...CFlex.row, alignItems: 'flex-end', gap: 10, marginBottom: 16 },
  tags: { ...CFlex.row, ...CFlex.warp },
  title: { fontSize: 18, lineHeight: 28, fontWeight: 'bold', color: CColor.CommonBlack },
  columns: { ...CFlex.row, gap: 8 },
  entry: { ...CFlex.row, alignItems: 'center', height: 36 },
  label: { fontSize: 14, color: CColor.CommonDarkGray },
  entryText: { flex: 1, fontSize: 14 },
  chart: { width: 16, height: 16, marginRight: 4 },
  ranking: { color: '#D99A00' },
  discount: {
    ...CFlex.row,
    alignItems: 'center',
    gap: 10,
    minHeight: DISCOUNT_HEIGHT,
    marginBottom: 12,
    paddingHorizontal: 10,
    borderRadius: 6,
    backgroundColor: '#FDF3F2',
  },
  awaited: { marginBottom: 12 },
  discountPicture: { width: 36, height: 36 },
  tipHeader: { fontSize: 14, fontWeight: 'bold', color: CColor.CommonBlack },
  tip: { marginTop: 2, fontSize: 11, color: CColor.CommonGeneralGray },
  capsule: { ...CFlex.cc, height: 28, paddingHorizontal: 12, borderRadius: 14, backgroundColor: CColor.CommonDarkRed },
  capsuleText: { fontSize: 12, fontWeight: 'bold', color: CColor.CommonWhite },
});
