/*
 * Draws the upper part of the house page in its two forms, one for the weekly report and one for a
 * house placed at the top. Both take the whole model, read their figures from its loaders and
 * share one card for the house itself. Buttons call methods of the model or navigate directly, and
 * results come back as changes that redraw these observers. Figures that have not arrived are
 * drawn as placeholders or zeros, so neither head waits for them.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import { Constants } from '#/core/settings/Constants';
import { IMAGE_ICON_URL, IMAGE_OTHER_URL } from '#/core/settings/config';
import { platformName } from '#/services/text/companyTexts';
import { roomsText } from '#/ui/house/houseTexts';
import { NoticeBar } from '#/ui/list/NoticeBar';
import { Picture } from '#/ui/Picture';
import { Cover } from '#/ui/row/Cover';
import { ListRow } from '#/ui/row/frames';
import { ChipLine, Facts, Title } from '#/ui/row/lines';
import { Price, PriceLine } from '#/ui/row/Price';
import { getTagName } from '#/ui/row/tags';
import { labelled, withUnit } from '#/ui/row/wording';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { countText } from '../parts/countText';
import { Heading } from '../parts/Heading';
import type { DynamicHouseModel } from './DynamicHouse.model';
import { FigureRow } from './FigureRow';
import { countRows, noticeText } from './figures';
import { Legend } from './Legend';

type Props = { page: DynamicHouseModel };

/**
 * The banner, the card overlapping it and a grid comparing this week with the last. It is an
 * observer of its own, because what a child reads from the model is not tracked by the parent's
 * render.
 */
export const ReportHead = observer(function ReportHead({ page }: Props) {
  const { house } = page;
  // A missing or zero onSaleDay is shown as day 1. The grid passes its counts through countRows,
  // whose default turns an undefined value into four rows of 0, so the cells keep their place
  // while loading. A week equal to the last gets the falling arrow. The top button appears only
  // while the model's canSetToTop holds.
  return (
    <>
      <View style={styles.banner}>
        <Picture source={`${IMAGE_OTHER_URL}/house_dynamic_bg.png`} fit="cover" style={StyleSheet.absoluteFill} />
        <Text style={styles.bannerTitle}>一周房屋解读</Text>
        <View style={styles.line}>
          <Text style={styles.week}>{house.week}</Text>
          {page.isMember && (
            <View style={styles.badge}>
              <Picture source={`${IMAGE_ICON_URL}/app_icon_crown.png`} style={styles.smallIcon} />
              <Text style={styles.badgeText}>vu好房VIP</Text>
            </View>
          )}
        </View>
      </View>
      <View style={[styles.card, styles.overlapping]}>
        <HouseCard page={page} />
        <View style={styles.foot}>
          <Facts text={`您的房屋已在${platformName()}展示${house.onSaleDay || 1}天`} />
          {page.canSetToTop && <Action icon="app_icon_house_top_red.png" text="房源置顶" onPress={page.setToTop} />}
        </View>
      </View>
      <View style={styles.grid}>
        {countRows(page.details.counts.value).map(({ label, count, subCount, isRising }) => (
          <View key={label} style={styles.cell}>
            <View style={styles.cellTexts}>
              <Title text={label} style={styles.cellLabel} />
              <View style={styles.line}>
                <Facts text={`上周 ${countText(subCount)}`} />
                <Picture
                  source={Constants.IMAGE_URL_APP + (isRising ? 'app_icon_top_orange.png' : 'app_icon_down_green.png')}
                  label={isRising ? '上升' : '下降'}
                  style={styles.arrow}
                />
              </View>
            </View>
            <Text style={styles.count}>{countText(count)}</Text>
          </View>
        ))}
      </View>
    </>
  );
});

/**
 * The share button only sets a flag on the model; the sheet itself is rendered by the screen,
 * outside the scrolled content.
 */
export const TopHead = observer(function TopHead({ page }: Props) {
  // The empty object stands in until the answer arrives. All figures are then undefined, which
  // FigureRow draws as '--' without a gain.
  const { carouselText, currentWeekStatisticsVo: week } = page.top.value ?? {};
  const notice = noticeText(carouselText);
  // The legend's black and red must match the count and gain colours in FigureRow, as nothing else
  // ties the two together. A gain of 0 or none is left out, while its legend entry stays.
  return (
    <>
      {!!notice && <NoticeBar text={notice} />}
      <View style={styles.card}>
        <HouseCard page={page} />
        <View style={styles.foot}>
          <Action icon="app_icon_share_1.png" text="房源分享" onPress={() => page.setShowShare(true)} />
          <Action icon="app_icon_top.png" text="续费置顶" onPress={page.renewTop} />
          <Action icon="app_icon_more.png" text="更多任务" onPress={() => push('welfareAllowance')} />
        </View>
      </View>
      <View style={styles.inset}>
        <Heading text="本周/置顶数据" />
        <FigureRow
          figures={[
            ['浏览量', week?.visitOfWeek, week?.todayVisitOfWeek],
            ['关注量', week?.attentionOfWeek, week?.todayAttentionOfWeek],
            ['商机量', week?.exposureOfWeek, week?.todayExposureOfWeek],
          ]}
        />
        <Legend
          entries={[
            ['置顶前的本周数据', CColor.CommonBlack],
            ['当日置顶曝光量', CColor.CommonRed],
          ]}
        />
      </View>
    </>
  );
});

