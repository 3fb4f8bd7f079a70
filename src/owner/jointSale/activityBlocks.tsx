/*
 * Draws one block of an activity page, choosing the layout by the block's level. Block is the
 * entry: it turns the content into rows and, but for the top picture, wraps the layout in a
 * Section with the headings. Deals come from a loader of their own, while the other layouts draw
 * the block's items. Deals and recommendations share Strip, which turns through them in pairs.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { Loaded } from '#/core/loader';
import type { ActivityBlock, JointSaleDeal } from '#/core/records/owner';
import { rowsOf } from '#/core/rows';
import { Avatar } from '#/ui/agent/Avatar';
import { Carousel } from '#/ui/gallery/Carousel';
import { Picture } from '#/ui/Picture';
import { LoadedRows } from '#/ui/page/states/LoadedRows';
import { Facts, Title } from '#/ui/row/lines';
import { CColor, CFlex } from '#/ui/style';
import { Text } from '#/ui/Text';
import { Ticker, useTurns } from '#/ui/Ticker';
import { EmptyBox } from '../parts/EmptyBox';
import { type ActivityItem, LEVEL, pagesOf, pairsOf } from './activity';

/**
 * How long a pair stays in a Strip before the next one takes its place.
 */
const TURN_EVERY_MS = 3000;

interface Props {
  block: ActivityBlock;
  /** The activity's name. */
  activity: string;
  hasAgent: boolean;
  /**
   * Loaded apart from the block, whose own content is not used for the deals.
   */
  deals: Loaded<JointSaleDeal[]>;
}

/**
 * Spreading the block hands Section its header and title; the level and content that come along
 * are not read there. An unknown level draws nothing, so a new kind of block leaves no gap in the
 * page.
 */
export function Block({ block, activity, hasAgent, deals }: Props) {
  const items = rowsOf(block.content);
  switch (block.level) {
    case LEVEL.top:
      // With an agent the second picture is used if there is one; otherwise, the first.
      return <Picture source={((hasAgent && items[1]) || items[0])?.image} contentPosition="top" style={styles.top} />;
    case LEVEL.services:
      return (
        <Section {...block}>
          <Services items={items} />
        </Section>
      );
    case LEVEL.introduction:
      return (
        <Section {...block}>
          <Introduction items={items} />
        </Section>
      );
    case LEVEL.comparison:
      // Here the title takes the place of the heading, and no line of facts is passed below it.
      return (
        <Section header={block.title}>
          <Comparison items={items} />
        </Section>
      );
    case LEVEL.deals:
      // The loader's states are handled inside the section, so the headings stand even while there
      // are no deals.
      return (
        <Section {...block}>
          <LoadedRows record={deals} none={<EmptyBox text="暂无数据" />}>
            {(rows) => (
              <Strip rows={rows} height={125} renderRow={(deal) => <Deal deal={deal} activity={activity} />} />
            )}
          </LoadedRows>
        </Section>
      );
    case LEVEL.recommendations:
      return (
        <Section {...block}>
          {items.length > 0 ? (
            <Strip rows={items} height={250} renderRow={(item) => <Recommendation item={item} />} />
          ) : (
            <EmptyBox text="暂无业主推荐哦" />
          )}
        </Section>
      );
    default:
      return null;
  }
}

function Section({ header, title, children }: ActivityBlock & { children: ReactNode }) {
  return (
    <View style={styles.section}>
      <View style={styles.headings}>
        <Text role="heading" style={styles.header}>
          {header}
        </Text>
        <Facts text={title} />
      </View>
      {children}
    </View>
  );
}

/**
 * A row that scrolls sideways past the section's padding to the screen's edges. The index serves
 * as key, which holds as long as the items keep their order.
 */
function Services({ items }: { items: ActivityItem[] }) {
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.wide}
      contentContainerStyle={styles.services}
    >
      {items.map(({ image, title, content }, index) => (
        <View key={index} style={styles.service}>
          <Picture source={image} style={styles.serviceIcon} />
          <Title text={title} style={styles.serviceTitle} />
          <Facts text={content} lines={2} style={CFlex.Vcenter} />
        </View>
      ))}
    </ScrollView>
  );
}

/**
 * Three points to a slide, so 7 items make slides of 3, 3 and 1.
 */
function Introduction({ items }: { items: ActivityItem[] }) {
  return (
    <Carousel
      slides={pagesOf(items, 3)}
      style={styles.pager}
      dotStyle={styles.dot}
      activeDotStyle={styles.activeDot}
      renderSlide={(page) =>
        page.map(({ image, title, content }, index) => (
          <View key={index} style={styles.point}>
            <Picture source={image} style={styles.pointIcon} />
            <View style={styles.texts}>
              <Title text={title} />
              <Facts text={content} lines={2} />
            </View>
          </View>
        ))
      }
    />
  );
}

/**
 * The items share the width equally, and the badge lies over the middle of the row. It comes last
 * so that it is drawn on top of the pictures.
 */
