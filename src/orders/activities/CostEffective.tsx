/*
 * Shows the weekly deals: a banner and a box of coupons above the filter bar, then chips and the
 * homes. Coupons and chips are drawn from the same list of discounts but act differently. A coupon
 * opens a window first, and only a tap on that window narrows the list, while a chip narrows or
 * widens it at once. The model holds the chosen and the offered coupon, and the observers here
 * redraw when these change.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet, View } from 'react-native';
import { text } from '#/core/readers';
import type { RealHouse } from '#/core/records/house';
import type { NewEstate } from '#/core/records/newHome';
import type { ActivityDiscount } from '#/core/records/order';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { IMAGE_OTHER_URL } from '#/core/settings/config';
import { FilteredList } from '#/ui/filter/FilteredList';
import { PagingFooter } from '#/ui/list/PagingFooter';
import { openEarnestMoneyRules } from '#/ui/order/earnestPayment';
import { Picture } from '#/ui/Picture';
import { PageHeader } from '#/ui/page/PageHeader';
import { CloseBelow } from '#/ui/sheet/closeButtons';
import { ModalFrame } from '#/ui/sheet/ModalFrame';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { useUnits } from '#/ui/units';
import { RenderView } from '../pageFrame';
import { RulesTab, TickerStrip } from './bannerParts';
import { CostEffectiveModel } from './CostEffective.model';
import { OfferRow } from './OfferRow';
import { weeklyHouseTexts, weeklyProjectTexts } from './offerTexts';
import { getWeekStartEnd, periodLine } from './week';

const COVER = { width: 134, height: 124 };
/**
 * Length of the full bar, used for the track's width and for the filled part, so the two keep the
 * same scale.
 */
const BAR_LENGTH = 80;

type Props = { page: CostEffectiveModel };

/**
 * Takes the part of the file name between the common prefix and the extension, so a name must
 * match a picture on the server exactly.
 */
const picture = (name: string) => `${IMAGE_OTHER_URL}/app_other_${name}.png`;

export default observer(function CostEffectiveScreen(params: RouteParams['costEffective']) {
  // The route's parameters are read when the model is made, and the kind stays as it was then.
  // That is why `kind` can be taken out of the model once per drawing and used in the rows.
  const page = useModel((visit) => new CostEffectiveModel(visit, params));
  const { kind, paging } = page;
  return (
    <RenderView>
      <PageHeader title={text(params.title)} />
      <FilteredList
        {...paging.listProps}
        onRefresh={page.pull}
        isLoaded={false}
        above={<Top page={page} />}
        bar={page.filter.barProps}
        scrollsToBar={false}
        header={<Chips page={page} />}
        renderItem={({ item }) => (
          <OfferRow
            home={item}
            texts={kind.isNewHouse ? weeklyProjectTexts(item as NewEstate) : weeklyHouseTexts(item as RealHouse)}
            coverSize={COVER}
            onPress={() => kind.open(item, true)}
          />
        )}
        showFooterComponent={<PagingFooter paging={paging} />}
      />
      <CouponWindow page={page} />
    </RenderView>
  );
});

const Top = observer(function Top({ page }: Props) {
  // Goes into two picture names, such as `activity_estate_top_bg` and `activity_estate_bg`. Houses
  // are called `second_house` here but `house` in the coupon window's picture, so the two values
  // cannot be shared.
  const mode = page.kind.isNewHouse ? 'estate' : 'second_house';
  // Depends on the loaded configuration. As long as this line is empty, its band is left out and
  // the rest of the banner is drawn without it.
  const period = periodLine(page.startTime);
  // These dates are worked out apart from the configuration, so the coupons' validity is shown
  // even when the period above is not.
  const { start, end } = getWeekStartEnd();
  const { ART } = useUnits();
  return (
    <>
      <View style={[styles.banner, { height: 318 * ART }]}>
        <Picture source={picture(`activity_${mode}_top_bg`)} fit="cover" style={StyleSheet.absoluteFill} />
        {!!period && (
          <View style={styles.period}>
            <Picture source={picture('order_cost_top_bg')} fit="fill" style={StyleSheet.absoluteFill} />
            <Text style={styles.periodText}>{period}</Text>
          </View>
        )}
        <RulesTab top={52} onPress={() => openEarnestMoneyRules()} />
        <TickerStrip ticker={page.ticker.value} style={styles.ticker} />
      </View>
      <View style={styles.box}>
        <Picture source={picture(`activity_${mode}_bg`)} fit="fill" style={StyleSheet.absoluteFill} />
        <View style={styles.boxHead}>
          <Picture source={picture('activity_font')} style={styles.boxTitle} />
          <Text numberOfLines={1} style={styles.validity}>{`本场福利券有效期：${start}-${end}`}</Text>
        </View>
        <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.coupons}>
          {page.discounts.map((coupon) => (
            <Coupon key={coupon.productGuid} coupon={coupon} onPress={() => page.offer(coupon)} />
          ))}
        </ScrollView>
      </View>
    </>
  );
});

/**
 * `count` is used as a percentage, for the bar as well as for the text. 35 fills 80 * 35 / 100 =
 * 28 of the 80 wide track, and a missing count gives an empty bar and 0%. Above 100 the track's
 * hidden overflow cuts the bar off at its full length, while the text still shows the number as it
 * came.
 */