/**
 * Declared after the heads that use it, which works because their bodies run only at render, when
 * the module has been evaluated. The default covers an undefined detail, and the optional chaining
 * below covers null.
 */
const HouseCard = observer(function HouseCard({ page }: Props) {
  const { coverImage, title, tags, price, unitPrice, onSaleTime, detail = {} } = page.house;
  // Used in the top view only; the report shows the listing date in its place, with '--' when
  // there is none.
  const size =
    labelled(' | ', detail?.buildingArea, ' m² ') +
    labelled(' | ', detail?.currentFloor) +
    labelled(' | 共', detail?.totalFloor, '层');
  // The unit price is compared as text, so exactly '0.00' drops it from the line. A rental takes
  // its monthly rent from the detail, while a sale takes the price of the report itself, in units
  // of 万. Model methods such as openHouse are handed over bare, here and in the heads, so they
  // must work without a receiver.
  return (
    <ListRow cover={<Cover source={coverImage} style={styles.cover} />} onPress={page.openHouse} style={styles.house}>
      <Title text={title} />
      <View style={styles.facts}>
        <Facts text={roomsText(detail ?? {}) + (page.isTopView ? size : '')} />
        {!page.isTopView && <Facts text={`挂牌时间：${onSaleTime || '--'}`} style={styles.since} />}
      </View>
      <ChipLine chips={getTagName(tags)} />
      <PriceLine aside={unitPrice !== '0.00' && withUnit(unitPrice, '元/m²')}>
        {page.isRental ? <Price amount={detail?.rentPrice} unit="元/月" /> : <Price amount={price} unit="万" />}
      </PriceLine>
    </ListRow>
  );
});

/**
 * The return type is unknown so that methods returning a promise fit as well; the result is not
 * used here.
 */
function Action({ icon, text, onPress }: { icon: string; text: string; onPress: () => unknown }) {
  return (
    <Tap onPress={onPress} style={styles.action}>
      <Picture source={`${IMAGE_ICON_URL}/${icon}`} style={styles.actionIcon} />
      <Text style={styles.actionText}>{text}</Text>
    </Tap>
  );
}

/**
 * The negative top margin of the overlapping card pulls it 56 up over the banner, and being
 * rendered later it is drawn on top. Grid cells of 46% leave room for two in a row, with the
 * remainder as the gap between them.
 */
const styles = StyleSheet.create({
  inset: { paddingHorizontal: 15 },
  line: { ...CFlex.row, ...CFlex.sc, gap: 6 },
  banner: { backgroundColor: CColor.CommonPurple, height: 170, paddingHorizontal: 22, paddingTop: 26, gap: 10 },
  bannerTitle: { fontSize: 26, fontWeight: 'bold', color: CColor.CommonWhite },
  week: { fontSize: 14, lineHeight: 22, color: CColor.CommonWhite },
  badge: {
    ...CFlex.row,
    ...CFlex.sc,
    height: 22,
    paddingHorizontal: 8,
    gap: 4,
    borderRadius: 11,
    backgroundColor: CColor.CommonWhite,
  },
  badgeText: { fontSize: 11, fontWeight: 'bold', color: '#B07F26' },
  smallIcon: { width: 14, height: 14 },
  card: {
    marginHorizontal: 15,
    marginTop: 15,
    borderRadius: 10,
    backgroundColor: CColor.CommonWhite,
    boxShadow: '0 2px 12px rgba(0,0,0,0.1)',
  },
  overlapping: { marginTop: -56 },
  house: { paddingHorizontal: 12, paddingVertical: 12, borderRadius: 10 },
  cover: { width: 100, height: 90 },
  facts: { ...CFlex.row, ...CFlex.sb, ...CFlex.warp },
  since: { fontSize: 10, color: CColor.CommonDarkGray },
  foot: {
    ...CFlex.row,
    ...CFlex.sb,
    minHeight: 44,
    marginHorizontal: 12,
    borderTopWidth: 1,
    borderTopColor: CColor.CommonBackground,
  },
  action: { ...CFlex.row, ...CFlex.sc, height: 44, gap: 5 },
  actionIcon: { width: 20, height: 20 },
  actionText: { fontSize: 13, color: CColor.CommonBlack },
  grid: { ...CFlex.row, ...CFlex.warp, justifyContent: 'space-between', paddingHorizontal: 15, paddingTop: 8 },
  cell: {
    ...CFlex.row,
    ...CFlex.sb,
    width: '46%',
    height: 72,
    borderBottomWidth: 1,
    borderBottomColor: CColor.CommonGray,
  },
  cellTexts: { gap: 4 },
  cellLabel: { fontSize: 14 },
  arrow: { width: 12, height: 12 },
  count: { fontSize: 26, fontWeight: 'bold', color: CColor.CommonBlack },
});