function Comparison({ items }: { items: ActivityItem[] }) {
  return (
    <View style={styles.comparison}>
      {items.map(({ image, header, title, content }, index) => (
        <View key={index} style={styles.house}>
          <Picture source={image} photo style={styles.housePicture} />
          <View style={styles.houseTexts}>
            <Title text={header} />
            <Facts text={title} />
            <Facts text={content} />
          </View>
        </View>
      ))}
      <View style={styles.badge}>
        <Text style={styles.badgeText}>对比</Text>
      </View>
    </View>
  );
}

/** Shows two rows at a time, and turns by itself. */
function Strip<Row>({ rows, height, renderRow }: { rows: Row[]; height: number; renderRow: (row: Row) => ReactNode }) {
  // A row without a partner is dropped: 5 rows turn as two pairs, and a single row leaves the
  // strip empty.
  const pages = pairsOf(rows);
  // The turns run over the page indexes. Where the hook has none to give, 0 is used, and pages[0]
  // may itself be missing, hence the optional read below.
  const turn = useTurns([...pages.keys()], TURN_EVERY_MS) ?? 0;
  // Each row gets half the height, so a strip of 125 has rows of 62.5 and one of 250 rows of 125.
  return (
    <View style={[CFlex.row, styles.strip]}>
      <Ticker line={turn} height={height}>
        {pages[turn]?.map((row, index) => (
          <View key={index} style={[styles.stripRow, { height: height / 2 }]}>
            {renderRow(row)}
          </View>
        ))}
      </Ticker>
    </View>
  );
}

/**
 * The name and the sentence lie side by side in the strip's row, which is why they come in a
 * fragment. A missing day leaves its place in the sentence blank.
 */
function Deal({ deal, activity }: { deal: JointSaleDeal; activity: string }) {
  return (
    <>
      <Title text={deal.estate} style={styles.estate} />
      <Text numberOfLines={1} style={styles.grey}>
        {`成为${activity}的`}
        <Text style={styles.day}>{`第${deal.day ?? ''}天`}</Text>
        成交了
      </Text>
    </>
  );
}

/**
 * At most five lines of 22 make 110, which fits the 125 that a row has in a strip of 250.
 */
function Recommendation({ item }: { item: ActivityItem }) {
  return (
    <>
      <Avatar agent={{ avatar: item.image }} size={40} />
      <Text numberOfLines={5} style={styles.words}>
        {item.content}
      </Text>
    </>
  );
}

/**
 * Shared by the cards below; spread first, so each style can add to it or override it.
 */
const panel = { borderRadius: 10, backgroundColor: CColor.PaleGray };

/**
 * Some sizes depend on each other. The margin of -15 in wide cancels the section's padding, and
 * services puts it back inside the scrolled content. A slide holds three points of 70, 210 in all,
 * within the pager's 230. The badge is 40 wide, so -20 centres it on the 50% line, and its top of
 * 38 is (116 - 40) / 2, the middle of the house picture. Change one of a pair and the other must
 * follow.
 */
const styles = StyleSheet.create({
  top: { aspectRatio: 390 / 394 },
  section: { paddingHorizontal: 15 },
  headings: { alignItems: 'center', marginTop: 30, marginBottom: 16, gap: 6 },
  header: { fontSize: 20, fontWeight: 'bold', color: CColor.CommonBlack },
  wide: { marginHorizontal: -15 },
  services: { paddingHorizontal: 15, gap: 10 },
  service: { ...panel, alignItems: 'center', width: 120, paddingHorizontal: 10, paddingVertical: 16, gap: 6 },
  serviceIcon: { width: 40, height: 40 },
  serviceTitle: { fontSize: 14 },
  pager: { ...panel, height: 230 },
  dot: { backgroundColor: CColor.CommonWhiteGray },
  activeDot: { backgroundColor: CColor.CommonPurple },
  point: { ...CFlex.row, ...CFlex.sc, height: 70, paddingHorizontal: 18, gap: 14 },
  pointIcon: { width: 36, height: 36 },
  texts: { flex: 1, gap: 2 },
  comparison: { ...CFlex.row, gap: 10 },
  house: { ...panel, flex: 1, overflow: 'hidden' },
  housePicture: { height: 116 },
  houseTexts: { padding: 10, gap: 3 },
  badge: {
    ...CFlex.cc,
    position: 'absolute',
    top: 38,
    left: '50%',
    width: 40,
    height: 40,
    marginLeft: -20,
    borderRadius: 20,
    backgroundColor: CColor.CommonWhite,
  },
  badgeText: { fontSize: 13, fontWeight: 'bold', color: CColor.CommonPurple },
  strip: { ...panel, paddingHorizontal: 8 },
  stripRow: { ...CFlex.row, ...CFlex.sb, gap: 12 },
  estate: { maxWidth: 110, fontSize: 14 },
  grey: { fontSize: 13, color: CColor.CommonDarkGray },
  day: { fontWeight: 'bold', color: CColor.CommonRed },
  words: { flex: 1, fontSize: 14, lineHeight: 22, color: CColor.CommonGeneralGray },
});