function Coupon({ coupon, onPress }: { coupon: ActivityDiscount; onPress: () => void }) {
  const count = coupon.count ?? 0;
  return (
    <Tap onPress={onPress} style={styles.coupon}>
      <Text style={styles.amount}>
        <Text style={styles.yuan}>￥</Text>
        {coupon.discountAmount}
      </Text>
      <View style={styles.couponLines}>
        <View style={styles.taken}>
          <View style={styles.track}>
            <View style={[styles.filled, { width: (BAR_LENGTH * count) / 100 }]} />
          </View>
          <Text style={styles.small}>{` 已抢${count}%`}</Text>
        </View>
        <Text style={styles.small}>限指定活动房源可享</Text>
        <Text style={styles.join}>立即参加</Text>
      </View>
    </Tap>
  );
}

/**
 * The chips wrap onto further lines, unlike the coupons above, which scroll sideways. At most one
 * is checked, as the model keeps a single guid, although each has the role of a checkbox because a
 * second tap unchecks it.
 */
const Chips = observer(function Chips({ page }: Props) {
  return (
    <View style={styles.chips}>
      {page.discounts.map((coupon) => {
        // Compared by guid and not by object, so the mark survives a reload that brings new coupon
        // records.
        const isChosen = coupon.productGuid === page.productGuid;
        return (
          <Tap
            key={coupon.productGuid}
            role="checkbox"
            aria-checked={isChosen}
            hitSlop={{ top: 8, bottom: 8 }}
            onPress={() => page.toggleChip(coupon)}
            style={[styles.chip, isChosen && styles.chosenChip]}
          >
            <Text style={[styles.chipText, isChosen && styles.red]}>{`成交抵${coupon.discountAmount ?? ''}`}</Text>
          </Tap>
        );
      })}
    </View>
  );
});

const CouponWindow = observer(function CouponWindow({ page }: Props) {
  // The first word picks the picture, the second is put twice into the hint.
  const [mode, homes] = page.kind.isNewHouse ? ['estate', '楼盘'] : ['house', '房源'];
  // Wrapped so that `offer` gets no argument and clears the coupon. Handed over directly, it would
  // take the press event for a coupon and the window would stay open.
  const close = () => page.offer();
  // Visibility follows `offered` alone. Dismissing, the back key and the close button only clear
  // it, whereas a tap on the picture or the hint runs `takeOffered`, which also narrows the list.
  // That method is passed bare although it uses `this`, so the model's methods have to stay bound.
  return (
    <ModalFrame label="福利券" visible={!!page.offered} positionStyle={CFlex.cc} onDismiss={close} onBackKey={close}>
      <Tap onPress={page.takeOffered} style={styles.window}>
        <Picture source={picture(`cost_effective_${mode}_modal`)} style={StyleSheet.absoluteFill} />
        <Text
          style={styles.hint}
        >{`已为您筛选出活动${homes}，浏览下方列表，点击您喜欢的${homes}，在详情完成领券`}</Text>
      </Tap>
      <CloseBelow onPress={close} />
    </ModalFrame>
  );
});

/**
 * The box is pulled 60 up over the banner, and the ticker keeps 72 free below itself, which leaves
 * 72 - 60 = 12 between them. Change these margins together, or the box will cover the ticker.
 */
const styles = StyleSheet.create({
  banner: { backgroundColor: CColor.CommonOrginRed },
  period: { ...CFlex.cc, alignSelf: 'center', width: 190, height: 26, marginTop: 14 },
  periodText: { fontSize: 13, fontWeight: '500', color: CColor.CommonWhite },
  ticker: { marginTop: 'auto', marginBottom: 72 },
  box: { height: 124, marginTop: -60, marginHorizontal: 12, marginBottom: 4 },
  boxHead: { ...CStyle.form_item, height: 36, paddingHorizontal: 10 },
  boxTitle: { width: 80, height: 18 },
  validity: { flexShrink: 1, fontSize: 10, color: CColor.CommonGeneralGray },
  coupons: { gap: 8, paddingHorizontal: 10, paddingBottom: 10 },
  coupon: {
    ...CFlex.row,
    ...CFlex.sc,
    gap: 10,
    paddingHorizontal: 10,
    borderRadius: 8,
    backgroundColor: CColor.CommonWhite,
  },
  amount: { fontSize: 24, fontWeight: 'bold', color: CColor.CommonRed },
  yuan: { fontSize: 12 },
  couponLines: { alignItems: 'flex-start', gap: 3 },
  taken: { ...CFlex.row, ...CFlex.sc },
  track: { width: BAR_LENGTH, height: 6, overflow: 'hidden', borderRadius: 3, backgroundColor: '#FFE3E0' },
  filled: { height: 6, borderRadius: 3, backgroundColor: CColor.CommonOrginRed },
  small: { fontSize: 10, color: CColor.CommonDarkGray },
  join: {
    overflow: 'hidden',
    paddingHorizontal: 12,
    borderRadius: 11,
    fontSize: 12,
    lineHeight: 22,
    color: CColor.CommonWhite,
    backgroundColor: CColor.CommonOrginRed,
  },
  chips: { ...CFlex.row, ...CFlex.warp, gap: 8, paddingHorizontal: 12, paddingTop: 10 },
  chip: { ...CFlex.cc, height: 28, paddingHorizontal: 10, borderRadius: 4, backgroundColor: CColor.PaleGray },
  chosenChip: { backgroundColor: '#FFEDEB' },
  chipText: { fontSize: 12, color: CColor.CommonGeneralGray },
  red: { color: CColor.CommonRed },
  window: { justifyContent: 'flex-end', width: 300, height: 283, padding: 18 },
  hint: {
    overflow: 'hidden',
    padding: 14,
    borderRadius: 10,
    fontSize: 14,
    lineHeight: 22,
    color: CColor.CommonBlack,
    backgroundColor: CColor.CommonWhite,
  },
});
