/*
 * Draws the block above the houses for sale: a carousel of advertisements, two rows of shortcuts,
 * two cards and the heading of the list. On import it also starts fetching the shortcut icons,
 * before the block is first drawn. The page model is passed in and only read; the shortcut tables
 * decide with it what is shown and where a tap leads. As an observer the block redraws when the
 * advertisements or the league article arrive.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import type { Article } from '#/core/records/article';
import { prefetchPictures } from '#/platform/imageView';
import { Artwork } from '#/ui/Artwork';
import { Carousel } from '#/ui/gallery/Carousel';
import { Icon, type IconName } from '#/ui/Icon';
import { NavButton } from '#/ui/layout/NavButton';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { useUnits } from '#/ui/units';
import type { SellHouseListModel } from './SellHouseList.model';
import { LARGE_SHORTCUTS, type Shortcut, SMALL_SHORTCUTS } from './shortcuts';

/**
 * A height before scaling: Ads multiplies it by ART for the carousel but gives Artwork the plain
 * 150.
 */
const AD_HEIGHT = 150;
/**
 * Not scaled, and counted twice in the height of the carousel: once for the margin above the slide
 * and once for the same space below.
 */
const AD_MARGIN = 5;

/**
 * Only the fields this block reads, so a plain object will do in place of the whole model.
 */
type Page = Pick<SellHouseListModel, 'ads' | 'cityCode' | 'leagueArticle'>;

// This code is fetched while the customer looks at the home tab. Later the icons would hold up the first houses.
prefetchPictures([...LARGE_SHORTCUTS, ...SMALL_SHORTCUTS].map(({ icon }) => icon));

/** What stands above the houses for sale: advertisements, shortcuts and two cards. */
export const BuyerEntries = observer(function BuyerEntries({ page }: { page: Page }) {
  // The same page goes to isShown while drawing and to open on the tap, so a tap sees the values
  // the page has by then. The buttons shown share the width equally; if one of five is hidden, the
  // other four grow wider. Titles serve as keys and must be unique within a row.
  const row = (shortcuts: Shortcut[], iconSize: number) => (
    <View style={styles.shortcuts}>
      {shortcuts
        .filter(({ isShown }) => isShown?.(page) ?? true)
        .map(({ title, icon, open }) => (
          <NavButton
            key={title}
            small
            title={title}
            icon={icon}
            iconSize={iconSize}
            onPress={() => open(page)}
            style={styles.shortcut}
          />
        ))}
    </View>
  );

  // The length is compared with 0 because a bare length would put the number 0 into the View when
  // there are no advertisements. In the second card a company without a first name leaves just the
  // word 商业 as title.
  return (
    <View style={styles.block}>
      {page.ads.length > 0 && <Ads ads={page.ads} />}
      {row(LARGE_SHORTCUTS, 40)}
      {row(SMALL_SHORTCUTS, 26)}
      <View style={styles.cards}>
        <Card
          title="帮我找房"
          slogan="定制找房 省时省力"
          icon="file-search"
          color={CColor.CommonPurple}
          ground={CColor.PalePurple}
          onPress={() => push('houseCardList')}
        />
        <Card
          title={`${nimStore.companyConfig.firstName ?? ''}商业`}
          slogan="海量商铺 精心挑选"
          icon="shop"
          color={CColor.CommonOrgin}
          ground="#FFF4EC"
          onPress={() => push('shopHome', { cityCode: page.cityCode })}
        />
      </View>
      <Text role="heading" style={styles.title}>
        全部二手房源
      </Text>
    </View>
  );
});

function Ads({ ads }: { ads: Article[] }) {
  const { ART } = useUnits();
  // With an ART of 1.2 the carousel is 150 × 1.2 + 2 × 5 = 190 high. An advertisement without a
  // title is still announced by its place: index 0 becomes 广告1.
  return (
    <Carousel
      slides={ads}
      loop
      autoplay
      style={{ height: AD_HEIGHT * ART + 2 * AD_MARGIN }}
      dotsStyle={styles.dots}
      activeDotStyle={styles.currentDot}
      renderSlide={({ guid, agentGuid, title, cover }, index) => (
        <Tap
          label={title || `广告${index + 1}`}
          feedback="none"
          onPress={() => push('articleView', { guid, agentGuid })}
          style={styles.slide}
        >
          <Artwork photo source={cover} height={AD_HEIGHT} style={styles.ad} />
        </Tap>
      )}
    />
  );
}

interface CardProps {
  title: string;
  slogan: string;
  icon: IconName;
  color: string;
  ground: string;
  onPress: () => void;
}

/**
 * The texts take all the width the icon leaves and stay on one line each, so a long company name
 * is cut short and neither pushes the icon out nor breaks the fixed height.
 */
function Card({ title, slogan, icon, color, ground, onPress }: CardProps) {
  return (
    <Tap onPress={onPress} style={[styles.card, { backgroundColor: ground }]}>
      <View style={styles.cardTexts}>
        <Text numberOfLines={1} style={styles.cardTitle}>
          {title}
        </Text>
        <Text numberOfLines={1} style={styles.slogan}>
          {slogan}
        </Text>
      </View>
      <Icon name={icon} size={30} color={color} />
    </Tap>
  );
}

const styles = StyleSheet.create({
  block: { backgroundColor: CColor.CommonWhite },
  slide: { marginHorizontal: 12, marginTop: AD_MARGIN },
  ad: { borderRadius: 10 },
  dots: { bottom: 13 },
  currentDot: { width: 8, height: 8 },
  shortcuts: { ...CFlex.row, paddingHorizontal: 6 },
  shortcut: { flex: 1, paddingVertical: 9 },
  cards: { ...CFlex.row, marginTop: 8, paddingHorizontal: 12, gap: 10 },
  card: { ...CFlex.row, ...CFlex.sc, flex: 1, height: 68, paddingHorizontal: 12, borderRadius: 10 },
  cardTexts: { flex: 1, gap: 4 },
  cardTitle: { fontSize: 15, fontWeight: 'bold', color: CColor.CommonBlack },
  slogan: { fontSize: 11, color: CColor.CommonBlackSort },
  title: { marginTop: 18, marginHorizontal: 15, fontSize: 18, fontWeight: 'bold', color: CColor.CommonBlack },
});
