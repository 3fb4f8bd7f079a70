/*
 * Draws two kinds of message about new estates from the data in their extension: a timeline entry
 * with pictures, and a price or sale notice with a cover. Each reads the extension during render,
 * prints the day above the content and hands a target to follow when tapped. If the reader yields
 * nothing, an empty record takes its place, so the frame is still drawn with blank fields.
 */
import { StyleSheet, View } from 'react-native';
import { Picture } from '#/ui/Picture';
import { Cover, CoverBadge } from '#/ui/row/Cover';
import { Facts, Title } from '#/ui/row/lines';
import { Price, PriceLine } from '#/ui/row/Price';
import { Chip } from '#/ui/row/tags';
import { withUnit } from '#/ui/row/wording';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { Beside, Card, type CardProps, cardStyle } from '../cardParts';
import { noticeDay } from '../cardTexts';
import { readEstateActivity, readEstateNews } from '../notices';
import { estateNewsTarget, estateTarget, follow } from '../targets';

/**
 * This map gives the colour of an action and also serves as the list of known actions, so a new
 * entry here changes the price colour in HouseDynamicItemView too.
 */
const NEWS_COLORS = new Map<string | undefined, string>([
  ['在售', CColor.CommonGreen],
  ['降价', CColor.CommonGreen],
  ['涨价', CColor.CommonRed],
]);

/** An activity of a new estate, as an entry of a timeline. */
export function EstateDynamic({ msg }: CardProps) {
  // The empty object keeps the destructuring from throwing when the reader yields nothing, and the
  // default for images lets the map below run without a list.
  const { estateGuid, title, tag, content, images = [], updateTime } = readEstateActivity(msg.extension) ?? {};
  // A missing updateTime falls back to the current time, so the entry then carries the day on
  // which it is drawn.
  return (
    <View style={cardStyle.card}>
      <Text style={cardStyle.remark}>{noticeDay(updateTime ?? Date.now())}</Text>
      <Tap onPress={() => follow(estateTarget(estateGuid))} style={styles.entry}>
        <View style={styles.timeline}>
          <View style={styles.ring} />
          <View style={styles.thread} />
        </View>
        <View style={styles.activity}>
          <View style={styles.titleRow}>
            <Text style={[cardStyle.title, styles.shrinks]}>{title}</Text>
            {!!tag && <Chip text={tag} style={styles.tag} />}
          </View>
          <Text style={cardStyle.sentence}>{content}</Text>
          <View style={styles.pictures}>
            {images.map((image, index) => (
              <Picture key={index} photo source={image} style={styles.picture} />
            ))}
          </View>
        </View>
      </Tap>
    </View>
  );
}

/** News about the price or the sale of a new estate. */
export function HouseDynamicItemView({ msg }: CardProps) {
  const news = readEstateNews(msg.extension) ?? {};
  // The same colour marks the badge and the price action line. For example, 降价 gives green and 涨价
  // red, while an action outside the map gives gray.
  const color = NEWS_COLORS.get(news.estateAction) ?? CColor.CommonGeneralGray;
  // The total price does not follow the action's own colour: a known action such as 降价 has a green
  // badge but a red price, and only an unknown action turns the price gray.
  const priceColor = NEWS_COLORS.has(news.estateAction) ? CColor.CommonRed : CColor.CommonGeneralGray;
  const cover = (
    <Cover source={news.coverImage} style={styles.cover}>
      <CoverBadge text={news.estateAction} color={color} />
    </Cover>
  );
  // The day stands outside the Card, so tapping it does not open the news.
  return (
    <>
      <Facts text={noticeDay(news.updateTime)} style={[cardStyle.remark, styles.day]} />
      <Card onPress={() => follow(estateNewsTarget(news))}>
        <Text style={[cardStyle.title, styles.headline]}>{news.headerAction}</Text>
        <Beside cover={cover}>
          <Facts text={news.priceAction} style={{ color }} />
          <Title text={news.name} />
          <Facts text={news.geographicAreaName} />
          <Facts text={news.buildingArea} />
          <PriceLine aside={withUnit(news.averagePrice, '元/㎡')}>
            <Price amount={news.totalPrices} unit="万" color={priceColor} />
          </PriceLine>
        </Beside>
      </Card>
    </>
  );
}

/**
 * Three pictures take 94.5% of the row, which leaves 5.5% for the two gaps of 6, so they fit side
 * by side once the row is about 219 wide.
 */
const styles = StyleSheet.create({
  entry: { ...CFlex.row, gap: 10 },
  timeline: { alignItems: 'center', paddingTop: 6 },
  ring: { width: 10, height: 10, borderRadius: 5, borderWidth: 2, borderColor: CColor.CommonPurple },
  thread: { flex: 1, width: 1, marginTop: 4, backgroundColor: CColor.CommonGray },
  activity: { flex: 1, gap: 8 },
  titleRow: { ...CFlex.row, ...CFlex.sc, gap: 8 },
  shrinks: { flexShrink: 1 },
  tag: {
    height: 18,
    lineHeight: 18,
    marginBottom: 0,
    backgroundColor: CColor.CommonOrgin,
    fontSize: 11,
    color: CColor.CommonWhite,
  },
  pictures: { ...CFlex.row, ...CFlex.warp, gap: 6 },
  picture: { width: '31.5%', aspectRatio: 4 / 3, borderRadius: 4 },
  day: { marginBottom: 8, textAlign: 'center' },
  headline: { fontSize: 18, lineHeight: 25 },
  cover: { width: 100, height: 100 },
});
