/*
 * Draws the strip between the media and the rest of a detail page in one of three forms: an
 * estate's name with its district, a rental's price, or the activity of a house for sale. The
 * helpers of `priceHeader` decide what applies to the record, and the components here turn their
 * answers into layout. Taps go out through the callbacks in the props, and no state is kept. For a
 * managed whole rental a banner is added that overlaps both its neighbours.
 */
import { StyleSheet, View } from 'react-native';
import type { RentRoom } from '#/core/records/house';
import { IMAGE_ICON_URL, IMAGE_OTHER_URL } from '#/core/settings/config';
import { brand } from '#/platform/brand';
import { Icon } from '#/ui/Icon';
import { Picture } from '#/ui/Picture';
import { joined } from '#/ui/row/wording';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { Arrow } from '../Block';
import { OrderOnlineTile } from '../booking/OrderOnlineTile';
import {
  activityTitleOf,
  canOrderOnline,
  ESTATE_PAGE,
  type HeadRecord,
  isManaged,
  isManagedWhole,
  offerOf,
  rentOf,
  SHARED_RENTAL,
} from './priceHeader';

/**
 * The full height of the banner, hidden part included: of 63 points 20 lie under the price, which
 * leaves a rise of 43.
 */
const BANNER_HEIGHT = 63;
const UNDER_PRICE = 20;
/** The banner lies this far over the pictures; the rest of it lies under the price. */
export const BANNER_RISE = BANNER_HEIGHT - UNDER_PRICE;
const ORANGE = '#FF8D0B';

export interface ActivityViewProps {
  /**
   * The estate itself on an estate page, otherwise the house.
   */
  data: HeadRecord;
  /**
   * Compared with ESTATE_PAGE alone; other values make no difference here.
   */
  houseType?: number;
  isRentHouse?: boolean;
  /**
   * Passed with the house to `rentOf` and `offerOf`, so both the price and the offer can depend on
   * the room.
   */
  roomData?: RentRoom;
  /** Scrolls the page to what a managed rental includes. */
  scrollTo?: () => void;
  /** Asks the agent about the managed rental. */
  enterMsgChat?: () => void;
  /**
   * Reached through the order tile only; the order mark is a picture without a press.
   */
  updateShowBidding: () => void;
}

/** The strip under the media: the rent, an estate's name, or the activity of a house for sale. */
export function ActivityView(props: ActivityViewProps) {
  const { data, isRentHouse, houseType, scrollTo } = props;
  // This comes before the rental check, so an estate page gets its own header whatever
  // `isRentHouse` says.
  if (houseType === ESTATE_PAGE) return <EstateHeader estate={data} />;
  if (isRentHouse) {
    // The banner has to come before the header: later siblings are painted on top, and so the
    // header covers the banner's lowest 20 points.
    return (
      <>
        {isManagedWhole(data) && <ManagedRentalBanner scrollTo={scrollTo} />}
        <RentPriceHeader {...props} />
      </>
    );
  }

  // A house for sale without an activity gets no strip at all, not even an empty bar.
  const title = activityTitleOf(data);
  if (!title) return null;
  return (
    <View style={[styles.row, styles.activity]}>
      <Text style={[styles.activityName, styles.white]}>{title.left}</Text>
      <Text numberOfLines={1} style={[styles.points, styles.white]}>
        {title.right.map((point) => `  √ ${point}  `).join('')}
      </Text>
    </View>
  );
}

/**
 * A tap only scrolls the page, through `scrollTo`; the agent is asked from the price header
 * instead.
 */
function ManagedRentalBanner({ scrollTo }: Pick<ActivityViewProps, 'scrollTo'>) {
  return (
    <Tap onPress={scrollTo} feedback="none" style={[styles.row, styles.banner]}>
      <Ground file="app_other_house_detail_uncotenancy_sheng_bg.png" />
      <Picture source={`${IMAGE_ICON_URL}/app_rent_house_detail_shengxin_vip_1.png`} style={styles.bannerMark} />
      <Text style={styles.bannerName}>{`${brand()}省心租`}</Text>
      <Text style={styles.rights}>7大权益</Text>
      <Arrow color={ORANGE} />
    </Tap>
  );
}

/**
 * Price on the left, offer on the right. The two are worked out separately, so a discount can
 * stand beside whichever offer applies.
 */
