/*
 * Shows the home page's banners, navigation, layout blocks and popups with made-up content.
 * Constants at module level build the items, and blocks arranges them into the nested form
 * LayoutView takes. The chosen tab flows back from LayoutView into state and marks the matching
 * category on the next render. Another state names the open popup.
 */
import { useState } from 'react';
import type { LayoutBlock, LayoutItem } from '#/core/records/layout';
import { Constants } from '#/core/settings/Constants';
import { IMAGE_OTHER_URL } from '#/core/settings/config';
import { addDate } from '#/services/dates';
import { HeaderSwiper, HomeTopBG } from '#/ui/layout/banners';
import { CorvelCoin } from '#/ui/layout/coins/CorvelCoin';
import { GetWelfareAllowance } from '#/ui/layout/coins/GetWelfareAllowance';
import { PromotionCode } from '#/ui/layout/coins/PromotionCode';
import { HeaderNav, type NavEntry } from '#/ui/layout/HeaderNav';
import { HomeTabNav } from '#/ui/layout/HomeTabNav';
import { TOP_ENTRIES } from '#/ui/layout/homeNavEntries';
import { LayoutView } from '#/ui/layout/LayoutView';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { photo } from './records';
import { Exhibit, Showcase } from './Showcase';

/**
 * As const makes these names the type of the popup state. They are compared as strings in the
 * isShow props, so a new name also needs its component below.
 */
const POPUPS = ['CorvelCoin', 'PromotionCode', 'GetWelfareAllowance'] as const;

const slides = ['garden-01', 'living-05', 'building-04'].map((name) => ({ image: photo(name), page: 'mapHouse' }));

/**
 * The picture is just the middle of the file name: 'brand' ends up as layout_tile_brand.png.
 */
const tile = (theSecondaryTitle: string, picture: string): LayoutItem => ({
  showType: 1,
  theSecondaryTitle,
  image: `${IMAGE_OTHER_URL}/layout_tile_${picture}.png`,
  page: 'newEstateList',
});
const tiles = [
  tile('品牌房企', 'brand'),
  tile('低总价', 'price'),
  tile('近学校', 'school'),
  tile('江景房', 'river'),
  tile('现房', 'ready'),
];
/**
 * Passes an empty secondary title because this tile carries its words in subTitle.
 */
const mainTile: LayoutItem = { ...tile('', 'hot'), subTitle: '本月热销' };

/**
 * Copies three fields and drops whatever else an entry holds.
 */
const NAVLIST: NavEntry[] = TOP_ENTRIES.map(({ title, icon, page }) => ({ title, icon, page }));

/**
 * The indexes 0 to 2 give building-04 to building-06. The fixed zero holds up to index 5; index 6
 * would ask for building-010. Index 0 is falsy, so just the first estate gets the tag.
 */
const estates = ['澜岸云境', '峨眉半山七里坪国际度假区', '青江里'].map(
  (title, index): LayoutItem => ({
    showType: 3,
    title,
    image: photo(`building-0${index + 4}`),
    tag: index ? undefined : '热销',
    estateType: '住宅',
    region: '市中区-苏稽',
    price: '8200元/㎡',
  }),
);

/**
 * Worked out once when the module loads, so the expiry does not move on a re-render.
 */
const countdown: LayoutItem = { showType: 2, title: '周末团购', subTitle: '三人成团九五折', expireTime: addDate(6) };
/**
 * pageParameter is a string of JSON, not an object, so its inner quotes matter.
 */
const offer: LayoutItem = {
  showType: 4,
  title: '特价房源',
  subTitle: '每周只放三套',
  pageParameter: '{"estateName": "澜岸云境", "price": "7380元/㎡"}',
};

/**
 * Builds the blocks afresh for the tab. A tab that matches no name, or undefined, leaves no
 * category selected.
 */
function blocks(tab: string | undefined): LayoutBlock[] {
  const tabs = Object.entries({ 热门楼盘: estates, 优惠活动: [countdown, offer] });
  // The slices keep the item counts even: the first two blocks hold one lead item and four tiles,
  // hengpai5 holds five tiles, and hengpai3 holds the offer and two estates.
  return [
    { category: [{ layout: 'zuodayouxiao', items: [countdown, ...tiles.slice(0, 4)] }] },
    { category: [{ layout: 'zuodayouxiao', items: [mainTile, ...tiles.slice(1)] }] },
    { category: [{ layout: 'hengpai5', items: tiles }] },
    { category: [{ layout: 'hengpai3', items: [offer, ...estates.slice(0, 2)] }] },
    { category: tabs.map(([name, items]) => ({ layout: 'horizontal', name, items, selected: name === tab })) },
  ];
}

export default function LayoutExamples() {
  // Must be spelled like a key in blocks, or no tab starts out selected.
  const [tab, setTab] = useState<string | undefined>('热门楼盘');
  // One value for the three popups, so at most one is shown at a time.
  const [popup, setPopup] = useState<(typeof POPUPS)[number]>();
  const close = () => setPopup(undefined);
  // CorvelCoin goes in above, outside the scrolling area, while the other two popups are children
  // of it.
  return (
    <Showcase title="首页版块" above={<CorvelCoin isShow={popup === 'CorvelCoin'} onClose={close} />}>
      <HeaderSwiper carousel={slides} />
      <HomeTabNav cityCode={Constants.DEFAULT_CITY_CODE} />
      <Exhibit name="LayoutView" white>
        <LayoutView source={blocks(tab)} updateStateByType={({ data }) => setTab(data)} />
      </Exhibit>
      <Exhibit name="HeaderNav" white>
        <HeaderNav NAVLIST={NAVLIST} />
      </Exhibit>
      <Exhibit name="HomeTopBG" white>
        <HomeTopBG source={[{ items: slides.slice(1) }]} />
      </Exhibit>
      <Exhibit name="弹窗" white>
        {POPUPS.map((name) => (
          <Tap key={name} feedback="shade" onPress={() => setPopup(name)} style={{ padding: 15 }}>
            <Text>{name}</Text>
          </Tap>
        ))}
      </Exhibit>
      <PromotionCode
        isShow={popup === 'PromotionCode'}
        onClose={close}
        chooseLocation={{ city_code: Constants.DEFAULT_CITY_CODE }}
      />
      <GetWelfareAllowance isShow={popup === 'GetWelfareAllowance'} closeModal={close} data={20} />
    </Showcase>
  );
}
