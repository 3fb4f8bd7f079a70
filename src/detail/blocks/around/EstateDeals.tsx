/*
 * Loads the first ten deals of an estate and draws them as cards in a sideways strip, each with
 * its month on a line below. The line is made of pieces, one under each card, that reach towards
 * the next. Asking about a price is passed up to the caller with the deal concerned.
 */
import { StyleSheet, View } from 'react-native';
import { useLoader } from '#/core/loader';
import { push } from '#/core/navigation';
import type { Estate } from '#/core/records/estate';
import type { EstateDealRecord } from '#/core/records/house';
import { rowsOf } from '#/core/rows';
import { IMAGE_ICON_URL, IMAGE_OTHER_URL } from '#/core/settings/config';
import { RealHouseService } from '#/services/api/RealHouseService';
import { formatServerTime } from '#/services/dates';
import { BlockTitle, Divider } from '#/ui/detail/Block';
import { Strip } from '#/ui/detail/Strip';
import { Picture } from '#/ui/Picture';
import { labelled, withUnit } from '#/ui/row/wording';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

/**
 * Plain labels with a tick, not buttons. Each text is also its React key, so no two may be the
 * same.
 */
const TOPICS = ['最近成交趋势', '了解成交税费', '同类型房源推荐'];
/**
 * Used for the strip and for the connector's margin, so that the line keeps fitting when the gap
 * changes.
 */
const GAP = 12;

interface Props {
  estate: Estate;
  /** The trade. */
  type: number;
  /**
   * Receives the whole deal, and is offered on cards whose deal carries agentSimpleInfoVo.
   */
  onAskPrice: (deal: EstateDealRecord) => void;
}

/** The latest deals of an estate along a line of time; nothing when it has none. */
export function EstateDeals({ estate, type, onAskPrice }: Props) {
  const estateGuid = estate.guid;
  // An estate without a guid makes no request. The title shows the answer's total, which can be
  // higher than the ten rows asked for here.
  const history = useLoader(
    () => (estateGuid ? RealHouseService.getHistoryDealV3({ page: 1, itemsPerPage: 10, estateGuid, type }) : undefined),
    { reloadOn: [estate] },
  ).value;
  const deals = rowsOf(history);
  // Must come after the loader, since hooks have to run in the same order on each render. It also
  // hides the title and divider while no deals have come.
  if (deals.length === 0) return null;

  return (
    <>
      <Divider />
      <BlockTitle
        minor
        title={`同小区成交(${history?.total || 0})`}
        more="更多成交"
        onPress={() => push('houseFinishList', { estateGuid, cityCode: estate.cityCode, type })}
        style={styles.title}
      />
      <View style={styles.topics}>
        {TOPICS.map((topic) => (
          <View key={topic} style={styles.topic}>
            <Picture source={`${IMAGE_ICON_URL}/app_icon_house_detail_same_estate_success.png`} style={styles.tick} />
            <Text style={styles.small}>{topic}</Text>
          </View>
        ))}
      </View>
      <Strip gap={GAP}>
        {deals.map((deal, index) => (
          <DealCard key={deal.guid ?? index} deal={deal} isLast={index === deals.length - 1} onAskPrice={onAskPrice} />
        ))}
      </Strip>
    </>
  );
}

/**
 * One deal with its stretch of the time line. The last card gets no connector, so the line ends at
 * its date.
 */
function DealCard({
  deal,
  isLast,
  onAskPrice,
}: Pick<Props, 'onAskPrice'> & { deal: EstateDealRecord; isLast: boolean }) {
  // The slash after 厅 belongs to the hall's unit and the one before the orientation is its label,
  // so each is handed over with its value instead of standing between them.
  const { room, hall, buildingArea, orientation, contractDate } = deal;
  return (
    <View>
      <View style={styles.card}>
        <Picture
          source={`${IMAGE_OTHER_URL}/app_other_house_detail_same_estate_deal_bg.png`}
          photo
          style={StyleSheet.absoluteFill}
        />
        <Text numberOfLines={2} style={styles.facts}>
          {withUnit(room, '室') + withUnit(hall, '厅/') + withUnit(buildingArea, 'm²') + labelled('/', orientation)}
        </Text>
        {deal.agentSimpleInfoVo && (
          <Tap hitSlop={8} onPress={() => onAskPrice(deal)} style={styles.ask}>
            <Text style={styles.askText}>咨询成交价</Text>
          </Tap>
        )}
      </View>
      <View style={styles.date}>
        <View style={styles.dot} />
        <Text style={styles.small}>{` ${formatServerTime(contractDate, 'yyyy.MM')}成交`}</Text>
        {!isLast && <View style={styles.connector} />}
      </View>
    </View>
  );
}

/**
 * The connector's right margin is -12 / 3 = -4, so it runs 4 into the gap and stops 8 before the
 * next dot, matching the 8 it keeps from the text on its left.
 */
const styles = StyleSheet.create({
  title: { marginBottom: 6 },
  topics: { ...CFlex.row, ...CFlex.warp, columnGap: 12, rowGap: 4, marginBottom: 12 },
  topic: { ...CFlex.row, ...CFlex.sc, gap: 3 },
  tick: { width: 12, height: 12 },
  small: { fontSize: 12, color: CColor.CommonDarkGray },
  card: { ...CFlex.cc, width: 164, height: 98, gap: 12, paddingHorizontal: 6, overflow: 'hidden', borderRadius: 6 },
  facts: { textAlign: 'center', fontSize: 13, fontWeight: 'bold', color: CColor.CommonBlack },
  ask: { ...CFlex.cc, height: 28, paddingHorizontal: 14, borderRadius: 14, backgroundColor: CColor.CommonPurple },
  askText: { fontSize: 12, fontWeight: '500', color: CColor.CommonWhite },
  date: { ...CFlex.row, ...CFlex.sc, marginTop: 8 },
  dot: { width: 6, height: 6, marginRight: 2, borderRadius: 3, backgroundColor: CColor.CommonPurple },
  connector: { flex: 1, height: 1, marginLeft: 8, marginRight: -GAP / 3, backgroundColor: '#E2E2F4' },
});
