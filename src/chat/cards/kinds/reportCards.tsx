/*
 * Draws the weekly reports and rankings. The data comes from the report in the extension, while
 * the heading is mostly the message text. Two cards show a picture band as a teaser, and the other
 * two list the ranked entries, where the position in the array is the place. The new estate report
 * builds its target from its own content; the rankings open fixed targets, so these work even
 * without a report.
 */
import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { IMAGE_ICON_URL, IMAGE_OTHER_URL } from '#/core/settings/config';
import { transforNumber } from '#/services/money';
import { Picture } from '#/ui/Picture';
import { Cover, CoverBadge } from '#/ui/row/Cover';
import { ChipLine, Facts, Note, Title } from '#/ui/row/lines';
import { Price, PriceLine } from '#/ui/row/Price';
import { getTagName } from '#/ui/row/tags';
import { NO_DATA, withUnit } from '#/ui/row/wording';
import { CColor } from '#/ui/style';
import { Text } from '#/ui/Text';
import { Beside, Card, CardFoot, CardHead, type CardProps, CardTitle, cardStyle, Quarters } from '../cardParts';
import { hotItems, rankedEstateLines, rankedHouseFacts } from '../cardTexts';
import { type Ranked, readReport } from '../notices';
import { DEAL_RANKING, estateReportTarget, follow, NEW_LISTING_RANKING, VIEWING_RANKING } from '../targets';

/** A ranking usually ends with its third place, so no line follows that one. */
const LAST_PLACE = 3;

export function NewEstateWeekReport({ msg }: CardProps) {
  // An unreadable report becomes an empty one, so the band, the message text and the foot are
  // still drawn, and the target is built from the empty record.
  const report = readReport(msg.extension) ?? {};
  return (
    <Card onPress={() => follow(estateReportTarget(report))}>
      <CardTitle text={report.header} />
      <View style={[styles.band, styles.estateBand]}>
        <BandPicture name="app_other_estate_week_report_im_bg.png" />
        <Text style={styles.invitation}>快来查看</Text>
        <Text style={styles.reportName}>新房楼盘周报</Text>
      </View>
      <Facts text={msg.data} lines={2} style={cardStyle.sentence} />
      <CardFoot text="查看详情" />
    </Card>
  );
}

/** What was viewed most this week. */
export function BuyerAllWatch({ msg }: CardProps) {
  // Only the first entry is shown. A missing report, a missing list and an empty list all give
  // undefined here, which leaves out the band but keeps the heading and the foot.
  const hottest = readReport(msg.extension)?.houseData?.[0];
  return (
    <Card onPress={() => follow(VIEWING_RANKING)}>
      <CardTitle text={msg.data} />
      {hottest && (
        <View style={[styles.band, styles.viewingBand]}>
          <BandPicture name="app_other_house_week_report_img_bg_v1.png" />
          <Text style={styles.bandTitle}>本周热门看房报告</Text>
          <Quarters onPicture cells={hotItems(hottest)} />
        </View>
      )}
      <CardFoot text="查看详情" />
    </Card>
  );
}

/** The estates with the most deals. */
export function HotSellEstateWeekReport({ msg }: CardProps) {
  // The list is used in the order received, without sorting, so index 0 becomes TOP1. Without a
  // list the optional chain yields undefined, which React draws as nothing, and only the head
  // remains.
  return (
    <Card onPress={() => follow(DEAL_RANKING)}>
      <CardHead title={msg.data} link="查看更多" />
      {readReport(msg.extension)?.houseData?.map((estate, index) => (
        <RankedEstate key={index} estate={estate} place={index + 1} />
      ))}
    </Card>
  );
}

/** The most wanted of the newly listed houses. */
export function HotNewRankTopHouse({ msg }: CardProps) {
  // Both defaults keep the card drawable: no list gives no rows, and no city gives a rank such as
  // 热门新上榜第1名 without a place name in front.
  const { houseData = [], city = '' } = readReport(msg.extension) ?? {};
  // The Fragment carries the key because each entry may draw two siblings, the house and its line.
  // With three houses, lines follow the first and the second only.
  return (
    <Card onPress={() => follow(NEW_LISTING_RANKING)}>
      <CardHead title={msg.data} link="查看榜单" />
      {houseData.map((house, index) => (
        <Fragment key={index}>
          <RankedHouse house={house} rank={`${city}热门新上榜第${index + 1}名`} />
          {index + 1 !== LAST_PLACE && <View style={cardStyle.line} />}
        </Fragment>
      ))}
    </Card>
  );
}

function RankedEstate({ estate, place }: { estate: Ranked; place: number }) {
  // Both strings shrink with the data: a saleCount of 5 without a rentCount gives 在售5套 with no
  // separator behind it.
  const { facts, offers } = rankedEstateLines(estate);
  const cover = (
    <Cover source={estate.coverImage} style={styles.estateCover}>
      <CoverBadge text={`TOP${place}`} />
    </Cover>
  );
  return (
    <Beside cover={cover}>
      <Title text={estate.name} />
      <Facts text={facts} />
      <Facts text={offers} />
      <Price amount={estate.price} unit="元/平" />
    </Beside>
  );
}

function RankedHouse({ house, rank }: { house: Ranked; rank: string }) {
  return (
    <Beside cover={<Cover source={house.coverImage} style={styles.houseCover} />}>
      <Title text={house.title} />
      <Facts text={rankedHouseFacts(house)} />
      <ChipLine chips={getTagName(house.tag)} />
      <PriceLine aside={withUnit(transforNumber(house.unitPrice), '元/平')}>
        <Price amount={house.price} unit="万" otherwise={NO_DATA} />
      </PriceLine>
      <Note sign={<Picture source={`${IMAGE_ICON_URL}/app_icon_chart.png`} style={styles.chart} />} text={rank} />
    </Beside>
  );
}

function BandPicture({ name }: { name: string }) {
  // The picture is taken out of the layout and stretched over its parent. It has to be the first
  // child of a band, since later siblings are painted over it and the texts would otherwise be
  // covered.
  return <Picture fit="cover" source={`${IMAGE_OTHER_URL}/${name}`} style={StyleSheet.absoluteFill} />;
}

/**
 * The purple ground of the band keeps the white texts readable while the picture is not there yet,
 * and the hidden overflow clips the picture to the rounded corners.
 */
const styles = StyleSheet.create({
  band: { justifyContent: 'center', borderRadius: 6, overflow: 'hidden', backgroundColor: CColor.CommonPurple },
  estateBand: { height: 160, paddingLeft: 22, gap: 4 },
  viewingBand: { height: 152, paddingHorizontal: 12, gap: 4 },
  invitation: { fontSize: 16, color: CColor.CommonWhite },
  reportName: { fontSize: 24, fontWeight: 'bold', color: CColor.CommonWhite },
  bandTitle: { fontSize: 17, fontWeight: 'bold', textAlign: 'center', color: CColor.CommonWhite },
  estateCover: { width: 100, height: 110 },
  houseCover: { width: 100, height: 100 },
  chart: { width: 14, height: 14 },
});