function RentPriceHeader({ data, roomData, enterMsgChat, updateShowBidding }: ActivityViewProps) {
  // Plain means neither managed nor open to online orders. Such a rental gets dark red ink on the
  // white header; the others get white ink, which is legible only because a `Ground` picture is
  // laid under it. Keep the ink and the picture on the same condition.
  const isPlain = !isManaged(data) && !canOrderOnline(data);
  const ink = { color: isPlain ? CColor.CommonDarkRed : CColor.CommonWhite };
  const { rent, terms, fullRent, discount } = rentOf(data, roomData);
  // Decides the right end of the header: a tile with its own press, a mere mark, or an invitation
  // to consult. With none of these three values that end stays empty.
  const offer = offerOf(data, roomData);

  // Built once, because the same content goes into either of the two wrappers below. `Ground`
  // stands first in it so that the price and the offer are painted over the picture. `discount` is
  // tested with a ternary, since a bare 0 left by `&&` would be text outside a Text, which React
  // Native does not accept.
  const content = (
    <>
      {!isPlain && (
        <Ground
          file={
            data.rentTypeCode === SHARED_RENTAL
              ? 'app_other_house_detail_cotenancy_bg.png'
              : 'app_other_house_detail_uncotenancy_bg.png'
          }
        />
      )}
      <View style={styles.price}>
        <Text numberOfLines={1} style={[styles.terms, ink]}>
          ￥<Text style={styles.rent}>{rent}</Text>
          {terms} {fullRent ? <Text style={styles.fullRent}>{`￥${fullRent}`}</Text> : null}
        </Text>
        {discount ? (
          <View style={[styles.discount, isPlain && styles.plainDiscount]}>
            <Text style={[styles.small, ink]}>{`${brand()}优惠${discount}元`}</Text>
            <Icon name="right" size={9} color={ink.color} />
          </View>
        ) : null}
      </View>
      {offer === 'orderTile' && <OrderOnlineTile onClick={updateShowBidding} />}
      {offer === 'orderMark' && (
        <Picture source={`${IMAGE_ICON_URL}/app_icon_rent_house_detail_order.png`} style={styles.orderMark} />
      )}
      {offer === 'consult' && (
        <View style={styles.consult}>
          <Picture source={`${IMAGE_ICON_URL}/app_icon_rent_house_shengxin_white.png`} style={styles.managedMark} />
          <View style={styles.inline}>
            <Text style={[styles.small, ink]}>咨询活动</Text>
            <Icon name="right" size={10} color={ink.color} />
          </View>
        </View>
      )}
    </>
  );
  const look = [styles.row, styles.header];
  // The whole header is pressable for a consultation only. With the order tile it stays a plain
  // View, and a tap beside the tile does nothing.
  return offer === 'consult' ? (
    <Tap onPress={enterMsgChat} style={look}>
      {content}
    </Tap>
  ) : (
    <View style={look}>{content}</View>
  );
}

function EstateHeader({ estate }: { estate: HeadRecord }) {
  // The Set drops a repeated name: when both fields hold the same district, it is written once
  // instead of twice with a dash between. The pill is left out when the result is empty.
  const district = joined('-', ...new Set([estate.area2, estate.geographicAreaName]));
  return (
    <View style={[styles.row, styles.header]}>
      <Text role="heading" numberOfLines={1} style={styles.estateName}>
        {estate.name}
      </Text>
      {district ? (
        <View style={[styles.inline, styles.district]}>
          <Icon name="environment" size={12} color={CColor.CommonPurple} />
          <Text style={styles.districtText}>{district}</Text>
        </View>
      ) : null}
    </View>
  );
}

/**
 * A picture stretched over its parent without regard to its proportions. Being absolutely
 * positioned, it takes no room in the row, but it must be the first child or it would cover its
 * siblings.
 */
function Ground({ file }: { file: string }) {
  const address = `${IMAGE_OTHER_URL}/${file}`;
  return <Picture source={address} fit="fill" style={StyleSheet.absoluteFill} />;
}

/**
 * The banner adds nothing to the length of the page: its height of 63 is cancelled by margins of
 * -43 and -20. Its bottom padding equals the hidden 20 points, so that icon and text are centred
 * in the part that can be seen. Derive all of these from the constants above, or the price will
 * shift on pages with a banner.
 */
const styles = StyleSheet.create({
  row: { ...CFlex.row, alignItems: 'center', paddingHorizontal: 20 },
  inline: { ...CFlex.row, alignItems: 'center', gap: 2 },
  white: { color: CColor.CommonWhite },
  small: { fontSize: 11 },

  activity: { height: 52, backgroundColor: CColor.CommonDarkRed },
  activityName: { fontSize: 17, fontWeight: 'bold' },
  points: { flex: 1, marginRight: -8, textAlign: 'right', fontSize: 10 },

  banner: {
    height: BANNER_HEIGHT,
    gap: 4,
    marginTop: -BANNER_RISE,
    marginBottom: -UNDER_PRICE,
    paddingBottom: UNDER_PRICE,
    overflow: 'hidden',
    borderTopLeftRadius: 12,
    borderTopRightRadius: 12,
  },
  bannerMark: { width: 20, height: 20 },
  bannerName: { flex: 1, fontSize: 15, fontWeight: 'bold', color: ORANGE },
  rights: { fontSize: 13, color: ORANGE },

  header: { height: 74, gap: 12, marginBottom: 10, backgroundColor: CColor.CommonWhite },
  price: { flex: 1, alignItems: 'flex-start', gap: 2 },
  terms: { maxWidth: '100%', fontSize: 14 },
  rent: { fontSize: 28, lineHeight: 34, fontWeight: 'bold' },
  fullRent: { fontSize: 12, opacity: 0.7, textDecorationLine: 'line-through' },
  discount: {
    ...CFlex.row,
    alignItems: 'center',
    height: 18,
    paddingHorizontal: 7,
    borderRadius: 9,
    backgroundColor: 'rgba(255,255,255,0.22)',
  },
  plainDiscount: { backgroundColor: '#FBEEED' },
  orderMark: { width: 72, height: 24 },
  consult: { alignItems: 'center', gap: 4 },
  managedMark: { width: 66, height: 22 },

  estateName: { flex: 1, fontSize: 22, fontWeight: 'bold', color: CColor.CommonBlack },
  district: { height: 24, paddingHorizontal: 10, borderRadius: 12, backgroundColor: CColor.PalePurple },
  districtText: { fontSize: 12, color: CColor.CommonPurple },
});
